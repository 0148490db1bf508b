/*
 * Keeps the computed attributes of each player's towers and derives the power of all towers from
 * them. GetTowerAttr fills a map per player on the first request. RefreshTowerAttr and FollowHero
 * visit only the entries already there, since a tower asked for later is initialised afresh. Power
 * is summed from these attributes, so it has to be refreshed after them, never before.
 */
#include <cstdint>
#include <map>

#include "engine/base/numbers.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/towerTables.h"
#include "game/core/names/fightingPower.h"
#include "game/core/names/settings/progress.h"
#include "game/player/SettingMng.h"

namespace {
struct Towers {
    std::map<int, TowerAttr> byType;
};
}  // namespace

TowerAttr& TowerMng::GetTowerAttr(int towerId, int uid, int level) {
    // With a level above 0 the answer is one shared static object, which the next such call
    // overwrites: copy it to compare two levels.
    if (level > 0) {
        static TowerAttr preview;
        preview.Init(towerId, uid, level);
        return preview;
    }
    const auto [place, isNew] = Player::part<Towers>(uid).byType.try_emplace(towerId);
    if (isNew) place->second.Init(towerId, uid);
    return place->second;
}

void TowerMng::RefreshTowerAttr(int uid, int towerId, Values values, TowerAttr::Source source, bool tell) {
    for (auto& [id, tower] : Player::part<Towers>(uid).byType) {
        if (towerId == allTowers || id == towerId) tower.RefreshAttr(values, source, tell);
    }
    if (uid == 0) RefreshTowerPower(true);
}

void TowerMng::FollowHero() {
    for (auto& [id, tower] : Player::part<Towers>().byType)
        tower.RefreshAttr(Values::All, TowerAttr::Source::All, true);
    RefreshTowerPower(false);  // his own power counts next, and then the total
}

void TowerMng::RefreshArtiAttr(int towerId, int uid) {
    GetTowerAttr(towerId, uid).RefreshAttr(Values::Added, TowerAttr::Source::Artifacts);
}

void TowerMng::ClearAllTowerTempAttr() {
    for (Towers* towers : Player::partsOfAll<Towers>()) {
        for (auto& [id, tower] : towers->byType) {
            tower.ClearAllTempAttr();
            tower.ClearFixedAttr();
        }
    }
}

void TowerMng::RefreshTowerPower(bool refresh) {
    std::int64_t sum = 0;  // of ten towers that have come far
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        // A tower whose UnlockLevel lies beyond the highest stage adds nothing to the sum.
        if (tower.UnlockLevel > SettingMng::Get(settings::highestStageOrder)) continue;
        sum += PlayerAttr::GetPower(GetTowerAttr(tower.Id).GetAttr());
    }
    Power = roundDown(static_cast<float>(sum) * shareOfTowers);
    if (refresh) PlayerAttr::refreshTotalPower();
}
