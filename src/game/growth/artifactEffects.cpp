/*
 * Finds the artifacts fitted to a tower and adds up what they give it. artifactsOf looks up each
 * part in a save, and its result goes into RefreshArtiAttrValue, which first counts the suits and
 * then adds entries and suit bonuses. Nothing is kept between the calls, so a change in the save
 * shows only in a new sum.
 */
#include "game/growth/artifactEffects.h"

#include <algorithm>
#include <map>

#include "engine/base/lists.h"
#include "game/configdb/PlayerSave.h"
#include "game/configdb/artifactTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/hits.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/attributes/towers.h"
#include "game/growth/artifactEntries.h"

namespace {
// Artifacts number what they give by the rows of ArtifactEntryTable.
void addEntry(AttributeSet& to, const ArtifactEntry& given) {
    // The position is the entry's number, so the order must follow the table: entry 7 is attack.
    // Position 0 only fills the gap.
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
    // Numbers can come from a save's text; one outside the list is ignored instead of reading past
    // its end.
    if (given.entry > 0 && given.entry < static_cast<int>(std::size(attributeOf)))
        to.add(attributeOf[given.entry], given.value);
}

void addSuit(AttributeSet& to, const ArtifactTable& row, int count) {
    if (count < 2) return;
    for (const std::vector<double>& entry : numberRows(row.Artt2Value, 2)) {
        addEntry(to, {.entry = static_cast<int>(entry[0]), .value = static_cast<float>(entry[1])});
    }
    if (count < 4) return;
    // The table writes shares, but great hits count in percent.
    constexpr int sharpEyes = 3, slapstick = 5;
    // For these two a share of 0.15 becomes 15.
    const float unit = row.Type == sharpEyes || row.Type == slapstick ? 100.0f : 1.0f;
    // Set, not added: a tower has four parts, so no more than one suit can get this far. The first
    // value names the suit and is no amount.
    to.set(attributes::suit, static_cast<float>(row.Type));
    to.set(attributes::suitValue1, row.Artt4Value1 * unit);
    to.set(attributes::suitValue2, row.Artt4Value2 * unit);
}
}  // namespace

const SaveArtiTable* artifactIn(int towerType, int part, const PlayerSave& save) {
    // Tower type 12, part 3 is noted under 123. A value of 0 means a free part.
    const Save2TowerArtiTable* const place = save.save2TowerArtiTable.find(artifactPlace(towerType, part));
    return place && place->Value > 0 ? save.saveArtiTable.find(place->Value) : nullptr;
}

FittedArtifacts artifactsOf(const PlayerSave& save, int towerType) {
    FittedArtifacts fitted{};
    for (int part = 1; part <= artifactParts; ++part) fitted[part - 1] = artifactIn(towerType, part, save);
    return fitted;
}

AttributeSet RefreshArtiAttrValue(const FittedArtifacts& fitted) {
    struct Fitted {
        const SaveArtiTable* artifact;
        const ArtifactTable* row;
    };
    std::vector<Fitted> all;
    // Counted in a pass of its own, because a bonus depends on the final number of pieces.
    std::map<int, int> suits;
    for (const SaveArtiTable* const artifact : fitted) {
        const ArtifactTable* const row =
            artifact ? ExcelDB::Instance().ArtifactTable(artifact->ArtiId) : nullptr;
        if (!row) continue;
        all.push_back({artifact, row});
        ++suits[row->Type];
    }
    AttributeSet effects;
    for (const auto& [artifact, row] : all) {
        addEntry(effects, GetArtiAttr(*artifact));
        if (artifact->SubEntry.empty()) continue;  // plain ones count for a suit, but do not bring it
        // These values were stored as text, so they are limited; the first entry is worked out
        // from the tables and needs no limit.
        for (const ArtifactEntry& entry : furtherEntries(artifact->SubEntry))
            addEntry(effects, withinLimits(entry));
        // The exchange leaves 0, so each suit is added once, by its first artifact with further
        // entries. Of four pieces that one passes 4, the later ones 0, which addSuit ignores.
        addSuit(effects, *row, std::exchange(suits[row->Type], 0));
    }
    return effects;
}
