/*
 * Shows the player's last stage as a challenge with three effects and three chests, and sets out
 * for it. The effects, the chests and the runs all live in the settings: badDay::ResetEffect is
 * called at the start and on a new day, and redraw only reads. How the battle may be started is
 * left to DailyBattle::offer.
 */
#include <array>

#include "engine/ui/Text.h"
#include "game/battle/GameCtrl.h"
#include "game/configdb/stageTables.h"
#include "game/core/EventRecord.h"
#include "game/core/names/adverts.h"
#include "game/core/names/events/clock.h"
#include "game/core/names/features/battles.h"
#include "game/core/names/settings/challenges.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/stages.h"
#include "game/rules/tasks/badDay.h"
#include "game/rules/victoryPay.h"
#include "game/ui/errands/DailyBattle.h"
#include "game/ui/errands/challengeEffectCtrl.h"
#include "game/ui/parts/offers/NormalBoxCtrl.h"

// The player's last stage on a bad day. Its chests open with the first victory.
class InterestChallengeCtrl : public DailyBattle {
public:
    FIELDS_AFTER(DailyBattle, stageName, effets, boxs)

private:
    void onStarted() override;
    void redraw();
    static void setOut();

    Text* stageName = nullptr;
    std::array<challengeEffectCtrl*, 3> effets{};
    std::array<NormalBoxCtrl*, 3> boxs{};
};
COMPONENT(InterestChallengeCtrl);

void InterestChallengeCtrl::onStarted() {
    // Ahead of redrawWithSave, so that a drawing finds the settings as they are after the reset.
    badDay::ResetEffect();
    listen(events::dayChanged, [] { badDay::ResetEffect(); });
    redrawWithSave(*this, &InterestChallengeCtrl::redraw);
}

void InterestChallengeCtrl::redraw() {
    const StageTable& stage = VictoryPay::reached();
    stageName->setText(stages::name(stage) + ". " + std::string(stage.Name));
    for (int i = 0; i < 3; ++i) {
        effets[i]->init(SettingMng::Get(settings::interestEffect(i)));
        // 0 and 1 both show a locked chest; from 2 on it shows as claimed.
        const bool isTaken = SettingMng::Get(settings::interestChest(i)) > 1;
        boxs[i]->init(isTaken ? NormalBoxCtrl::Claimed : NormalBoxCtrl::Locked, badDay::chest(i));
    }
    offer(UnlockFuncIdx::interestChallenge, SettingMng::Get(settings::interestRuns), adverts::badDay, setOut);
}

void InterestChallengeCtrl::setOut() {
    EventRecord::TrackEvent("button_click", "name", adverts::badDay);
    // The stage is asked for again at the press, so the battle is for the stage reached then, even
    // if an older one is still drawn.
    Fight::badDay(VictoryPay::reached().Id).setOut();
}
