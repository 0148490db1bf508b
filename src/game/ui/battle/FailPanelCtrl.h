#pragma once
#include <array>

#include "game/ui/battle/SettlementCtrl.h"

class Text;
struct WayToGrow;

// Ends every battle that was lost: how long the player held out, what he gets for it, and what would make him
// stronger, if he can have it now.
class FailPanelCtrl : public SettlementCtrl {
public:
    FIELDS_AFTER(SettlementCtrl, newRecordTip, tmpTexts, help, ways, way, btnGrow, growText)

private:
    void onStarted() override;
    void leave() override;
    void showTime();
    void showWaysToGrow();
    void growBy(const WayToGrow& way);
    void fillPiggyBank() const;

    Object* newRecordTip = nullptr;
    std::array<Text*, 2> tmpTexts{};  // this battle's time, and the best one
    Object* help = nullptr;           // with the ways to become stronger
    Object* ways = nullptr;
    const Template* way = nullptr;
    Button* btnGrow = nullptr;
    Text* growText = nullptr;
    bool isGrowing = false;  // on his way
};
