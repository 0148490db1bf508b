#pragma once
#include <array>

#include "engine/object/Component.h"

class Button;
class Image;
class Text;

// One skill, what it needs for its sixth level and what for its seventh, and what it becomes. A tap on any of
// them says what it is.
class SkillAdviseItemCtrl : public Component {
public:
    FIELDS(textSkillName, textUnlockTip, steps, signs)
    void Init(int skillId);

private:
    static constexpr int length = 5;  // skill + need > better + need > best

    Text* textSkillName = nullptr;
    Text* textUnlockTip = nullptr;
    std::array<Button*, length> steps{};
    std::array<Image*, length - 1> signs{};  // between them
};
