/*
 * Leads the tour through the arena: the club, its team, shop, log and coupons, then a fight up to
 * the confirm button. Most stops build on the one before, going back from the panel it opened or
 * acting in the scene it led to, so their order matters.
 */
#include <chrono>
#include <thread>

#include "engine/ui/Button.h"
#include "game/battle/arena/PvpSceneCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/core/LoadScene.h"
#include "game/core/names/arenaCoins.h"
#include "game/core/names/panels/arena.h"
#include "game/core/names/settings/progress.h"
#include "game/core/tour/Tour.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"

namespace {
void enterClub() {
    // Progress, coins and coupons are written into the save first, so that the panel opens with
    // them in place.
    SettingMng::Set(settings::highestStageOrder, 60);
    ItemMng::SetItem(items::arenaCoins, 420, false);
    ItemMng::SetItem(items::arenaCoupon, 3, false);
    GameMng::ClearPanels();
    open(panels::arena);
}
}  // namespace

TOUR_STOP("club", 960, 3.0f) { enterClub(); }
TOUR_STOP("club-team", 961, 1.5f) { open(panels::arenaTeam); }
TOUR_STOP("club-shop", 962, 1.0f) {
    GameMng::GoBack(panels::arenaTeam);
    open(panels::arenaShop);
}
TOUR_STOP("club-log", 963, 1.5f) {
    GameMng::GoBack(panels::arenaShop);
    open(panels::arenaLog);
}
TOUR_STOP("club-slips", 964) {
    GameMng::GoBack(panels::arenaLog);
    open(panels::arenaCoupons);
}
TOUR_STOP("club-fight", 965, 14.0f) {
    GameMng::GoBack(panels::arenaCoupons);
    Tour::press("btnFight");
}
TOUR_STOP("club-other-side", 966, 16.0f) {
    const Object* const duel = sceneRoot().descendant("duel");
    // Without a duel in the scene the list is empty and the stop does nothing; otherwise the last
    // button found is clicked.
    const std::vector<Button*> ways = duel ? duel->findAllInChildren<Button>() : std::vector<Button*>();
    if (!ways.empty()) ways.back()->click();
}
TOUR_STOP("club-won", 967, 3.0f) {
    std::this_thread::sleep_for(std::chrono::seconds(6));  // the server believes in no faster victory
    // The huge negative amount is far more than a fight would take away, so one call is enough.
    // Without a fight nothing happens.
    if (PvpSceneCtrl* const fight = PvpSceneCtrl::Instance) fight->GetDragonCtrl(false)->EnterAddHp(-1e9f);
}
TOUR_STOP("club-again", 968, 4.0f) { Tour::press("btnConfirm"); }
