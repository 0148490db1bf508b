/*
 * Reads and raises the saved levels of towers, and derives from levels and tables what a battle
 * and its pictures need. Levels live in SettingMng and limits in ExcelDB, so these functions keep
 * no state of their own. AddLevel is the guarded way up: it checks the highest level, saves and
 * refreshes the tower's base, while SetLevel just writes.
 */
#include "game/battle/towers/TowerMng.h"

#include <algorithm>
#include <cmath>

#include "engine/base/numbers.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/GameCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/towerTables.h"
#include "game/core/names/badDays.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/towers.h"
#include "game/core/names/techs.h"
#include "game/player/SettingMng.h"

int TowerMng::GetLevel(int towerType, int uid) {
    return SettingMng::Get(settings::towerLevel(towerType), uid);
}

void TowerMng::SetLevel(int towerType, int level) { SettingMng::Set(settings::towerLevel(towerType), level); }

bool TowerMng::AddLevel(int towerType, int levels) {
    const TowerInfoTable* const tower = ExcelDB::Instance().TowerInfoTable(towerType);
    // All or nothing: at level 9 of 10, adding 3 makes 12 and is refused.
    const int level = GetLevel(towerType) + levels;
    if (!tower || level > tower->MaxLevel) return false;
    SetLevel(towerType, level);
    if (SettingMng::Get(settings::highestTowerLevel) < level)
        SettingMng::Set(settings::highestTowerLevel, level);
    // Comes after the save, because the base is summed from the saved level.
    RefreshTowerAttr(0, towerType, Values::Base);
    return true;
}

bool TowerMng::isCanUpgradeTowerLv(int nextLv) {
    constexpr float firstCap = 20.0f;
    const float cap = GetTechValue(techs::tallerLadders);
    // The cap itself is still allowed. Until the tech gives a value it is 20, so 20 passes and 21
    // doesn't.
    return static_cast<float>(nextLv) <= (cap > 0.0f ? cap : firstCap);
}

bool TowerMng::GetIsTowerUnlock(int towerType) {
    const TowerInfoTable* const tower = ExcelDB::Instance().TowerInfoTable(towerType);
    // UnlockLevel is compared with the highest stage, not with a tower's level.
    return tower && tower->UnlockLevel <= SettingMng::Get(settings::highestStageOrder);
}

// ---- in a battle ----

int TowerMng::GetTowerCost(int towerId) {
    const TowerTable* const tower = ExcelDB::Instance().TowerTable(towerId);
    if (!tower) return 0;
    const float percent = static_cast<float>(GameCtrl::GetSpecialEffect(badDays::softSpots));
    // An effect of 25 percent on a Need of 50 makes 62.5, rounded up to 63.
    return roundUp((percent * 0.01f + 1.0f) * static_cast<float>(tower->Need));
}

std::vector<int> TowerMng::GetSkillsOfTower(int towerType) {
    constexpr std::size_t most = 7;
    std::vector<int> cards;
    for (const TowerSkillTable& card : ExcelDB::Instance().TowerSkillTable()) {
        // The card whose Id is the type itself is left out.
        if (card.AdditionId == towerType && card.Id != towerType) cards.push_back(card.Id);
    }
    while (cards.size() > most)
        cards.erase(cards.begin() + BaseGameCtrl::chance().below(static_cast<int>(cards.size())));
    std::sort(cards.begin(), cards.end());
    return cards;
}

// ---- looks ----

namespace {
// 1 to 6: a step further at each of the levels that the five steps of the ladders reach.
std::string withLook(const std::string& name, int level) {
    int look = 1;
    for (int step = 1; step <= 5; ++step) {
        const TowerTechUpgradeTable* const row =
            ExcelDB::Instance().TowerTechUpgradeTable(techs::tallerLadders, step);
        // The last step reached decides: with steps at 20, 30 and 40, a level of 35 gives look 3.
        // Missing rows are passed over.
        if (row && level >= cutToZero(row->Value1)) look = step + 1;
    }
    return name + "_" + std::to_string(look);
}
}  // namespace

std::string TowerMng::GetTowerLook(int towerType, int uid) {
    const TowerInfoTable* const tower = ExcelDB::Instance().TowerInfoTable(towerType);
    return tower ? withLook(tower->Prefab, GetLevel(towerType, uid)) : "";
}

std::string TowerMng::GetTowerLookIcon(const TowerInfoTable& tower) {
    return withLook(tower.Icon, GetLevel(tower.Id));
}

std::string TowerMng::GetTowerLookIcon(int towerType) {
    const TowerInfoTable* const tower = ExcelDB::Instance().TowerInfoTable(towerType);
    return tower ? GetTowerLookIcon(*tower) : "";
}
