/*
 * Shows the errand that belongs to the number in stage, with its name and its pay, and leaves the
 * terms of the start to DailyBattle::offer. The wins are read again on every redraw.
 */
#include "engine/ui/Text.h"
#include "game/battle/GameCtrl.h"
#include "game/core/names/adverts.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/rules/tasks/dailyErrands.h"
#include "game/ui/errands/DailyBattle.h"

// One of the day's errands.
class ResChallengeCtrl : public DailyBattle {
public:
    FIELDS_AFTER(DailyBattle, stage, title, item)

private:
    void onStarted() override { redrawWithSave(*this, &ResChallengeCtrl::redraw); }
    void redraw();

    // Chooses the errand and is also the stage that is fought.
    int stage = 0;  // of names/errands.h
    Text* title = nullptr;
    AwardItemView* item = nullptr;
};
COMPONENT(ResChallengeCtrl);

void ResChallengeCtrl::redraw() {
    const DailyErrand* const errand = DailyErrand::find(stage);
    // A number without an errand leaves the cell untouched, and the button gets no offer.
    if (!errand) return;
    title->setText(errand->name());
    item->InitAwardItem(errand->item, errand->pay());
    offer(errand->feature, errand->wonToday(), adverts::errand, [this] { Fight::at(stage).setOut(); });
}
