#include "game/ui/artifacts/levelRows.h"

#include <cmath>

#include "engine/base/OrderedMap.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/AssetMng.h"
#include "game/core/LocalLanguage.h"
#include "game/core/names/icons.h"
#include "game/core/names/tips.h"
#include "game/growth/ArtiManager.h"
#include "game/growth/artifactEntries.h"
#include "game/ui/artifacts/artifactWords.h"

namespace {
struct Change {
    float now = 0.0f, then = 0.0f;
};

void addTo(OrderedMap<int, Change>& changes, const SaveArtiTable& artifact, float Change::* when) {
    std::vector<ArtifactEntry> all = furtherEntries(artifact.SubEntry);
    all.insert(all.begin(), mainEntry(artifact));
    for (const ArtifactEntry& one : all) changes[one.entry].*when += one.value;
}

int suitOf(const SaveArtiTable& artifact) {
    const ArtifactTable* const kind = ExcelDB::Instance().ArtifactTable(artifact.ArtiId);
    return kind ? kind->Type : 0;
}

// Two of a suit do something, and so do four.
void tellSuit(std::vector<AttrRow::Facts>& rows, int suit, int now, int then) {
    if (now / 2 == then / 2) return;
    rows.push_back({pictureOfSuit(suit), nameOfSuit(suit), std::to_string(now), std::to_string(then), "",
                    false, then < now});
}
}  // namespace

std::vector<AttrRow::Facts> levelRows(const SaveArtiTable& artifact, int before, int after) {
    const ArtifactTable* const kind = ExcelDB::Instance().ArtifactTable(artifact.ArtiId);
    const ArtifactEntry main = mainEntry(artifact, before);
    const ArtifactEntryTable* const entry = ExcelDB::Instance().ArtifactEntryTable(main.entry);
    if (!kind || !entry) return {};
    const auto textOf = [](int level) {
        return level < 0 ? std::string() : LocalLanguage::GetTipsFormat(tips::level, level);
    };
    return {{AssetMng::LoadIcon(kind->Icon, icons::artifact), std::string(kind->Name), textOf(before),
             textOf(after), ""},
            {AssetMng::LoadEntryIcon(entry->Icon), nameOf(main), amountOf(main),
             after < 0 ? "" : amountOf(mainEntry(artifact, after)), ""}};
}

std::vector<AttrRow::Facts> changeRows(const SaveArtiTable& fitted, const SaveArtiTable& other, int tower) {
    OrderedMap<int, Change> changes;
    addTo(changes, other, &Change::then);
    addTo(changes, fitted, &Change::now);
    std::vector<AttrRow::Facts> rows;
    for (const auto& [entry, change] : changes) {
        const ArtifactEntryTable* const row = ExcelDB::Instance().ArtifactEntryTable(entry);
        rows.push_back({row ? AssetMng::LoadEntryIcon(row->Icon) : nullptr, nameOf({.entry = entry}),
                        amountOf({.entry = entry, .value = change.now}),
                        amountOf({.entry = entry, .value = change.then}), "", false,
                        std::abs(change.then) < std::abs(change.now)});
    }
    const int lost = suitOf(fitted), gained = suitOf(other);
    if (lost == gained) return rows;
    const int ofLost = ArtiManager::GetMatchTimesBySuit(tower, lost);
    const int ofGained = ArtiManager::GetMatchTimesBySuit(tower, gained);
    tellSuit(rows, gained, ofGained, ofGained + 1);
    tellSuit(rows, lost, ofLost, ofLost - 1);
    return rows;
}
