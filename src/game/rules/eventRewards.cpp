/*
 * Lights the red dots for the recharge week, one for each of its two types, and for the
 * publisher's events. It compares what was paid, and on how many days, with the targets and the
 * flags of what was taken, and changes nothing itself.
 */
#include "game/rules/eventRewards.h"

#include "game/core/Config.h"
#include "game/core/MPackageSetting.h"
#include "game/core/RedDot.h"
#include "game/core/names/offers.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"

// ---- recharging ----

namespace {
// Type 0 asks for the smallest purse a day, type 1 for the next one.
bool hasRechargeReward(int type) {
    const auto isTaken = [](int flag) { return SettingMng::GetFlag(settings::rechargeWeekClaims, flag); };
    const int target = GameMng::IapInfo(type == 0 ? offers::smallestPurse : offers::smallPurse).cents;
    for (int day = 1; day <= 7; ++day) {
        // Both types share one set of flags. The days have 1 to 7 and 8 to 14, so day 3 of type 1
        // is flag 10.
        if (!isTaken(type * 7 + day) && SettingMng::Get(settings::rechargeWeekPaid(day)) >= target)
            return true;
    }
    const int days = SettingMng::Get(type == 0 ? settings::rechargeDays : settings::rechargeDaysHigh);
    for (int chest = 0; chest < 4; ++chest) {
        // The chests follow the days with 15 to 18 and 19 to 22. This loop must not run past the
        // four entries of eventRewards::rechargeDays.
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
