#pragma once
#include <functional>

#include "engine/object/Component.h"

class Button;
class RewardRow;
class Text;

// One of the seven days, and what it brings.
class SignInItemCtrl : public Component {
public:
    FIELDS(day, rewards, btnToday)

    enum State { Later, Due, Signed };
    void InitSignInItem(int id, State type);
    void onTap(std::function<void()> call);  // only while it is due

private:
    Text* day = nullptr;
    RewardRow* rewards = nullptr;
    Button* btnToday = nullptr;  // all of it, while it is due
};
