#pragma once
#include "engine/object/Component.h"

class Image;
class Text;

// A skill that the hero has.
class SkillItem : public Component {
public:
    FIELDS(frame, icon, txtLevel, txtName)
    void init(int skillId);  // 0: nothing is shown

private:
    Image* frame = nullptr;
    Image* icon = nullptr;
    Text* txtLevel = nullptr;
    Text* txtName = nullptr;  // where there is room for it
};
