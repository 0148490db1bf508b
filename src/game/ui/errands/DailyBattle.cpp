/*
 * Turns the number of today's wins into what the button offers: the first start for nothing, later
 * ones for an advert. Subclasses call offer from their redraw, so the wins and the lock are judged
 * anew each time, and offerAdvert takes over once there has been a win.
 */
#include "game/ui/errands/DailyBattle.h"

#include <algorithm>

#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/counts.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/tasks/dailyErrands.h"
#include "game/ui/parts/PriceButton.h"

void DailyBattle::offer(int feature, int wonToday, std::string_view advert, std::function<void()> setOut) {
    const bool isOpen = UnlockFuncMng::isOpen(feature);
    btn->object().setActive(isOpen);
    closed->setActive(!isOpen);
    // The button is hidden by now, so its old offer and limit may stay as they are.
    if (!isOpen) return textCount->setText(UnlockFuncMng::whatOpens(feature));
    // More wins than perDay count as none left, not as a negative number.
    const int left = std::max(DailyErrand::perDay - wonToday, 0);
    // Later the button says it, with the advert.
    textCount->setText(wonToday == 0 ? LocalLanguage::GetTipsFormat(tips::timesLeft, left) : "");
    btn->limit(left);
    wonToday > 0 ? offerAdvert(advert, std::move(setOut)) : btn->offer(Price::free(), std::move(setOut));
}

void DailyBattle::offerAdvert(std::string_view advert, std::function<void()> setOut) {
    // The handler keeps advert as a view, so the characters behind it must outlive this offer.
    btn->offer(Price::advert(), [this, advert, setOut = std::move(setOut)] {
        Button& pressed = *btn->find<Button>();
        pressed.setInteractable(false);  // one advert at a time
        GameMng::WatchAds({this, setOut}, advert, false, true,
                          {this, [&pressed] { pressed.setInteractable(true); }});
    });
}
