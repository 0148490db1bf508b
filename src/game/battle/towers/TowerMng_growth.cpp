/*
 * Decides what can be improved on towers, techs and artifacts, buys tower levels, and answers the
 * red dots with the same checks. CanUpgradeTower, whatHoldsBack and BuyLevel all take the price of
 * the next level from priceOfLevel. BuyLevel and beginAtBaseLevels change levels and refresh the
 * attributes afterwards; the rest only asks, so red dots can call it again and again. Questions
 * about artifacts go to artifactIn for what is fitted and to artifactChoice for what waits in the
 * bag.
 */
#include <algorithm>

#include "game/battle/towers/TowerMng.h"
#include "game/battle/towers/artifactChoice.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/RedDot.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/items.h"
#include "game/core/names/materials.h"
#include "game/core/names/redDots/growth.h"
#include "game/core/names/sources/growth.h"
#include "game/core/names/stats/growth.h"
#include "game/core/names/techs.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/stages.h"
#include "game/core/names/tips/towers.h"
#include "game/growth/ArtiManager.h"
#include "game/growth/artifactEffects.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/rules/stages.h"

// What can be made better right now, and how.

std::optional<int> TowerMng::priceOfLevel(const TowerInfoTable& tower) {
    // The row of the present level holds the price of the next: at level 4, row 4 tells what level
    // 5 costs. Without a row, or from MaxLevel on, the answer is nullopt, which callers take as
    // "no further level".
    const int level = GetLevel(tower.Id);
    const TowerUpgradeTable* const row = ExcelDB::Instance().TowerUpgradeTable(level);
    return row && level < tower.MaxLevel ? std::optional(row->UpgradeCoin) : std::nullopt;
}

bool TowerMng::CanUpgradeTower(const TowerInfoTable& tower) {
    const std::optional<int> price = priceOfLevel(tower);
    return price && GetIsTowerUnlock(tower.Id) && isCanUpgradeTowerLv(GetLevel(tower.Id) + 1) &&
           ItemMng::ItemCount(items::gold) >= *price;
}

// The reasons are tried in order: a locked tower, no further level, then ladders that are too low.
// Missing gold is not among them, because BuyLevel leaves that to CheckItem. An empty string means
// that nothing holds the tower back.
std::string TowerMng::whatHoldsBack(const TowerInfoTable& tower) {
    if (!GetIsTowerUnlock(tower.Id))
        return LocalLanguage::GetTipsFormat(tips::stageNeeded,
                                            stages::GetStageNameFromOrder(tower.UnlockLevel));
    if (!priceOfLevel(tower)) return LocalLanguage::GetTips(tips::highestLevel);
    if (isCanUpgradeTowerLv(GetLevel(tower.Id) + 1)) return "";
    const TowerTechTable* const ladders = ExcelDB::Instance().TowerTechTable(techs::tallerLadders);
    return LocalLanguage::GetTipsFormat(tips::upgradeTowersFirst, ladders ? std::string(ladders->Name) : "");
}

bool TowerMng::BuyLevel(int towerType) {
    const TowerInfoTable* const tower = ExcelDB::Instance().TowerInfoTable(towerType);
    if (!tower) return false;
    if (const std::string trouble = whatHoldsBack(*tower); !trouble.empty()) {
        Util::ShowTip(trouble);
        return false;
    }
    // An empty answer from whatHoldsBack implies that priceOfLevel has a value, so it can be
    // dereferenced. It must be read before AddLevel, as afterwards it would be the price of the
    // level after.
    const int price = *priceOfLevel(*tower);
    // AddLevel runs only if there is enough gold, and the gold goes only once the level has been
    // added, so a refused level costs nothing.
    if (!ItemMng::CheckItem(items::gold, price, true) || !AddLevel(towerType, 1)) return false;
    ItemMng::AddItem(items::gold, -price, sources::towerUpgrade, true);
    StatMng::Record(stats::towerUpgrades, 1);
    RefreshTowerAttr();
    return true;
}

void TowerMng::beginAtBaseLevels() {
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        // Levels are only raised here: a tower at or over its BaseLevel is skipped, so a second
        // run changes nothing.
        if (!GetIsTowerUnlock(tower.Id) || GetLevel(tower.Id) >= tower.BaseLevel) continue;
        SetLevel(tower.Id, tower.BaseLevel);
        RefreshTowerAttr(0, tower.Id, Values::Base);
    }
}

