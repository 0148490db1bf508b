/*
 * Fills one row for a goal and a day. Init stores the pair and sets every part from the day's
 * state; GetAward uses the stored pair later, so a row must have gone through Init before its
 * button is pressed. Of the two buttons, the done mark and the text, one is seen in each of the
 * states Ready, Open, Taken and Missed.
 */
#include "game/ui/shop/offers/ContinueRechargeItemCtrl.h"

#include <algorithm>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/items.h"
#include "game/core/names/offers/purses.h"
#include "game/core/names/sources/shop.h"
#include "game/core/names/tips/offers.h"
#include "game/core/names/tips/tasks.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/guide/wayTo.h"
#include "game/ui/parts/RewardRow.h"
#include "game/ui/parts/moves.h"
#include "game/ui/parts/rowLooks.h"

COMPONENT(ContinueRechargeItemCtrl);

void ContinueRechargeItemCtrl::onCreated() {
    btnGet->onClick([this] { GetAward(); });
    btnGoTo->onClick([] { showWayToMore(items::diamonds); });
}

void ContinueRechargeItemCtrl::Init(rechargeWeek::Goal kind, int dayOfWeek) {
    goal = kind;
    day = dayOfWeek;
    const rechargeWeek::State state = rechargeWeek::stateOf(goal, day);
    // Without a known clock no row counts as today, so an open one shows its text instead of the
    // button that leads on.
    const bool isToday = TimeMng::Now() > 0 && day == rechargeWeek::today(),
               isOpen = state == rechargeWeek::Open;
    const int target = rechargeWeek::centsFor(goal);
    // A day still to come counts as 0 without asking for its spending, and the rest is cut to the
    // target: 900 of 600 cents shows as 600.
    const int spent = std::min(day > rechargeWeek::today() ? 0 : rechargeWeek::centsSpent(day), target);
    // Taken and Missed share the last look.
    setLook(*find<Image>(), state == rechargeWeek::Ready ? RowLook::ready
                            : isOpen                     ? RowLook::plain
                                                         : RowLook::done);
    awards->show(rechargeWeek::rewardOf(goal, day), state == rechargeWeek::Taken);
    const int purse = goal == rechargeWeek::Small ? offers::smallestPurse : offers::smallPurse;
    textTitle->setText(
        LocalLanguage::GetTipsFormat(tips::rechargeGoal, day, GameMng::IapInfo(purse).priceString));
    // A target of 0 would leave the bar without a range, so its end is at least 1.
    progress->setEnds(0.0f, static_cast<float>(std::max(target, 1)));
    progress->setValue(static_cast<float>(spent));
    textNumValue->setText(GameMng::moneyText(spent) + "/" + GameMng::moneyText(target));
    btnGet->object().setActive(state == rechargeWeek::Ready);
    btnGoTo->object().setActive(isOpen && isToday);
    done->setActive(state == rechargeWeek::Taken);
    // Seen for a missed day and for an open one that is not today; the line below tells them
    // apart, with comesLater for the open one.
    textAlreadyGet->object().setActive(state == rechargeWeek::Missed || (isOpen && !isToday));
    textAlreadyGet->setText(LocalLanguage::GetTips(isOpen ? tips::comesLater : tips::notReached));
}

void ContinueRechargeItemCtrl::GetAward() const {
    // An empty answer means there is nothing to give, and then nothing is claimed.
    const std::string reward = rechargeWeek::take(goal, day);
    if (!reward.empty()) moves::claim(awards->cellAt(0), reward, sources::rechargeWeek);
}
