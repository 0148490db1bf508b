/*
 * Builds the rows that compare an artifact with another level of itself, or with the one a tower
 * wears now. levelRows() reads both levels from the same artifact; changeRows() works out the
 * tower's figures twice, with the old and with the new piece, and keeps what differs. Suits are
 * compared last, by how many pieces of each the tower wears.
 */
#include "game/ui/artifacts/levelRows.h"

#include "game/battle/towers/TowerMng.h"
#include "game/battle/towers/artifactChoice.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/artifactTables.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/AssetMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/icons.h"
#include "game/core/names/tips/counts.h"
#include "game/growth/ArtiManager.h"
#include "game/growth/artifactEffects.h"
#include "game/growth/artifactEntries.h"
#include "game/ui/artifacts/artifactWords.h"
#include "game/ui/towers/TowerValueView.h"

namespace {
int suitOf(const SaveArtiTable& artifact) {
    const ArtifactTable* const kind = ExcelDB::Instance().ArtifactTable(artifact.ArtiId);
    return kind ? kind->Type : 0;
}

// Two of a suit do something, and so do four.
void tellSuit(std::vector<AttrRow::Facts>& rows, int suit, int now, int then) {
    // Halves in whole numbers count the steps reached: from 3 to 4 is 1 to 2 and gives a row, from
    // 2 to 3 stays at 1 and gives none.
    if (now / 2 == then / 2) return;
    rows.push_back({pictureOfSuit(suit), nameOfSuit(suit), std::to_string(now), std::to_string(then), "",
                    false, then < now});
}
}  // namespace

std::vector<AttrRow::Facts> levelRows(const SaveArtiTable& artifact, int before, int after) {
    const ArtifactTable* const kind = ExcelDB::Instance().ArtifactTable(artifact.ArtiId);
    const ArtifactEntry main = GetArtiAttr(artifact, before);
    const ArtifactEntryTable* const entry = ExcelDB::Instance().ArtifactEntryTable(main.entry);
    if (!kind || !entry) return {};
    return {{AssetMng::LoadIcon(kind->Icon, icons::artifact), LocalLanguage::GetTips(tips::levelAlone),
             std::to_string(before), after < 0 ? "" : std::to_string(after), ""},
            {AssetMng::LoadEntryIcon(entry->Icon), nameOf(main), amountOf(main),
             after < 0 ? "" : amountOf(GetArtiAttr(artifact, after)), ""}};
}

std::vector<AttrRow::Facts> changeRows(const SaveArtiTable& artifact, int tower, int part) {
    std::vector<AttrRow::Facts> rows;
    const TowerInfoTable* const info = ExcelDB::Instance().TowerInfoTable(tower);
    const SaveArtiTable* const fitted = artifactIn(tower, part);
    // An empty part has nothing to compare with, so it gives no rows.
    if (!info || !fitted) return rows;
    // A gain of 0 gets no row; below 0 the number has its own minus.
    if (const int gain = artifactChoice::gainOf(artifact, tower, part))
        rows.push_back({AssetMng::LoadIcon(TowerMng::GetTowerLookIcon(tower), icons::smallTower),
                        std::string(info->Name), "",
                        localNumbers::percent((gain > 0 ? "+" : "") + localNumbers::text(gain)), "", false,
                        gain < 0});
    const auto now = factsOf(artifactChoice::figuresWith(tower, part, fitted));
    const auto then = factsOf(artifactChoice::figuresWith(tower, part, &artifact));
    for (std::size_t i = 0; i < now.size(); ++i) {
        // Both lists come from the same function and are matched by place. A difference too small
        // to show in the text gives no row.
        if (now[i].value == then[i].value) continue;
        const ArtifactEntryTable* const row = ExcelDB::Instance().ArtifactEntryTable(now[i].entry);
        // The values are texts, so merit tells which one is worse.
        rows.push_back({row ? AssetMng::LoadEntryIcon(row->Icon) : nullptr, nameOf({.entry = now[i].entry}),
                        now[i].value, then[i].value, "", false, then[i].merit < now[i].merit});
    }
    const int lost = suitOf(*fitted), gained = suitOf(artifact);
    if (lost == gained) return rows;
    const int ofLost = ArtiManager::GetMatchTimesBySuit(tower, lost);
    const int ofGained = ArtiManager::GetMatchTimesBySuit(tower, gained);
    // The tower still wears the old piece, so the counts are moved by one here: 1 and 2 become 2
    // and 1, and both suits get a row.
    tellSuit(rows, gained, ofGained, ofGained + 1);
    tellSuit(rows, lost, ofLost, ofLost - 1);
    return rows;
}
