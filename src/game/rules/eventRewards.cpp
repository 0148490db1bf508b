#include "game/rules/eventRewards.h"

#include "game/core/Config.h"
#include "game/core/MPackageSetting.h"
#include "game/core/RedDot.h"
#include "game/core/names/offers.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"

// ---- the hidden treasure ----

namespace {
constexpr int boardPlaces = 10;

int treasuresLeft() {
    int left = 0;
    for (int place = 1; place <= boardPlaces; ++place)
        left += !SettingMng::GetFlag(settings::treasureBoard, place);
    return left;
}

// Who owns a crown gets keys for it.
bool hasCrownKey(int crown) {
    return GameMng::IsMizangActive() && SettingMng::GetIapCount(offers::crown(crown)) > 0 &&
           !SettingMng::GetFlag(settings::treasureCrowns, crown);
}
}  // namespace

RED_DOT(redDots::treasureDraw) {
    const int left = GameMng::IsMizangActive() ? treasuresLeft() : 0;
    return left > 0 &&
           ItemMng::ItemCount(items::treasureKey) >= eventRewards::treasureKeys[boardPlaces - left];
}
RED_DOT(redDots::treasureRefresh) { return GameMng::IsMizangActive() && treasuresLeft() == 0; }
RED_DOT(redDots::treasureAdvert) {
    return GameMng::IsMizangActive() &&
           !SettingMng::GetFlag(settings::dayFlags, settings::dayFlag::treasureKeyAdvert);
}
RED_DOT(redDots::treasureCrown(1)) { return hasCrownKey(1); }
RED_DOT(redDots::treasureCrown(2)) { return hasCrownKey(2); }
RED_DOT(redDots::treasureCrown(3)) { return hasCrownKey(3); }

// ---- the advert wheel ----

RED_DOT(redDots::advertWheel) {
    constexpr int turnsOfDay = 5;
    if (SettingMng::Get(settings::wheelDrawsToday) < turnsOfDay) return true;
    for (int chest = 0; chest < 4; ++chest) {
        if (!SettingMng::GetFlag(settings::lastingFlags, settings::lastingFlag::wheelChest(chest)) &&
            SettingMng::Get(settings::wheelDraws) >= eventRewards::wheelTurns[chest])
            return true;
    }
    return false;
}

// ---- recharging ----

namespace {
// Type 0 asks for the smallest purse a day, type 1 for the next one.
bool hasRechargeReward(int type) {
    const auto isTaken = [](int flag) { return SettingMng::GetFlag(settings::rechargeWeekClaims, flag); };
    const int target = GameMng::IapInfo(type == 0 ? offers::smallestPurse : offers::smallPurse).cents;
    for (int day = 1; day <= 7; ++day) {
        if (!isTaken(type * 7 + day) && SettingMng::Get(settings::rechargeWeekPaid(day)) >= target)
            return true;
    }
    const int days = SettingMng::Get(type == 0 ? settings::rechargeDays : settings::rechargeDaysHigh);
    for (int chest = 0; chest < 4; ++chest) {
        if (!isTaken(15 + type * 4 + chest) && days >= eventRewards::rechargeDays[chest]) return true;
    }
    return false;
}
}  // namespace

RED_DOT(redDots::rechargeWeek(0)) { return hasRechargeReward(0); }
RED_DOT(redDots::rechargeWeek(1)) { return hasRechargeReward(1); }

// ---- the publisher's own ----

RED_DOT(redDots::publisherEvents) {
    return Config::UseCDKey && !GameMng::HuodongString.empty() &&
           MPackageSetting::ZORVEK_AppID.find("60") != std::string_view::npos &&
           !SettingMng::GetFlag(settings::dayFlags, settings::dayFlag::eventPageJump);
}
