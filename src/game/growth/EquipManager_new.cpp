/*
 * Draws new pieces of equipment and puts them into the save. A kind comes from EquipTable, by
 * weight for parcels and evenly for boxes; CreateEquip then gives it an id, but nobody owns it
 * until AddEquip inserts it. Rewards and equipment boxes take the same path through two callbacks
 * that are handed to ItemMng. AddEquip leaves the slots alone, so whoever adds pieces here calls
 * fillEmptySlots once after the last one.
 */
#include <algorithm>
#include <ranges>
#include <span>

#include "engine/base/Log.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/names/boxes.h"
#include "game/core/names/rewards.h"
#include "game/core/names/settings/bags.h"
#include "game/core/names/stats/growth.h"
#include "game/growth/EquipManager.h"
#include "game/growth/UniqueID.h"
#include "game/player/ItemMng.h"
#include "game/player/StatMng.h"
#include "game/player/rewards.h"

namespace {
// Kind 12 of quality 3 gives "12|3". The sequence id is not in it, so this shows a piece but can't
// find it again.
std::string entryOf(const SaveEquipTable& piece) {
    return std::to_string(piece.EquipId) + "|" + std::to_string(piece.Quality);
}

std::vector<std::string> grant(const rewards::Entry& entry, int source) {
    const int wanted = entry.number(0);
    const int kind = wanted > 0 ? wanted : EquipManager::GetRandomEquipId(false);
    // Looked up before anything is created, so that an unknown kind never reaches the save.
    if (!ExcelDB::Instance().EquipTable(kind)) {
        Log::errorOnce("There is no equipment " + std::to_string(kind));
        return {};
    }
    const SaveEquipTable piece = EquipManager::CreateEquip(kind, entry.number(1, 1));
    EquipManager::AddEquip(piece, source);
    EquipManager::fillEmptySlots();
    return {"2|" + entryOf(piece)};
}

std::vector<std::string> open(const ItemMng::Box& box) {
    std::vector<std::string> entries;
    for (const SaveEquipTable& piece : EquipManager::GetRandomEquipByQua(
             box.count, box.quality, box.id == items::weaponBox, box.id == items::specialEquipBox)) {
        entries.push_back("2|" + entryOf(piece));
        // Without isGranted the entries only show what was drawn: nothing is inserted and no slot
        // is filled.
        if (box.isGranted) EquipManager::AddEquip(piece, box.source);
    }
    if (box.isGranted) EquipManager::fillEmptySlots();
    return entries;
}

// ---- parcels: how much of them has which quality, best first ----
struct Tier {
    int quality;
    float share;
};
// Used in two ways: as the MinQuality from which a kind is special, and as the one quality at
// which a velvet parcel may hold such a kind.
constexpr int firstSpecial = 4;  // where special things begin
constexpr Tier brown[]{{2, 1.0f / 3.0f}, {1, 2.0f / 3.0f}};
constexpr Tier gold[]{{4, 0.01f}, {3, 0.1f}, {2, 0.89f}};
constexpr Tier velvet[]{{4, 0.012f}, {3, 0.1f}, {2, 0.888f}};

std::span<const Tier> tiersOf(bool isNormal, bool hasQuality5) {
    if (isNormal) return brown;
    return hasQuality5 ? velvet : gold;
}

// Goes from the commonest tier to the rarest and takes off each share that was passed. With gold,
// 0.95 is not below 0.89, and the remaining 0.06 is below 0.1, so the quality is 3; 0.995 leaves
// 0.105, then 0.005, and gives 4. The last return catches a remainder left by float rounding.
int drawQualityOf(std::span<const Tier> tiers) {
    float drawn = ItemMng::chance.share();
    for (const Tier& tier : tiers | std::views::reverse) {
        if (drawn < tier.share) return tier.quality;
        drawn -= tier.share;
    }
    return tiers.front().quality;
}

// A weight of 0 means never drawn. Negative ones count as 0, or else they would spoil the sum that
// GetRandomEquipId draws from.
int weightOf(const EquipTable& kind, bool withSpecial) {
    return withSpecial || !EquipManager::isSpecial(kind) ? std::max(kind.Weight, 0) : 0;
}

int allWeights(bool withSpecial) {
    int sum = 0;
    for (const EquipTable& kind : ExcelDB::Instance().EquipTable()) sum += weightOf(kind, withSpecial);
    return sum;
}

// Runs while static objects are initialised; nothing else here refers to grant or open.
[[maybe_unused]] const bool isAnswered = [] {
    ItemMng::grantEquip = grant;
    ItemMng::openEquipBox = open;
    return true;
}();
}  // namespace

