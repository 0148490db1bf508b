#pragma once
#include <string>

class Object;
struct Picture;

// How a hero looks, in battles and on panels: in which clothes, and with which weapon. `uid`: 0 is our own.
namespace heroFigure {
inline constexpr int quillBow = 1, pencilCrossbow = 3, swallowtail = 6;  // weapons, of EquipTable
constexpr bool isBow(int weapon) { return weapon == quillBow || weapon == pencilCrossbow; }

int coatOf(int uid);          // 0: what she wears from the first day
std::string nameOf(int uid);  // of the figure, in Juese/
// Wren's own face wears what she does. Others have to have sent their save.
const Picture* faceOf(int uid);
int weaponOf(int uid);  // who wears none has her quill bow
void hold(Object& figure, int weapon);
}  // namespace heroFigure
