#pragma once
#include "engine/object/Component.h"
#include "game/rules/offers/rechargeWeek.h"

class Button;
class RewardRow;
class Slider;
class Text;

// One day of the recharge week: what it asks for, and what it brings.
class ContinueRechargeItemCtrl : public Component {
public:
    FIELDS(awards, textTitle, progress, textNumValue, btnGet, btnGoTo, textAlreadyGet, done)
    void Init(rechargeWeek::Goal kind, int dayOfWeek);

private:
    void onCreated() override;
    void GetAward() const;

    rechargeWeek::Goal goal = rechargeWeek::Small;
    int day = 1;
    RewardRow* awards = nullptr;
    Text* textTitle = nullptr;
    Slider* progress = nullptr;
    Text* textNumValue = nullptr;
    Button* btnGet = nullptr;
    Button* btnGoTo = nullptr;
    Text* textAlreadyGet = nullptr;  // why there is no button
    Object* done = nullptr;
};
