#include "game/growth/artifactEffects.h"

#include <algorithm>
#include <map>

#include "engine/base/lists.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/attributes.h"

namespace {
// Artifacts number what they give by the rows of ArtifactEntryTable.
void addEntry(AttributeSet& to, int entry, float value) {
    constexpr int attributeOf[] = {0,
                                   attributes::attackRate,
                                   attributes::healthRate,
                                   attributes::reach,
                                   attributes::attackSpeedRate,
                                   attributes::greatHits,
                                   attributes::greatDamage,
                                   attributes::attack,
                                   attributes::health,
                                   attributes::armour,
                                   attributes::repairSeconds};
    if (entry > 0 && entry < static_cast<int>(std::size(attributeOf))) to.add(attributeOf[entry], value);
}

void addMainEntry(AttributeSet& to, const SaveArtiTable& artifact) {
    ExcelDB& db = ExcelDB::Instance();
    const ArtifactEntryTable* const entry = db.ArtifactEntryTable(artifact.Entry);
    const ArtifactUpgradeTable* const level =
        db.ArtifactUpgradeTable(std::max(artifact.Quality, 2), artifact.SLevel);
    if (entry && level) addEntry(to, entry->Id, entry->Value * level->Value1);
}

// "entry|quality|value,..."
void addFurtherEntries(AttributeSet& to, const SaveArtiTable& artifact) {
    constexpr std::size_t most = 3;
    const std::vector<std::vector<double>> entries = numberRows(artifact.SubEntry, 3);
    for (std::size_t i = 0; i < std::min(entries.size(), most); ++i) {
        addEntry(to, static_cast<int>(entries[i][0]), static_cast<float>(entries[i][2]));
    }
}

void addSuit(AttributeSet& to, const ArtifactTable& row, int count) {
    if (count < 2) return;
    for (const std::vector<double>& entry : numberRows(row.Artt2Value, 2)) {
        addEntry(to, static_cast<int>(entry[0]), static_cast<float>(entry[1]));
    }
    if (count < 4) return;
    to.set(attributes::suit, static_cast<float>(row.Type));
    to.set(attributes::suitValue1, row.Artt4Value1);
    to.set(attributes::suitValue2, row.Artt4Value2);
}
}  // namespace

AttributeSet artifactEffects(const PlayerSave& save, int towerType) {
    struct Fitted {
        const SaveArtiTable* artifact;
        const ArtifactTable* row;
    };
    std::vector<Fitted> all;
    std::map<int, int> suits;
    for (int part = 1; part <= artifactParts; ++part) {
        const Save2TowerArtiTable* const place =
            save.save2TowerArtiTable.find(artifactPlace(towerType, part));
        const SaveArtiTable* const artifact =
            place && place->Value > 0 ? save.saveArtiTable.find(place->Value) : nullptr;
        const ArtifactTable* const row =
            artifact ? ExcelDB::Instance().ArtifactTable(artifact->ArtiId) : nullptr;
        if (!row) continue;
        all.push_back({artifact, row});
        ++suits[row->Type];
    }
    AttributeSet effects;
    for (const auto& [artifact, row] : all) {
        addMainEntry(effects, *artifact);
        if (artifact->SubEntry.empty()) continue;  // plain ones count for a suit, but do not bring it
        addFurtherEntries(effects, *artifact);
        addSuit(effects, *row, std::exchange(suits[row->Type], 0));
    }
    return effects;
}
