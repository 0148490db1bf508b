#pragma once
#include <array>

#include "game/ui/battle/end/SettlementCtrl.h"

class AdviceList;
class Text;

// Ends every battle that was lost: how long the player held out, what he gets for it, and what would make him
// stronger, if he can have it now.
class FailPanelCtrl : public SettlementCtrl {
public:
    FIELDS_AFTER(SettlementCtrl, wave, waveText, seconds, newRecordTip, best, tmpTexts, alone, help, trouble,
                 btnGrow, growText)

private:
    void onStarted() override;
    void leave() override;
    void showHowFar();
    void showTime();
    void tellWhy();
    void showWaysToGrow();
    void fillPiggyBank() const;

    Object* wave = nullptr;  // nights count waves, all others seconds
    Text* waveText = nullptr;
    Object* seconds = nullptr;
    Object* newRecordTip = nullptr;  // in the place of the best time
    Object* best = nullptr;
    std::array<Text*, 2> tmpTexts{};  // this battle's time, and the best one
    Text* alone = nullptr;            // where no gear would have helped
    AdviceList* help = nullptr;
    Object* trouble = nullptr;  // says what the rewards are for, if there are some
    Button* btnGrow = nullptr;
    Text* growText = nullptr;
};
