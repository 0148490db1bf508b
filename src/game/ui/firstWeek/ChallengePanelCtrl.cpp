/*
 * Runs the panel of the first seven days. InitDays sets up the day tabs and the countdown,
 * ActivateToggle fetches the tasks of the chosen day into shown, and RefreshList puts them into
 * the scroll view. redraw brings the chests, the claim button and the visible rows up to date
 * without fetching the tasks again. openDays holds the day for which the tabs were set up, so
 * redraw calls InitDays only when that day has changed.
 */
#include <algorithm>

#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/taskTables.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/clock.h"
#include "game/core/names/points.h"
#include "game/core/names/sources/presents.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/tasks.h"
#include "game/core/parts/MyScrollView.h"
#include "game/player/ItemMng.h"
#include "game/player/TimeMng.h"
#include "game/player/firstHour.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/tasks/firstWeek.h"
#include "game/ui/firstWeek/ChallengeItemCtrl.h"
#include "game/ui/parts/ChestTrack.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/Tabs.h"

// The first seven days: tasks on a tab each, chests for all of them, and packs on a page of their own.
class ChallengePanelCtrl : public Component {
public:
    FIELDS(ends, togs, pages, chests, togDays, tasks, btnClaimAll, fade)

private:
    // Numbers of the tabs in togs; Gifts also finds its toggle among the children.
    enum Page { Tasks, Gifts };

    void onStarted() override;
    void InitDays();
    void ActivateToggle(int day);
    void RefreshList(int firstRow);
    void redraw();
    void ClaimAll();

    // Starts at 0, so the first redraw on any other day sets up the tabs.
    int openDays = 0;
    std::vector<const SevenDayServiceTable*> shown;  // a task that is claimed stays where it stands
    Countdown* ends = nullptr;
    Tabs* togs = nullptr;
    std::vector<Object*> pages;
    ChestTrack* chests = nullptr;
    Tabs* togDays = nullptr;
    MyScrollView* tasks = nullptr;
    Button* btnClaimAll = nullptr;
    Object* fade = nullptr;  // of the list below that button
};
COMPONENT(ChallengePanelCtrl);

void ChallengePanelCtrl::onStarted() {
    btnClaimAll->onClick([this] { ClaimAll(); });
    togs->object().child(Gifts)->setActive(mayAskForMoney());
    // A turned page needs a redraw because the claim button belongs to the tasks alone.
    togs->turnPages(pages, [this](int) { redraw(); });
    // Set ahead of redrawWithSave, so that InitDays finds the handler in place when it opens a
    // tab.
    togDays->onOpen([this](int day) { ActivateToggle(day); });
    listen(events::dayChanged, [this] {
        InitDays();
        // Called even if the tab stays the same: the tasks must be fetched again now that the
        // missed ones are marked.
        ActivateToggle(togDays->current());
    });
    redrawWithSave(*this, &ChallengePanelCtrl::redraw);
}

void ChallengePanelCtrl::InitDays() {
    firstWeek::markMissed();  // before they are listed
    const int today = openDays = firstWeek::today();
    int number = 0;
    for (Toggle* const day : togDays->object().findAllInChildren<Toggle>()) {
        ++number;
        // On day 3 the tabs 1 to 3 can be chosen, and those from 4 on show their lock.
        day->setInteractable(number <= today);
        Button& lock = *day->object().child("lock")->find<Button>();
        lock.object().setActive(number > today);
        lock.onClick([number] {
            // Without a known time there is no telling how long it takes.
            if (TimeMng::Now() <= 0) return Util::ShowTip(tips::clockUnknown);
            // Worked out at the touch, so the tip does not go stale while the panel is open.
            const int seconds = firstWeek::beginsAt(number) - TimeMng::Now();
            Util::ShowTip(LocalLanguage::GetTipsFormat(tips::opensIn, TimeMng::FormatTimeAuto(seconds)));
        });
        day->object().child("label")->find<Text>()->setText(
            LocalLanguage::GetTipsFormat(tips::dayTab, number));
    }
    // Tabs count from 0 and days from 1: day 3 opens tab 2, and ActivateToggle adds the 1 again.
    togDays->open(today - 1);
    if (!firstWeek::isOver()) return ends->until(firstWeek::endsAt());
    // Stopped first, so that the countdown does not write over the day's number.
    ends->stop();
    ends->object().findInChildren<Text>()->setText(
        LocalLanguage::GetTipsFormat(tips::dayNumber, GameMng::GetGameDay()));
}

void ChallengePanelCtrl::ActivateToggle(int day) {
    shown = firstWeek::tasksOf(day + 1);
    RefreshList(0);
}

void ChallengePanelCtrl::RefreshList(int firstRow) {
    tasks->SetParam(
        shown,
        [](Object& row, const SevenDayServiceTable* task) {
            row.find<ChallengeItemCtrl>()->InintItem(*task);
        },
        1, firstRow);
}

void ChallengePanelCtrl::redraw() {
    if (openDays != firstWeek::today()) InitDays();  // also when the clock has not been known until now
    std::vector<ChestTrack::Chest> all;
    for (int index = 0; index < firstWeek::chests; ++index) {
        const SevenDayServiceTable& chest = firstWeek::chest(index);
        all.push_back({chest.Value, chest.Reward, firstWeek::isOpened(index)});
    }
    chests->show(ItemMng::ItemCount(items::sevenDayPoints), all, &firstWeek::markOpened);
    const bool isAnyReady = togs->current() == Tasks && firstWeek::countReady() > 0;
    btnClaimAll->object().setActive(isAnyReady);
    fade->setActive(isAnyReady);
    // Same tasks, same top row: a single claim changes how a row looks, not where it stands.
    RefreshList(tasks->GetStartIndex());
}

void ChallengePanelCtrl::ClaimAll() {
    const std::string rewards = firstWeek::takeAll();
    // Empty when no task was ready any more by the time of the press.
    if (rewards.empty()) return Util::ShowTip(tips::allClaimed);
    GameMng::ShowRewardPanel(rewards, sources::sevenDayTask);
    // Unlike a single claim, this fetches the day's tasks anew and goes back to the top.
    ActivateToggle(togDays->current());
    redraw();  // at once: a chest that is just opening has been paid
}
