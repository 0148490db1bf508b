/*
 * Lists the current step of each achievement chain, to be claimed one by one or all together. The
 * chains and those with something ready are noted once at the start; RefreshList then asks the
 * rules again for each chain's step, so a row moves on to its next step in the same place. Claims
 * go through the achievements rules, and the moves only follow when something was really given.
 */
#include <algorithm>
#include <iterator>

#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/taskTables.h"
#include "game/core/EventRecord.h"
#include "game/core/Util.h"
#include "game/core/language/GString.h"
#include "game/core/names/items.h"
#include "game/core/names/sources/presents.h"
#include "game/core/names/tips/common.h"
#include "game/core/parts/MyScrollView.h"
#include "game/player/redrawWithSave.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/tasks/achievements.h"
#include "game/ui/guide/wayTo.h"
#include "game/ui/parts/ClaimRow.h"
#include "game/ui/parts/moves.h"

// A row for each chain of achievements, which shows its next step.
class AchievementPanelCtrl : public Component {
public:
    FIELDS(list, empty, btnClaimAll, ready, fade)

private:
    void onStarted() override;
    void RefreshList();
    void GetAll();

    MyScrollView* list = nullptr;
    Object* empty = nullptr;  // says that all is claimed
    Button* btnClaimAll = nullptr;
    Text* ready = nullptr;     // how many chains it would claim from
    Object* fade = nullptr;    // of the list below that button
    std::vector<int> chains;   // their order stays while the panel is open
    std::vector<int> waiting;  // those that had something ready then; claimed together once
};
COMPONENT(AchievementPanelCtrl);

namespace {
// A chain without a current step has nothing left to claim and counts as not ready.
bool isAnyReady(int chain) {
    const AchievementTable* const step = achievements::current(chain);
    return step && achievements::isReady(*step);
}

std::string diamonds(int count) { return rewards::text(items::diamonds, count); }

void claim(const ClaimRow& cell, const AchievementTable& step) {
    const int reward = achievements::take(step);
    // Nothing was given, so neither the event nor the flying reward may follow.
    if (reward == 0) return;
    EventRecord::TrackEvent("achievement_claim", "id", std::to_string(step.Id));
    moves::claim(*cell.object().descendant("reward"), diamonds(reward), sources::achievement);
}

void showStep(ClaimRow& cell, const AchievementTable& step) {
    // Goals of money are multiplied by 100 for moneyText: a Value of 6 is written as
    // moneyText(600).
    const std::string goal = step.Type == achievements::ofMoney ? GameMng::moneyText(step.Value * 100)
                                                                : Util::FormatPower(step.Value);
    const std::string words =
        Util::GetRichText(step.Name, "#86604A") + "\n" + GString::Format(step.Des, goal);
    const ClaimRow::State state = achievements::isReady(step) ? ClaimRow::Ready : ClaimRow::GoingOn;
    // The handler keeps references to the row and to the table's step, so both must outlive it.
    // The state is a copy: a tap does what the row showed when it was drawn.
    cell.show({words, achievements::GetAchievementValue(step.Id), step.Value, diamonds(step.Reward), state},
              [&cell, &step, state] {
                  if (state == ClaimRow::Ready) return claim(cell, step);
                  showWayTo(step.StatId, achievements::settingOf(step));
              });
}
}  // namespace

void AchievementPanelCtrl::onStarted() {
    chains = achievements::chains();
    // Filled here and nowhere else. A chain that gets ready later can be claimed by its own row,
    // but does not join the common claim.
    std::ranges::copy_if(chains, std::back_inserter(waiting), isAnyReady);
    btnClaimAll->onClick([this] { GetAll(); });
    redrawWithSave(*this, &AchievementPanelCtrl::RefreshList);
}

void AchievementPanelCtrl::RefreshList() {
    std::vector<const AchievementTable*> steps;
    for (const int chain : chains) {
        // Finished chains drop out, the rest keep their order.
        if (const AchievementTable* const step = achievements::current(chain)) steps.push_back(step);
    }
    empty->setActive(steps.empty());
    // Counts chains, not steps. If three were waiting and one is claimed by its row, this gives 2,
    // or still 3 when that chain's next step is ready as well.
    const auto together = std::ranges::count_if(waiting, isAnyReady);
    for (Object* const part : {&btnClaimAll->object(), fade}) part->setActive(together > 0);
    ready->setText(std::to_string(together));
    // Passing the present start index back keeps the list where the player has scrolled it. The
    // steps are moved away here, so the check for an empty list has to come earlier.
    list->SetParam(
        std::move(steps),
        [](Object& cell, const AchievementTable* step) { showStep(*cell.find<ClaimRow>(), *step); }, 1,
        list->GetStartIndex());
}

void AchievementPanelCtrl::GetAll() {
    // The exchange empties the member before takeAll runs, so any redraw from then on counts 0 and
    // hides the button with its fade.
    const int reward = achievements::takeAll(std::exchange(waiting, {}));
    if (reward == 0) return Util::ShowTip(tips::allClaimed);
    moves::claim(btnClaimAll->object(), diamonds(reward), sources::achievement);
}