bool TowerMng::CanUpgradeTowerTech(int techId) {
    // A cost of 0 means that there is no next level; without that test any stock of stones would
    // seem enough. The false keeps IsTechUnlock from showing a tip whenever a red dot asks.
    const int cost = CalculateCostCoin(techId);
    return cost > 0 && ItemMng::ItemCount(items::techStone) >= cost && IsTechUnlock(techId, false);
}

// ---- artifacts ----

int TowerMng::FindArtiInTower(int towerId, int part) {
    if (towerId >= 0) {
        // With part 3 this runs from 3 to 3; with part 0 it runs from 1 to artifactParts, and the
        // first fitted artifact wins.
        for (int place = std::max(part, 1); place <= (part > 0 ? part : artifactParts); ++place) {
            if (const SaveArtiTable* const artifact = artifactIn(towerId, place)) return artifact->Id;
        }
        return noArtifact;
    }
    // A negative towerId looks through all towers, but only for one definite part.
    if (part <= 0) return noArtifact;
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        if (const int found = FindArtiInTower(tower.Id, part); found != noArtifact) return found;
    }
    return noArtifact;
}

bool TowerMng::FindCanUpArtiInTower(int towerId) {
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        // Here too a negative towerId stands for all towers.
        if (towerId >= 0 && tower.Id != towerId) continue;
        for (int part = 1; part <= artifactParts; ++part) {
            const SaveArtiTable* const artifact = artifactIn(tower.Id, part);
            if (artifact && ArtiManager::EntryCanUpgrade(*artifact)) return true;
        }
    }
    return false;
}

bool TowerMng::HasAvailableArti(const TowerInfoTable& tower) {
    if (!GetIsTowerUnlock(tower.Id)) return false;
    for (int part = 1; part <= artifactParts; ++part) {
        if (artifactChoice::isBetterWaiting(tower.Id, part)) return true;
    }
    return FindCanUpArtiInTower(tower.Id);
}

bool TowerMng::HasAvailableArti(const TowerInfoTable& tower, int part) {
    if (!GetIsTowerUnlock(tower.Id)) return false;
    const SaveArtiTable* const fitted = artifactIn(tower.Id, part);
    return artifactChoice::isBetterWaiting(tower.Id, part) ||
           (fitted && ArtiManager::EntryCanUpgrade(*fitted));
}

// ---- red dots ----

namespace {
// That tower, or with 0 any.
template <class Condition>
bool isAnyTower(int type, Condition condition) {
    const Table<TowerInfoTable>& all = ExcelDB::Instance().TowerInfoTable();
    return std::any_of(all.begin(), all.end(), [=](const TowerInfoTable& tower) {
        return (type <= 0 || tower.Id == type) && condition(tower);
    });
}

bool hasArtifactFor(int type, int part) {
    return isAnyTower(
        type, [part](const TowerInfoTable& tower) { return TowerMng::HasAvailableArti(tower, part); });
}
}  // namespace

RED_DOT(redDots::towerLevel, int type) { return isAnyTower(type, &TowerMng::CanUpgradeTower); }
RED_DOT(redDots::towerCell, int type) {
    return isAnyTower(type, [](const TowerInfoTable& tower) {
        return TowerMng::CanUpgradeTower(tower) || TowerMng::HasAvailableArti(tower);
    });
}
RED_DOT(redDots::artifactPart(1), int type) { return hasArtifactFor(type, 1); }
RED_DOT(redDots::artifactPart(2), int type) { return hasArtifactFor(type, 2); }
RED_DOT(redDots::artifactPart(3), int type) { return hasArtifactFor(type, 3); }
RED_DOT(redDots::artifactPart(4), int type) { return hasArtifactFor(type, 4); }

RED_DOT(redDots::towerTech, int tech) {
    // With 0 or less the dot stands for all techs together.
    if (tech > 0) return TowerMng::CanUpgradeTowerTech(tech);
    const Table<TowerTechTable>& all = ExcelDB::Instance().TowerTechTable();
    return std::any_of(all.begin(), all.end(),
                       [](const TowerTechTable& row) { return TowerMng::CanUpgradeTowerTech(row.Id); });
}
