#pragma once
#include <string>
#include <string_view>

#include "engine/object/Object.h"

class Text;

// A line that runs across the top of the screen when somebody else has won something rare.
class RewardTipCtrl : public Component {
public:
    FIELDS(text, moveInTime, stayTime, moveOutTime)
    void Init(std::string_view line);

    // What it says of another player's luck; nothing for what isn't rare enough. `reward`: "id|quality".
    static std::string GetTip(int source, int kind, std::string_view reward, std::string_view name);

private:
    Text* text = nullptr;
    float moveInTime = 1.0f, stayTime = 3.0f, moveOutTime = 1.0f;
};
