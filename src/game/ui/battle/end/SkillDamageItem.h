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
    // Its bar is as long as the share is against the largest one.
    void init(const std::string& name, double share, double length, const Picture* picture);

private:
    Text* txtName = nullptr;
    Text* txtShare = nullptr;
    Slider* bar = nullptr;
    Image* icon = nullptr;
};
