#pragma once
#include "engine/object/Object.h"

class Text;

// A line that runs across the top of the screen when somebody else has won something rare.
class RewardTipCtrl : public Component {
public:
    FIELDS(text, moveInTime, stayTime, moveOutTime)
    void Init(std::string_view line);

private:
    Text* text = nullptr;
    float moveInTime = 1.0f, stayTime = 3.0f, moveOutTime = 1.0f;
};
