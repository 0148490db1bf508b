/*
 * Runs the round of daily sign-ins and the chests that open by the total number of them. Settings
 * hold the place in the round, the time of the next sign-in and the claimed chests, while a
 * statistic counts the sign-ins of all rounds. sign() moves all this on and returns the day's
 * present together with each chest that it opens, for the caller to grant.
 */
#include "game/rules/tasks/signIns.h"

#include <algorithm>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/taskTables.h"
#include "game/core/RedDot.h"
#include "game/core/names/redDots/presents.h"
#include "game/core/names/settings/tasks.h"
#include "game/core/names/stats.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"

bool signIns::isDue() {
    const int now = TimeMng::Now();
    // A time of 0 or less is no known time, and nobody can sign in then.
    return now > 0 && now >= SettingMng::Get(settings::nextSignIn);
}

int signIns::signedDays() {
    const int done = std::clamp(SettingMng::Get(settings::signInDays), 0, days);
    // A full round stays on view until the next sign-in is due, and then counts as 0, so that a
    // new one begins.
    return done == days && isDue() ? 0 : done;
}

std::string signIns::present(int day) {
    const SgininRewardTable* const row = ExcelDB::Instance().SgininRewardTable(day);
    return row ? row->Reward : "";
}

signIns::Chests signIns::chests() {
    Chests all;
    for (const SgininRewardTable& row : ExcelDB::Instance().SgininRewardTable()) {
        // Presents and chests share a table, and the ids behind the last day are the chests.
        if (row.Id > days) all.push_back(&row);
    }
    return all;
}

int signIns::total() { return StatMng::Get(stats::signIns, Total); }
bool signIns::isClaimed(const SgininRewardTable& chest) {
    return SettingMng::Get(settings::signInChest(chest.Id)) > 0;
}

std::string signIns::sign() {
    if (!isDue()) return "";
    // This must be read before nextSignIn is moved: after a full round signedDays() answers 0 only
    // while a sign-in is due.
    const int today = signedDays() + 1;
    SettingMng::Set(settings::signInDays, today);
    // All days are written, not just today's, so the first day of a new round clears the marks of
    // the old one.
    for (int day = 1; day <= days; ++day) SettingMng::Set(settings::signInDay(day), day <= today);
    SettingMng::Set(settings::nextSignIn, TimeMng::NextDay());
    // Recorded before the chests are asked, so today counts: a chest for 30 opens with the 30th
    // sign-in itself.
    StatMng::Record(stats::signIns, 1);
    std::string all = present(today);
    for (const SgininRewardTable* chest : chests()) {
        if (const std::string reward = take(*chest); !reward.empty()) all += "," + reward;
    }
    return all;
}

std::string signIns::take(const SgininRewardTable& chest) {
    if (isClaimed(chest) || total() < chest.TimeValue) return "";
    SettingMng::Set(settings::signInChest(chest.Id), 1);
    return chest.Reward;
}

RED_DOT(redDots::signIn) {
    // A chest that was left unclaimed keeps the dot on even when today's sign-in is done.
    return signIns::isDue() || std::ranges::any_of(signIns::chests(), [](const SgininRewardTable* chest) {
               return !signIns::isClaimed(*chest) && signIns::total() >= chest->TimeValue;
           });
}
