/*
 * Shows a task of the first week through the ClaimRow on the same object and decides what a tap
 * does. A task under way leads to where it can be done, if that is known; a ready one is claimed;
 * otherwise the tap stays empty. The first reward goes to the ClaimRow, the last to the item
 * beside it.
 */
#include "game/ui/firstWeek/ChallengeItemCtrl.h"

#include "engine/base/lists.h"
#include "engine/object/Object.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/taskTables.h"
#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/core/language/GString.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/sources/presents.h"
#include "game/core/names/tips/kinds.h"
#include "game/core/tour/marks.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/rules/tasks/firstWeek.h"
#include "game/ui/guide/wayTo.h"
#include "game/ui/parts/ClaimRow.h"

COMPONENT(ChallengeItemCtrl);

namespace {
// Within a sentence, only English says 20K.
std::string count(int value) {
    return Config::Language == "en" ? Util::FormatNum(value) : Util::FormatPower(value);
}

std::string wordsOf(const SevenDayServiceTable& task) {
    const int quality = firstWeek::namedQuality(task);
    // A task about a quality gets that quality's name in its sentence, any other its number.
    return GString::Format(
        task.Des, quality > 0 ? LocalLanguage::GetTips(tips::qualityName(quality)) : count(task.Value));
}
}  // namespace

void ChallengeItemCtrl::InintItem(const SevenDayServiceTable& task) {
    const firstWeek::State state = firstWeek::stateOf(task);
    // Views into task.Reward. For "a,b" the row shows a and second shows b; a single reward would
    // appear in both places.
    const std::vector<std::string_view> rewards = split(task.Reward, ',');
    ClaimRow::Facts facts{.words = wordsOf(task),
                          .value = firstWeek::reached(task),
                          .most = firstWeek::target(task),
                          .reward = std::string(rewards.front())};
    std::function<void()> tapped;
    if (state == firstWeek::GoingOn && isWayKnown(task.StatId, task.SetId))
        tapped = [&task] { showWayTo(task.StatId, task.SetId); };
    if (state == firstWeek::Taken) facts.state = ClaimRow::Done;
    if (state == firstWeek::Ready) {
        facts.state = ClaimRow::Ready;
        // Nothing is taken before the tap. The handler holds a reference to the task, so the table
        // row must outlive it.
        tapped = [&task] { GameMng::ShowRewardPanel(firstWeek::take(task), sources::sevenDayTask); };
    }
    find<ClaimRow>()->show(facts, tapped);
    second->InitWithString(rewards.back());
    showMark(second->object(), Mark::Taken, state == firstWeek::Taken);
}
