/*
 * Draws seven days and a chest track for one of two goals, where the number of the open tab is the
 * goal. Refresh reads everything from rechargeWeek, both on a change of tab and through
 * redrawWithSave, so no progress is kept here. onStarted renews the week before anything is read,
 * and scrolls to today last, since that needs the rows in place.
 */
#include <algorithm>

#include "engine/template/Template.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/offers/purses.h"
#include "game/core/names/tips/offers.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/rechargeWeek.h"
#include "game/ui/parts/ChestTrack.h"
#include "game/ui/parts/Tabs.h"
#include "game/ui/parts/copies.h"
#include "game/ui/shop/offers/ContinueRechargeItemCtrl.h"

// Seven Polite Days: a list for small purchases and one for larger ones.
class ContinueRechargeCtrl : public Component {
public:
    FIELDS(togs, sixBoxs, thirtyBoxs, content, item)

private:
    void onStarted() override;
    void Refresh();
    void RefreshBoxs(ChestTrack& track, rechargeWeek::Goal goal) const;

    Tabs* togs = nullptr;
    ChestTrack* sixBoxs = nullptr;
    ChestTrack* thirtyBoxs = nullptr;
    Object* content = nullptr;
    const Template* item = nullptr;
};
COMPONENT(ContinueRechargeCtrl);

void ContinueRechargeCtrl::onStarted() {
    rechargeWeek::renew();
    const std::vector<Toggle*> tabs = togs->object().findAllInChildren<Toggle>();
    // The goal counts the tabs here, and Refresh casts the tab's number back to a Goal, so tabs
    // and enum must keep the same order.
    for (const int goal : {0, 1}) {
        const int purse = goal == 0 ? offers::smallestPurse : offers::smallPurse;
        tabs[goal]->object().findInChildren<Text>()->setText(
            LocalLanguage::GetTipsFormat(tips::rechargePerDay, GameMng::IapInfo(purse).priceString));
    }
    togs->onOpen([this](int) { Refresh(); });
    redrawWithSave(*this, &ContinueRechargeCtrl::Refresh);
    Layout::arrangeAll();  // the rows need their places
    // Days count from 1 and rows from 0: day 3 is child 2. A day below 1 is raised to 1, which
    // gives the first row instead of child -1.
    const UiRect& today = *content->child(std::max(rechargeWeek::today(), 1) - 1)->find<UiRect>();
    ScrollView* const roll = content->findInParents<ScrollView>();
    // The list moves only when the middle of today's row is out of sight.
    if (roll && !roll->viewport().contains(today.centre())) roll->showPart(today);
}

void ContinueRechargeCtrl::Refresh() {
    const auto goal = static_cast<rechargeWeek::Goal>(togs->current());
    sixBoxs->object().setActive(goal == rechargeWeek::Small);
    thirtyBoxs->object().setActive(goal == rechargeWeek::Large);
    // Only the visible track is filled; the other one gets its chests when its tab opens.
    RefreshBoxs(goal == rechargeWeek::Small ? *sixBoxs : *thirtyBoxs, goal);
    showCopies<ContinueRechargeItemCtrl>(
        *content, *item, std::array{1, 2, 3, 4, 5, 6, 7},
        [goal](ContinueRechargeItemCtrl& row, int day) { row.Init(goal, day); });
}

void ContinueRechargeCtrl::RefreshBoxs(ChestTrack& track, rechargeWeek::Goal goal) const {
    std::vector<ChestTrack::Chest> chests;
    // The same index goes to GearArr, chestOf, isChestTaken and markChest, so a chest is known by
    // its place in GearArr.
    for (int chest = 0; chest < static_cast<int>(rechargeWeek::GearArr.size()); ++chest) {
        chests.push_back({rechargeWeek::GearArr[chest], rechargeWeek::chestOf(goal, chest),
                          rechargeWeek::isChestTaken(goal, chest)});
    }
    // The goal is captured by value, because the call may come long after this method has
    // returned.
    track.show(rechargeWeek::daysReached(goal), chests,
               [goal](int chest) { rechargeWeek::markChest(goal, chest); });
}
