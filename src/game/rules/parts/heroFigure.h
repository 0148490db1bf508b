#pragma once
#include <string>

class Object;
struct Picture;

// How a hero looks, in battles and on panels: in which clothes, and with which weapon. `uid`: 0 is our own.
namespace heroFigure {
inline constexpr int quillBow = 1, pencilCrossbow = 3, swallowtail = 6;  // weapons, of EquipTable
constexpr bool isBow(int weapon) { return weapon == quillBow || weapon == pencilCrossbow; }

std::string nameOf(int uid);  // of the figure, in Juese/
int weaponOf(int uid);        // who wears none has her quill bow
// Gives her the clothes that she has chosen, or the hat, coat and boots of her gear, and her weapon.
void dress(Object& figure, int uid);
void hold(Object& figure, int weapon);

// Pictures of her, such as "icons/hero", have a copy for all that she can wear.
std::string pictureOf(const std::string& picture, int uid);
// Wren's own face wears what she does. Others have to have sent their save.
const Picture* faceOf(int uid);
}  // namespace heroFigure
