/*
 * Turns table rows and numbers of artifacts into the words, amounts and pictures that panels show.
 * Lookups that find no row give an empty text or no picture instead of failing, and the longer
 * texts are put together from those pieces. Nothing is kept between calls.
 */
#include "game/ui/artifacts/artifactWords.h"

#include <cmath>
#include <vector>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/artifactTables.h"
#include "game/configdb/itemTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/icons.h"
#include "game/core/names/items.h"
#include "game/core/names/materials/jewels.h"
#include "game/core/names/tips/artifacts.h"
#include "game/core/names/tips/phrases.h"
#include "game/growth/artifactEntries.h"
#include "game/growth/artifactFlags.h"

namespace {
bool isShare(const ArtifactEntryTable* row) {
    constexpr int shares = 1;
    return row && row->Type == shares;
}

// Nothing gained gives an empty text, by which tellOf() knows what to leave out.
std::string countText(int item, int count) {
    return count > 0 ? nameOfItem(item) + " " + Util::FormatNum(count) : "";
}
}  // namespace

std::string nameOf(const ArtifactEntry& entry) {
    const ArtifactEntryTable* const row = ExcelDB::Instance().ArtifactEntryTable(entry.entry);
    return row ? std::string(row->Name) : "";
}

std::string nameInList(int entry) {
    return nameOf({.entry = entry}) + (isShare(ExcelDB::Instance().ArtifactEntryTable(entry)) ? " (%)" : "");
}

// A share of 0.12345 becomes 12.345, is rounded to one place as it lies between 10 and 100, and
// reads as +12.3 with the percent sign. Points skip the factor of 100.
std::string amountOf(const ArtifactEntry& entry) {
    const bool inPercent = isShare(ExcelDB::Instance().ArtifactEntryTable(entry.entry));
    const float whole = entry.value * (inPercent ? 100.0f : 1.0f), size = std::abs(whole);
    const float parts = size < 10.0f ? 100.0f : size < 100.0f ? 10.0f : 1.0f;  // nobody reads more of them
    const float value = std::round(whole * parts) / parts;
    // The sign comes from the rounded value, so an amount that rounds to zero gets no plus;
    // negative ones bring their own minus.
    const std::string amount = (value > 0.0f ? "+" : "") + localNumbers::text(value);
    return inPercent ? localNumbers::percent(amount) : amount;
}

std::string nameOfItem(int item) {
    const ItemTable* const row = ExcelDB::Instance().ItemTable(item);
    return row ? std::string(row->Name) : "";
}

void tellOf(const ArtiManager::Refund& gained) {
    const std::string polish = countText(items::artifactPolish, gained.polish),
                      gold = countText(items::gold, gained.gold);
    // With one of them empty, joining them gives the other alone; with both empty, no toast
    // appears.
    const std::string things = polish.empty() || gold.empty()
                                   ? polish + gold
                                   : LocalLanguage::GetTipsFormat(tips::together, polish, gold);
    if (!things.empty()) Util::ShowTip(LocalLanguage::GetTipsFormat(tips::brokenUp, things));
}

std::string nameOfSuit(int suit) {
    const ArtiSuitTable* const row = ExcelDB::Instance().ArtiSuitTable(suit);
    return row ? std::string(row->Name) : "";
}

const Picture* pictureOfSuit(int suit) {
    // Suit 3 takes row 9, so the table has to keep three artifacts to a suit, in the order of the
    // suits.
    const ArtifactTable* const thing = ExcelDB::Instance().ArtifactTable(suit * 3);
    return thing ? AssetMng::LoadIcon(thing->Icon, icons::artifact) : nullptr;
}

std::string wordsOfSuits(unsigned set) {
    constexpr std::size_t mostNames = 2;
    std::vector<std::string> names;
    for (int suit = 1; suit <= SuitEum::suits && set != SuitEum::None; ++suit) {
        if (SuitEum::IsHasSuitType(set, suit)) names.push_back(nameOfSuit(suit));
    }
    if (names.empty()) return LocalLanguage::GetTips(tips::anyEntry);
    if (names.size() == 1) return names[0];
    // The first name is written out in any case: four suits give it and "3 more", while two give
    // both names.
    const int others = static_cast<int>(names.size()) - 1;
    return LocalLanguage::GetTipsFormat(
        tips::together, names[0],
        names.size() <= mostNames ? names[1] : LocalLanguage::GetTipsFormat(tips::moreSuits, others));
}