bool EquipManager::isSpecial(const EquipTable& kind) { return kind.MinQuality >= firstSpecial; }

SaveEquipTable EquipManager::CreateEquip(int equipId, int quality) {
    return {UniqueID(ExcelDB::Instance().SaveEquipTable(), settings::lastEquip), equipId, quality, 0};
}

void EquipManager::AddEquip(const SaveEquipTable& equip, int src) {
    const EquipQualityTable* const quality = ExcelDB::Instance().EquipQualityTable(equip.Quality);
    if (quality) StatMng::Record(stats::equipGained(quality->UpQuality), 1);
    ExcelDB::Instance().SaveEquipTable().Insert(equip);
    if (src > 0) ItemMng::logChange(src, rewards::Equip, entryOf(equip), 1);
}

std::vector<std::string> EquipManager::AddEquips(const std::vector<SaveEquipTable>& pieces, int src) {
    std::vector<std::string> entries;
    for (const SaveEquipTable& piece : pieces) {
        AddEquip(piece, src);
        entries.push_back("2|" + entryOf(piece));
    }
    fillEmptySlots();
    return entries;
}

int EquipManager::GetRandomEquipId(bool withSpecial) {
    // Sum and loop must use the same withSpecial, or the draw would miss rows or run past the end.
    // With weights 3, 0 and 5, a draw of 0 to 2 takes the first kind and 3 to 7 the third.
    int drawn = ItemMng::chance.below(allWeights(withSpecial));
    for (const EquipTable& kind : ExcelDB::Instance().EquipTable()) {
        if (drawn < weightOf(kind, withSpecial)) return kind.Id;
        drawn -= weightOf(kind, withSpecial);
    }
    return 0;
}

std::vector<SaveEquipTable> EquipManager::GetRandomEquip(int count, bool isNormal, bool hasQuality5) {
    const std::span<const Tier> tiers = tiersOf(isNormal, hasQuality5);
    std::vector<SaveEquipTable> pieces;
    for (int i = 0; i < count; ++i) {
        const int quality = drawQualityOf(tiers);
        // A gold parcel can reach quality 4 too, but then holds an ordinary kind.
        const int kind = GetRandomEquipId(hasQuality5 && quality == firstSpecial);
        if (kind > 0) pieces.push_back(CreateEquip(kind, quality));
    }
    return pieces;
}

std::vector<EquipManager::Chance> EquipManager::chancesOf(bool isNormal, bool hasQuality5) {
    std::vector<Chance> chances;
    for (const Tier& tier : tiersOf(isNormal, hasQuality5)) {
        // The same condition as in GetRandomEquip; they must change together, or the player is
        // shown wrong odds. If ordinary kinds have 90 of 100 weights, the 1.2 percent of velvet
        // split into 0.12 special and 1.08 ordinary.
        const bool maySpecial = hasQuality5 && tier.quality == firstSpecial;
        const float ordinary =
            maySpecial ? static_cast<float>(allWeights(false)) / static_cast<float>(allWeights(true)) : 1.0f;
        if (ordinary < 1.0f) chances.push_back({tier.quality, 100.0f * tier.share * (1.0f - ordinary), true});
        chances.push_back({tier.quality, 100.0f * tier.share * ordinary});
    }
    return chances;
}

std::vector<SaveEquipTable> EquipManager::GetRandomEquipByQua(int count, int quality, bool isWeapon,
                                                              bool isSpec) {
    std::vector<int> kinds;
    for (const EquipTable& kind : ExcelDB::Instance().EquipTable()) {
        // Weight only decides here whether a kind takes part; those that do are equally likely.
        if (kind.Weight <= 0 || isSpecial(kind) != isSpec) continue;
        const bool isOne = kind.Type == weaponSlot;
        if (isOne == isWeapon || (isOne && !isSpec)) kinds.push_back(kind.Id);  // plain things may be weapons
    }
    std::vector<SaveEquipTable> pieces;
    for (int i = 0; i < count && !kinds.empty(); ++i)
        pieces.push_back(CreateEquip(kinds[ItemMng::chance.below(static_cast<int>(kinds.size()))], quality));
    return pieces;
}
