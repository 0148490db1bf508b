/*
 * Shows the presents for a newcomer's first seven days and the one for all of them, and hands out
 * what is ready. The items keep nothing but their number: Init asks newcomerPresents for the state
 * and derives the look, the words and the countdown from it. The panel has all its items do so
 * through redrawWithSave and when the day changes, and one button takes the presents.
 */
#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/colours.h"
#include "game/core/names/events/clock.h"
#include "game/core/names/sources/presents.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/offers.h"
#include "game/core/names/tips/tasks.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/tasks/newcomerPresents.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/parts/RewardRow.h"
#include "game/ui/parts/rowLooks.h"

// The present of one day, or that for all of them.
class ReportItemCtrl : public Component {
public:
    FIELDS(m_Id, title, awards, status, ends)
    void Init();

private:
    int m_Id = 1;  // 1 to 8
    Text* title = nullptr;
    RewardRow* awards = nullptr;
    Text* status = nullptr;
    Countdown* ends = nullptr;  // in its place on the day before
};
COMPONENT(ReportItemCtrl);

namespace {
std::string statusOf(newcomerPresents::State state) {
    // No default, so that a compiler can warn about a State added later; the return at the end
    // covers values outside the enum.
    switch (state) {
        case newcomerPresents::Taken:
            return Util::GetRichText(LocalLanguage::GetTips(tips::claimed), colours::good);
        case newcomerPresents::Missed:
            return Util::GetRichText(LocalLanguage::GetTips(tips::missedDay), colours::bad);
        case newcomerPresents::Later:
            // While the time is unknown nothing is promised, and the text stays empty.
            return TimeMng::Now() > 0 ? LocalLanguage::GetTips(tips::comesLater) : "";
        case newcomerPresents::Ready:
            return LocalLanguage::GetTips(tips::claimToday);
    }
    return "";
}
}  // namespace

void ReportItemCtrl::Init() {
    const newcomerPresents::State state = newcomerPresents::stateOf(m_Id);
    const bool isReady = state == newcomerPresents::Ready, isLater = state == newcomerPresents::Later;
    // Taken and Missed look the same here; only the status tells them apart.
    setLook(*find<Image>(), isReady ? RowLook::ready : isLater ? RowLook::plain : RowLook::done);
    title->setText(m_Id == newcomerPresents::last ? LocalLanguage::GetTips(tips::allSevenDays)
                                                  : LocalLanguage::GetTipsFormat(tips::dayTab, m_Id));
    awards->show(newcomerPresents::rewardOf(m_Id), state == newcomerPresents::Taken);
    // On day 3 present 4 counts down, while 5 and later only say that they come. The limit by days
    // matters on day 7: the present for all seven has the number 8, which is 7 + 1, but depends on
    // more than the next morning.
    const bool isTomorrow = isLater && m_Id <= newcomerPresents::days && m_Id == GameMng::GetGameDay() + 1;
    // Status and countdown share one place, so exactly one of them is active.
    status->object().setActive(!isTomorrow);
    status->setText(statusOf(state));
    ends->object().setActive(isTomorrow);
    if (isTomorrow) ends->until(TimeMng::NextDay());
}

// A present a day for the first seven days.
class ReportPanelCtrl : public Component {
public:
    FIELDS(presents, btnTake)

private:
    void onStarted() override;
    void InitItems();

    std::vector<ReportItemCtrl*> presents;
    Button* btnTake = nullptr;
};
COMPONENT(ReportPanelCtrl);

void ReportPanelCtrl::onStarted() {
    // take runs at the press, and what it returns goes straight to the reward panel.
    btnTake->onClick([] { GameMng::ShowRewardPanel(newcomerPresents::take(), sources::welcome); });
    // A new day changes the states even if nothing has been saved.
    listen(events::dayChanged, [this] { InitItems(); });
    redrawWithSave(*this, &ReportPanelCtrl::InitItems);
}

void ReportPanelCtrl::InitItems() {
    for (ReportItemCtrl* const present : presents) present->Init();
    // Hidden when nothing is ready, so a press has something to take.
    btnTake->object().setActive(!newcomerPresents::ready().empty());
}
