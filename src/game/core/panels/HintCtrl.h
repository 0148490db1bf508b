#pragma once
#include "engine/object/Object.h"

class Text;

// A banner as large as its text. It slides in below the bars of a battle, and out again on the other side,
// also while the game is paused. If it would lie over whom the player watches, it lies below.
class HintCtrl : public Component {
public:
    FIELDS(text, moveInTime, moveOutTime)
    void Init(std::string_view textStr, float stayTime);

private:
    void onLateFrame(float seconds) override;
    void giveWay();
    float place(bool isLow) const;  // of its middle, from the upper edge

    bool isBelow = false;
    Text* text = nullptr;
    float moveInTime = 1.0f, moveOutTime = 1.0f;
};
