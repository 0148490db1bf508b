#include "engine/base/numbers.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/Config.h"
#include "game/growth/artifactEffects.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"

TowerAttr& TowerMng::GetTowerAttr(int towerId, int uid, int level) {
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
    int sum = 0;
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        if (tower.UnlockLevel > SettingMng::Get(settings::highestStageOrder)) continue;
        sum += PlayerAttr::GetPower(GetTowerAttr(tower.Id).GetAttr());
    }
    Power = roundDown(static_cast<float>(sum) * 0.1f);
    if (refresh) PlayerAttr::refreshTotalPower();
}

// ---- artifacts ----

namespace {
// The artifact in that part of the player's tower, if it exists.
const SaveArtiTable* artifactIn(int towerId, int part) {
    const Save2TowerArtiTable* const place =
        ExcelDB::Instance().Save2TowerArtiTable(artifactPlace(towerId, part));
    return place && place->Value > 0 ? ExcelDB::Instance().SaveArtiTable(place->Value) : nullptr;
}

bool canRise(const SaveArtiTable& artifact) {
    const int quality = std::clamp(artifact.Quality, 2, 5);
    if (artifact.SLevel >= Config::ArtifactUpgrade[static_cast<std::size_t>(quality - 2)]) return false;
    const ArtifactUpgradeTable* const next =
        ExcelDB::Instance().ArtifactUpgradeTable(artifact.Quality, artifact.SLevel + 1);
    return next && ItemMng::ItemCount(items::gold) >= next->Upgrade &&
           ItemMng::ItemCount(items::artifactPolish) >= next->Upgrade;
}
}  // namespace

int TowerMng::FindArtiInTower(int towerId, int part) {
    if (towerId >= 0) {
        for (int place = std::max(part, 1); place <= (part > 0 ? part : artifactParts); ++place) {
            if (const SaveArtiTable* const artifact = artifactIn(towerId, place)) return artifact->Id;
        }
        return noArtifact;
    }
    if (part <= 0) return noArtifact;
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        if (const int found = FindArtiInTower(tower.Id, part); found != noArtifact) return found;
    }
    return noArtifact;
}

bool TowerMng::FindCanUpArtiInTower(int towerId) {
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        if (towerId >= 0 && tower.Id != towerId) continue;
        for (int part = 1; part <= artifactParts; ++part) {
            const SaveArtiTable* const artifact = artifactIn(tower.Id, part);
            if (artifact && canRise(*artifact)) return true;
        }
    }
    return false;
}
