/*
 * Decides which red dots are on for battles and shops that still have something to offer. Each dot
 * compares counters or flags in the settings with a limit, and some also ask for an unlocked
 * feature, for stamina or for tickets. Nothing is written here, so a dot goes out once its
 * counter, flag or item has changed. The weekly discount is the one whose counter is not of the
 * day.
 */
#include "game/core/Config.h"
#include "game/core/RedDot.h"
#include "game/core/names/drawTickets.h"
#include "game/core/names/features/battles.h"
#include "game/core/names/items.h"
#include "game/core/names/redDots/battles.h"
#include "game/core/names/redDots/shop.h"
#include "game/core/names/settings/challenges.h"
#include "game/core/names/settings/discounts.h"
#include "game/core/names/settings/draws.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/settings/nights.h"
#include "game/core/names/settings/shop.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/tasks/nights.h"

// What each day offers for nothing: its red dots are on until it has been used.

namespace {
int usedToday(int setting) { return SettingMng::Get(setting); }
bool isUsed(int dayFlag) { return SettingMng::GetFlag(settings::dayFlags, dayFlag); }
}  // namespace

// ---- battles ----

RED_DOT(redDots::resourceRuns) {
    // The first run is not tied to a feature, but the second counts only when its feature is open.
    return usedToday(settings::resourceRuns(0)) <= 0 ||
           (UnlockFuncMng::isOpen(UnlockFuncIdx::patternRun) && usedToday(settings::resourceRuns(1)) <= 0);
}
// The dot stays on after the first run and goes out with the second.
RED_DOT(redDots::interestChallenge) { return usedToday(settings::interestRuns) < 2; }

namespace {
bool canEnterTowerMode() {
    // Without the stamina for one battle the dot would lead to a page where nothing can be
    // started.
    return UnlockFuncMng::CanShowRedDot(UnlockFuncIdx::TowerDefense) &&
           ItemMng::ItemCount(items::stamina) >= Config::PowerCost;
}
bool canSweepNights() {
    // There must be a quiet night to sweep, and only the first sweep of the day is announced.
    return canEnterTowerMode() && nights::quiet() > 0 && usedToday(settings::towerModeSweeps) <= 0;
}
}  // namespace
RED_DOT(redDots::towerModeSweep) { return canSweepNights(); }
RED_DOT(redDots::towerMode) {  // both are done on its page
    const TMStageTable* const night = nights::next();
    // next() gives null when all nights are quiet, so it is checked before isOpen() reads the row.
    // Having entered once today is enough to put out this half of the dot.
    const bool isNew = night && nights::isOpen(*night) && !isUsed(settings::dayFlag::towerModeEntered);
    return canSweepNights() || (isNew && canEnterTowerMode());
}
RED_DOT(redDots::arenaReward) {
    return !isUsed(settings::dayFlag::arenaReward) && UnlockFuncMng::IsUnlockByRoleLv(UnlockFuncIdx::Pvp);
}

// ---- shops ----

RED_DOT(redDots::normalDrawTicket) { return ItemMng::ItemCount(items::normalDrawTicket) > 0; }
RED_DOT(redDots::goldDrawTicket) { return ItemMng::ItemCount(items::goldDrawTicket) > 0; }
RED_DOT(redDots::dailyDiscount) { return usedToday(settings::discountAdverts(1)) < 2; }
RED_DOT(redDots::weeklyDiscount) { return SettingMng::Get(settings::discountAdverts(2)) < 2; }

// The store's adverts: for diamonds, the two draws and gold. Of diamonds and gold there is one more without
// an advert.
RED_DOT(redDots::storeAdvert, int shelf) {
    // The comparison with <= leaves room for the one without an advert: with a limit of 3, the dot
    // is on at 0 to 3 and off at 4. The draws have no such extra and use <.
    const bool isLeft[] = {usedToday(settings::varietyBought(0)) <= Config::DiamAdCount,
                           usedToday(settings::normalDrawsToday) < Config::NormalDrawAdCount,
                           usedToday(settings::goldDrawsToday) < Config::SpecialDrawAdCount,
                           usedToday(settings::goldBoughtToday) <= Config::GoldAdCount};
    // Shelves count from 1 and the array from 0. A shelf above 4 has no dot, and 0 asks for any of
    // them.
    if (shelf > 0) return shelf <= 4 && isLeft[shelf - 1];
    return isLeft[0] || isLeft[1] || isLeft[2] || isLeft[3];
}
