#pragma once
#include <string>

#include "engine/object/Component.h"

class Image;
class Slider;
class Text;
struct Picture;

// What one source has done, as a share of all damage.
class SkillDamageItem : public Component {
public:
    FIELDS(txtName, txtShare, bar, icon)
    void init(const std::string& name, double share, const Picture* picture);

private:
    Text* txtName = nullptr;
    Text* txtShare = nullptr;
    Slider* bar = nullptr;
    Image* icon = nullptr;
};
