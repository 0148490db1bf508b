#pragma once
#include <string>
#include <vector>

#include "engine/object/Object.h"

class Button;
class Template;
class UiRect;

// What the panels after a battle have in common: what it has paid, who did how much, and the way back.
class SettlementCtrl : public Component {
public:
    FIELDS(btnStatistics, btnConfirm, itemIcon, content)
    static void DamageStatistics();

protected:
    void onStarted() override;
    Routine showRewards();  // they hop in one after another
    virtual void leave();   // for the city

    Button* btnStatistics = nullptr;
    Button* btnConfirm = nullptr;
    const Template* itemIcon = nullptr;  // an AwardItemView
    UiRect* content = nullptr;
    // What the battle has paid. All patterns have one cell: six kinds of them would hide what matters.
    struct Shown {
        std::string reward;
        Ref<Object> cell;
    };
    std::vector<Shown> shown;
    bool hasShownRewards = false;

private:
    bool isLeaving = false;
};
