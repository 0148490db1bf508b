/*
 * Works out, reads, writes and draws the entries of artifacts. The value of the first entry is
 * calculated from the tables at each call, while further ones carry their drawn value in the
 * save's text, which furtherEntries reads and textOf writes. New ones get an entry by weight, then
 * a quality near the artifact's, then a value. Drawing and withinLimits both rest on largestDraw,
 * so a change to the range of draws also concerns the limit.
 */
#include "game/growth/artifactEntries.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/base/Log.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/artifactTables.h"
#include "game/configdb/saveTables.h"
#include "game/player/ItemMng.h"

ArtifactEntry GetArtiAttr(const SaveArtiTable& artifact, int level) {
    ExcelDB& db = ExcelDB::Instance();
    const ArtifactEntryTable* const entry = db.ArtifactEntryTable(artifact.Entry);
    // Qualities below 2 use the rows of 2, but the result keeps the artifact's own. If a row is
    // missing, the value is 0.
    const ArtifactUpgradeTable* const row =
        db.ArtifactUpgradeTable(std::max(artifact.Quality, 2), level < 0 ? artifact.SLevel : level);
    return {artifact.Entry, artifact.Quality, entry && row ? entry->Value * row->Value1 : 0.0f};
}

// Bags hold thousands of artifacts, and a filter reads them all: so nothing is allocated but the list.
std::vector<ArtifactEntry> furtherEntries(std::string_view text) {
    std::vector<ArtifactEntry> entries;
    entries.reserve(mostFurtherEntries);
    forEachPart(text, ',', [&entries](std::string_view part) {
        ArtifactEntry entry;
        const char* const end = part.data() + part.size();
        const auto first = std::from_chars(part.data(), end, entry.entry);
        // A number that reaches the end has no separator after it, and the + 1 below would step
        // past the text. Such a part is dropped, and the next is still read.
        if (first.ptr == end) return;
        const auto second = std::from_chars(first.ptr + 1, end, entry.quality);
        if (second.ptr == end) return;
        const auto third = std::from_chars(second.ptr + 1, end, entry.value);
        if (third.ec == std::errc() && entries.size() < mostFurtherEntries) entries.push_back(entry);
    });
    return entries;
}

std::string textOf(const std::vector<ArtifactEntry>& entries) {
    std::string text;
    for (const ArtifactEntry& entry : entries) {
        if (!text.empty()) text += ',';
        text += std::to_string(entry.entry) + '|' + std::to_string(entry.quality) + '|';
        // Hundredths only: 0.126 is saved as 0.13, so reading back may differ by up to 0.005.
        text += numberText(std::round(entry.value * 100.0f) / 100.0f);
    }
    return text;
}

// ---- by chance ----

namespace {
// That a further one begins with; it grows by as much, or less, at some levels.
float largestDraw(int entry, int quality) {
    const ArtifactEntryTable* const row = ExcelDB::Instance().ArtifactEntryTable(entry);
    const ArtifactUpgradeTable* const factor = ExcelDB::Instance().ArtifactUpgradeTable(quality, 0);
    return row && factor ? row->Value * factor->SecondBase : 0.0f;
}

}  // namespace

int GetRanId(bool isMain) {
    constexpr int attack = 7, health = 8;  // each has an artifact of its own
    const auto weightOf = [isMain](const ArtifactEntryTable& row) {
        return isMain && (row.Id == attack || row.Id == health) ? 0.0f : row.Attack;
    };
    float left = 0.0f;
    for (const ArtifactEntryTable& row : ExcelDB::Instance().ArtifactEntryTable()) left += weightOf(row);
    // The total becomes a random point, and the row whose weight takes it below 0 wins. With
    // weights 2, 3 and 5 and a chance of 0.4 the point is 4, then 2, then -1: the second row. A
    // weight of 0 can't win.
    left *= ItemMng::chance.unit();
    for (const ArtifactEntryTable& row : ExcelDB::Instance().ArtifactEntryTable()) {
        left -= weightOf(row);
        if (left < 0.0f) return row.Id;
    }
    // Reached when no weight took the point below 0, as with an empty table; entry 1 stands in.
    if (!isMain) Log::errorOnce("没有随机到，随机数为：" + numberText(left));
    return 1;
}

ArtifactEntry drawFurtherEntry(int artifactQuality) {
    const int entry = GetRanId(false);
    // Below 3 the lower bound would fall under 1, the lowest quality.
    const int quality =
        artifactQuality < 3 ? 1 : ItemMng::chance.between(artifactQuality - 2, artifactQuality + 1);
    return {entry, quality, drawValue(entry, quality)};
}

float drawValue(int entry, int quality) {
    const float tenths = static_cast<float>(ItemMng::chance.between(8, 11));
    return largestDraw(entry, quality) * tenths / 10.0f;
}

ArtifactEntry withinLimits(ArtifactEntry further) {
    constexpr float mostDraws = 6.0f, rounding = 0.005f;  // one at first, and one at each third level of 15
    // The size without its sign keeps the bounds in order for clamp even if a table value is
    // negative. Each draw may have been rounded, so a largest draw of 0.1 allows 6 * 0.105 = 0.63.
    const float most = mostDraws * (std::abs(largestDraw(further.entry, further.quality)) + rounding);
    further.value = std::clamp(further.value, -most, most);
    return further;
}
