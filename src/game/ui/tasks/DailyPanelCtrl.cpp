/*
 * Shows the tasks of one span, day or week, in an order that is set at the start and again when
 * that span changes. Redraws reuse this order and only ask the rules for progress and state, so
 * rows stay where they are after a claim. Single claims, chests and the common claim all go
 * through the tasks rules, which hand back the reward as text, empty when nothing was given.
 */
#include <algorithm>

#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/taskTables.h"
#include "game/core/Util.h"
#include "game/core/names/events/clock.h"
#include "game/core/names/sources/presents.h"
#include "game/core/names/tips/common.h"
#include "game/core/parts/MyScrollView.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/tasks/tasks.h"
#include "game/ui/guide/wayTo.h"
#include "game/ui/parts/ChestTrack.h"
#include "game/ui/parts/ClaimRow.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/moves.h"

// The tasks of the day, or those of the week, with the chests for their marks.
class DailyPanelCtrl : public Component {
public:
    FIELDS(span, ends, track, list, btnClaimAll, ready, fade)

private:
    void onStarted() override;
    void arrange();
    void Refresh();
    void RefreshBox();
    void showTask(ClaimRow& cell, const TaskRewardTable& task) const;
    void OnClaimAll();
    tasks::Span shown() const { return static_cast<tasks::Span>(span); }

    int span = tasks::Today;
    Countdown* ends = nullptr;
    ChestTrack* track = nullptr;
    MyScrollView* list = nullptr;
    Button* btnClaimAll = nullptr;
    Text* ready = nullptr;   // how much it would claim
    Object* fade = nullptr;  // of the list below that button
    tasks::Rows order;       // stays all day: no row goes away under the finger
};
COMPONENT(DailyPanelCtrl);

namespace {
// What is ready comes first, the latest ahead; what is claimed comes last.
tasks::Rows inOrder(tasks::Rows rows) {
    // Sorts by group first, then by id, negated in the ready group to turn it round. With 3 and 7
    // ready, 2 going on and 1 claimed, the keys are (0,-3), (0,-7), (1,2) and (2,1), which gives
    // 7, 3, 2, 1.
    const auto place = [](const TaskRewardTable* row) {
        return tasks::isClaimed(*row) ? std::pair(2, row->Id)
               : tasks::isReady(*row) ? std::pair(0, -row->Id)
                                      : std::pair(1, row->Id);
    };
    std::ranges::sort(rows, {}, place);
    return rows;
}

void claim(const ClaimRow& cell, const TaskRewardTable& task) {
    const std::string reward = tasks::take(task);
    if (!reward.empty()) moves::claim(*cell.object().descendant("reward"), reward, sources::task);
}
}  // namespace

void DailyPanelCtrl::onStarted() {
    // Comes before the redraw is set up, as Refresh draws from the order made here.
    arrange();
    // The event is picked once from the span, so the span must not change after the start.
    listen(span == tasks::Today ? events::dayChanged : events::weekChanged, [this] { arrange(); });
    btnClaimAll->onClick([this] { OnClaimAll(); });
    redrawWithSave(*this, &DailyPanelCtrl::Refresh);
}

void DailyPanelCtrl::arrange() {
    order = inOrder(tasks::of(shown()));
    // Tasks that can't be done now get no row until the next arrange.
    std::erase_if(order, [](const TaskRewardTable* task) { return !tasks::canBeDone(*task); });
}

void DailyPanelCtrl::Refresh() {
    ends->until(span == tasks::Today ? TimeMng::NextDay() : TimeMng::NextWeek());
    RefreshBox();
    // The order is handed over without a move, since the next redraw needs it again. The start
    // index keeps the scrolled place.
    list->SetParam(
        order, [this](Object& cell, const TaskRewardTable* task) { showTask(*cell.find<ClaimRow>(), *task); },
        1, list->GetStartIndex());
    // Counted without a span, while the button depends on this page alone. With 2 ready here and 3
    // on the other page it says 5; with none here it is hidden, though 3 still wait.
    const int waiting = tasks::countReady();
    const bool isAnyHere = tasks::isAnyReady(shown());  // it claims what waits on the other page, too
    for (Object* const part : {&btnClaimAll->object(), fade}) part->setActive(isAnyHere);
    ready->setText(std::to_string(waiting));
}

void DailyPanelCtrl::RefreshBox() {
    const tasks::Rows chests = tasks::chestsOf(shown());
    std::vector<ChestTrack::Chest> boxes;
    for (const TaskRewardTable* chest : chests)
        boxes.push_back({chest->Value, tasks::rewardOf(*chest), tasks::isClaimed(*chest)});
    // Progress is read from the first chest, so each span needs at least one. The handler keeps
    // its own copy of the rows, because the local one is gone by the time a box is tapped; box is
    // the index in that same order.
    track->show(tasks::progress(*chests.front()), boxes, [chests](int box) { tasks::take(*chests.at(box)); });
}

void DailyPanelCtrl::showTask(ClaimRow& cell, const TaskRewardTable& task) const {
    // Claimed is asked before ready, so a claimed task shows as done whatever isReady says of it.
    const ClaimRow::State state = tasks::isClaimed(task) ? ClaimRow::Done
                                  : tasks::isReady(task) ? ClaimRow::Ready
                                                         : ClaimRow::GoingOn;
    // The tap uses the state from the time of drawing: a ready row claims, while a claimed one
    // leads to its task just as an unfinished one does.
    cell.show({task.Des, tasks::progress(task), task.Value, task.Reward, state}, [&cell, &task, state] {
        state == ClaimRow::Ready ? claim(cell, task) : showWayTo(task.StatId);
    });
}

void DailyPanelCtrl::OnClaimAll() {
    const std::string rewards = tasks::takeAll();
    if (rewards.empty()) return Util::ShowTip(tips::allClaimed);
    moves::claim(btnClaimAll->object(), rewards, sources::allTasks);
    Refresh();  // a chest that was just opening is claimed, too
}
