/*
 * Sells levels of our dragon and of his skills, and lights the red dots when one can be paid for.
 * Both purchases run in the same order: find the price, take the payment, raise the level in the
 * settings, then have DragonAttr renew its base values and his power. The level has to be stored
 * before that, or the new one could not count.
 */
#include "game/battle/dragon/DragonManager.h"

#include "game/battle/dragon/DragonAttr.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/dragonTables.h"
#include "game/core/RedDot.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/items.h"
#include "game/core/names/redDots/growth.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/sources/growth.h"
#include "game/core/names/tips/towers.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"

int DragonManager::DragonUpgradeCost(int count) {
    const int level = SettingMng::Get(settings::dragonLevel);
    int cost = 0;
    for (int next = level + 1; next <= level + count; ++next) {
        const DragonUpgradeTable* const row = ExcelDB::Instance().DragonUpgradeTable(next);
        // One missing row makes the whole price 0: with rows up to 11, three levels from level 9
        // cost nothing and are refused by the callers, who take 0 as impossible.
        if (!row) return 0;
        cost += row->UpgradeCoin;
    }
    return cost;
}

bool DragonManager::DragonUpgrade(int count) {
    const int cost = DragonUpgradeCost(count);
    if (cost <= 0 || !ItemMng::CheckItem(items::gold, cost, true)) return false;
    SettingMng::Add(settings::dragonLevel, count);
    ItemMng::AddItem(items::gold, -cost, sources::dragonUpgrade, true);
    DragonAttr::Instance().RefreshAttr(Values::Base);
    DragonAttr::Instance().RefreshDragonPower(true);
    const int level = SettingMng::Get(settings::dragonLevel);
    // Whole division finds a passed ten even in a larger step: from 8 to 11 gives 1 against 0,
    // from 10 to 11 gives 1 against 1. level is already the new one here.
    const bool isDressed = level / levelsForClothes > (level - count) / levelsForClothes;
    Util::ShowTip(isDressed ? tips::dragonDressed : tips::upgraded);
    return true;
}

namespace {
bool canPay(int levels) {
    const int cost = DragonManager::DragonUpgradeCost(levels);
    // The price of 0 after the last level fails here, which also ends the loop in levelsInReach.
    return cost > 0 && ItemMng::ItemCount(items::gold) >= cost;
}
}  // namespace

bool DragonManager::CanUpgradeDragon() { return canPay(1); }

int DragonManager::levelsInReach() {
    // Every round prices all levels from the present one, not just the one added.
    int levels = 0;
    while (canPay(levels + 1)) ++levels;
    return levels;
}

RED_DOT(redDots::dragon) { return DragonManager::CanUpgradeDragon(); }

// ---- skills ----

// Before the first victory he may show all that he will be.
bool DragonManager::isOpen(const DragonSkillInfoTable& skill, int uid) {
    return SettingMng::Get(settings::dragonLevel, uid) >= skill.UnlockLevel ||
           SettingMng::Get(settings::highestStage, uid) <= 0;
}

const DragonSkillTable* DragonManager::nextLevel(const DragonSkillInfoTable& skill) {
    return ExcelDB::Instance().DragonSkillTable(skill.Id, SettingMng::Get(skill.LevelSet) + 1);
}

bool DragonManager::DragonSkillUpgrade(int id) {
    const DragonSkillInfoTable* const skill = ExcelDB::Instance().DragonSkillInfoTable(id);
    const DragonSkillTable* const next = skill && isOpen(*skill) ? nextLevel(*skill) : nullptr;
    // pay stands last in the test, so nothing is taken for a skill that is unknown, closed or at
    // its last level.
    if (!next || !ItemMng::pay(next->UpgradeCost, sources::dragonSkill)) return false;
    SettingMng::Add(skill->LevelSet, 1);
    DragonAttr::Instance().RefreshAttr(Values::Base);
    DragonAttr::Instance().RefreshDragonPower(true);
    return true;
}

RED_DOT(redDots::dragonSkill, int skill) {
    // Before the first victory isOpen says yes to every skill, so without this line the dot could
    // light for skills that are only on show.
    if (SettingMng::Get(settings::highestStage) <= 0) return false;
    for (const DragonSkillInfoTable& row : ExcelDB::Instance().DragonSkillInfoTable()) {
        // A skill of 0 or less asks about all of them.
        const DragonSkillTable* const next =
            skill <= 0 || row.Id == skill ? DragonManager::nextLevel(row) : nullptr;
        if (next && DragonManager::isOpen(row) && ItemMng::canPay(next->UpgradeCost)) return true;
    }
    return false;
}
