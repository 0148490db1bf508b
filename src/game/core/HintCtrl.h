#pragma once
#include "engine/object/Object.h"

class Text;

// A banner that comes down from the top edge, as large as its text, and goes up again.
class HintCtrl : public Component {
public:
    FIELDS(text, moveInTime, moveOutTime)
    void Init(std::string_view textStr, float stayTime);

private:
    Text* text = nullptr;
    float moveInTime = 1.0f, moveOutTime = 1.0f;
};
