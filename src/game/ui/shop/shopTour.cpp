#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "game/core/Tour.h"
#include "game/core/names/offers.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"

namespace {
void press(const char* name) {
    if (Object* const found = sceneRoot().descendant(name)) found->find<Button>()->click();
}
}  // namespace

TOUR_STOP("piggy-bank-fills", 65, 0.6f) {
    GameMng::ClearPanels();
    SettingMng::Set(settings::piggyBank, 1350);
    open(panels::piggyBankFills, 450, {});
}
TOUR_STOP("piggy-bank", 66) {
    GameMng::ClearPanels();
    open(panels::piggyBank);
}

// ---- something runs short ----

TOUR_STOP("shop-few-diamonds", 800) {
    GameMng::ClearPanels();
    ItemMng::CheckItem(items::diamonds, ItemMng::ItemCount(items::diamonds) + 700, true);
}
TOUR_STOP("shop-few-diamonds-larger", 801) { press("btnRight"); }
TOUR_STOP("shop-no-diamonds", 802) {
    GameMng::ClearPanels();
    SettingMng::Set(settings::purseDoubled(offers::largestPurse), 1);
    ItemMng::CheckItem(items::diamonds, 100'000'000, true);
}
TOUR_STOP("shop-few-gold", 803) {
    GameMng::ClearPanels();
    ItemMng::CheckItem(items::gold, ItemMng::ItemCount(items::gold) + 1, true);
}
TOUR_STOP("shop-stamina", 804) {
    GameMng::ClearPanels();
    ItemMng::SetItem(items::stamina, 3, false);
    SettingMng::Set(settings::staminaSince, TimeMng::Now() - 400);
    ItemMng::CheckItem(items::stamina, 5, true);
}
TOUR_STOP("shop-stamina-sold-out", 805) {
    StatMng::Record(stats::staminaForAdverts, 5);
    StatMng::Record(stats::staminaForDiamonds, 12);
    ItemMng::SetItem(items::stamina, 90, false);
}
TOUR_STOP("shop-item", 806) {
    GameMng::ClearPanels();
    GameMng::ShowItemBuy(items::weaponPattern, 15, "2|24000", {});
}
TOUR_STOP("shop-sweep", 807) {
    GameMng::ClearPanels();
    open(panels::sweep, 12);
}
TOUR_STOP("shop-sweep-advert", 808) { SettingMng::Set(settings::stageSweeps, 4); }
