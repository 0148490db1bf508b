/*
 * Draws new gems, puts them into the player's bag and offers a gem another entry for a price.
 * CreateGem only builds a gem, and it belongs to the player once AddGem has inserted it. Rewards
 * and boxes come in through two hooks that are handed to ItemMng. A reroll takes two steps:
 * GetGemNewEntryBySeq takes the price and stores the new entry in settings, and ReplaceEntry
 * writes it into the gem if it is wanted.
 */
#include <algorithm>
#include <numeric>

#include "engine/base/Log.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/gemTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/Util.h"
#include "game/core/names/events/gear.h"
#include "game/core/names/materials/jewels.h"
#include "game/core/names/rewards.h"
#include "game/core/names/settings/bags.h"
#include "game/core/names/sources/growth.h"
#include "game/core/names/stats/growth.h"
#include "game/core/names/tips/gems.h"
#include "game/growth/GemMng.h"
#include "game/growth/UniqueID.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/rewards.h"

namespace {
// Of the qualities from 0 on, in thousandths.
constexpr int qualityWeights[] = {530, 325, 125, 18, 2};
constexpr int allWeights = std::accumulate(std::begin(qualityWeights), std::end(qualityWeights), 0);

// The same order in which grantGem reads its numbers.
std::string gemFields(const SaveGemTable& gem) {
    return std::to_string(gem.Part) + "|" + std::to_string(gem.Quality) + "|" + std::to_string(gem.Entry);
}

std::vector<std::string> gemEntries(const std::vector<SaveGemTable>& gems) {
    std::vector<std::string> entries;
    for (const SaveGemTable& gem : gems) entries.push_back("4|" + gemFields(gem));
    return entries;
}

// Takes one weight after another off the draw until the rest is smaller than the next. A draw of
// 860 leaves 330 after 530 and 5 after 325, which is below 125: quality 2.
int drawQuality() {
    int drawn = ItemMng::chance.below(allWeights);
    int quality = 0;
    while (drawn >= qualityWeights[quality]) drawn -= qualityWeights[quality++];
    return quality;
}

// Gives -1 when no entry takes the draw, as with an empty map; GetRandomGem then makes no gem.
int drawEntry(const OrderedMap<int, int>& weights) {
    int sum = 0;
    for (const auto& [entry, weight] : weights) sum += weight;
    int drawn = ItemMng::chance.below(sum);
    for (const auto& [entry, weight] : weights) {
        if (drawn < weight) return entry;
        drawn -= weight;
    }
    return -1;
}

std::vector<std::string> grantGem(const rewards::Entry& entry, int source) {
    const int part = entry.number(0), quality = entry.number(1), effect = entry.number(2);
    // Slot 0 is allowed and stands for a slot drawn at random. A negative quality is refused here,
    // though GetRandomGem would draw one for it.
    if (part < 0 || part > GemMng::slots || quality < 0 || quality > GemMng::bestQuality) {
        Log::errorOnce("There is no gem of quality " + std::to_string(quality) + " for slot " +
                       std::to_string(part));
        return {};
    }
    // A fixed entry needs both a real slot and a row in the table; otherwise the entry is drawn,
    // and the given one is ignored.
    if (!GemMng::isSlot(part) || !ExcelDB::Instance().GemTable(effect))
        return GemMng::AddGems(GemMng::GetRandomGem(1, part, quality), source);
    return GemMng::AddGems({GemMng::CreateGem(part, quality, effect)}, source);
}

std::vector<std::string> openGemBox(const ItemMng::Box& box) {
    // Boxes count qualities from 1, so a box of quality 1 gives quality 0, and one of quality 0
    // passes -1, which lets each gem draw its own.
    const std::vector<SaveGemTable> gems = GemMng::GetRandomGem(box.count, 0, box.quality - 1);
    // When the box is not granted, the gems are only told as reward entries and do not enter the
    // bag.
    return box.isGranted ? GemMng::AddGems(gems, box.source) : gemEntries(gems);
}

// The variable is there for its initialiser, which sets the hooks while statics are set up.
[[maybe_unused]] const bool grantsGems = [] {
    ItemMng::grantGem = grantGem;
    ItemMng::openGemBox = openGemBox;
    return true;
}();
}  // namespace

SaveGemTable GemMng::CreateGem(int partid, int quality, int entry) {
    return {UniqueID(ExcelDB::Instance().SaveGemTable(), settings::lastGem), entry, quality, partid, 0};
}

void GemMng::AddGem(const SaveGemTable& gem, int src) {
    StatMng::Record(stats::gemsGained(gem.Quality), 1);
    ExcelDB::Instance().SaveGemTable().Insert(gem);
    // Without a source the gem is counted and inserted all the same, but not logged.
    if (src > 0) ItemMng::logChange(src, rewards::Gem, gemFields(gem), 1);
}

std::vector<std::string> GemMng::AddGems(const std::vector<SaveGemTable>& gems, int src) {
    for (const SaveGemTable& gem : gems) AddGem(gem, src);
    return gemEntries(gems);
}

void GemMng::ToggleLock(int seq) {
    SaveGemTable* const gem = ExcelDB::Instance().SaveGemTable(seq);
    if (!gem) return;
    // Turns 0 into 1 and 1 into 0.
    gem->LockSelf = 1 - gem->LockSelf;
    fire(events::gemLocked, seq);
}

OrderedMap<int, int> GemMng::GetAvailbleGemList(int part, int qua) {
    OrderedMap<int, int> weights;
    for (const GemTable& row : ExcelDB::Instance().GemTable()) {
        // An entry starts to appear at its StartGrade and stays possible for better qualities. One
        // without a weight can only be given by name, as grantGem does.
        if (row.StartGrade > qua || row.Weight <= 0) continue;
        forEachPart(row.Part, '|', [&](std::string_view slot) {
            if (parseInt(slot) == part) weights[row.Id] = row.Weight;
        });
    }
    return weights;
}

float GemMng::percentOf(int quality) {
    // Quality must be from 0 to 4, as it is used as an index unchecked. Quality 3 gives 1.8.
    return 100.0f * static_cast<float>(qualityWeights[quality]) / static_cast<float>(allWeights);
}

int GemMng::GetRandomGemEntry(int part, int qua) { return drawEntry(GetAvailbleGemList(part, qua)); }

// Part 0 draws a slot and a negative qua draws a quality, both anew for each gem. The result can
// be shorter than count, when nothing fits a slot and quality, so callers must not count on its
// size.
std::vector<SaveGemTable> GemMng::GetRandomGem(int count, int part, int qua) {
    std::vector<SaveGemTable> gems;
    for (int i = 0; i < count; ++i) {
        const int slot = part == 0 ? ItemMng::chance.between(1, slots + 1) : part;
        const int quality = qua < 0 ? drawQuality() : qua;
        const int entry = GetRandomGemEntry(slot, quality);
        if (entry > 0) gems.push_back(CreateGem(slot, quality, entry));
    }
    return gems;
}

// ---- another entry ----

int GemMng::rerollPrice(int quality) {
    constexpr int usual = 3;
    // Doubles with each quality above worstToReroll: 3, then 6, then 12.
    return quality <= worstToReroll ? usual : usual << (quality - worstToReroll);
}

bool GemMng::IsCanReplaceEntry(int seq, bool showtip) {
    const SaveGemTable* const gem = ExcelDB::Instance().SaveGemTable(seq);
    if (!gem) return false;
    // Only the first trouble is told, so a gem that is both worn and locked shows the tip for
    // worn.
    const int trouble = IsGemWeared(seq)               ? tips::gemWorn
                        : gem->Quality < worstToReroll ? tips::gemTooCommon
                        : gem->LockSelf != 0           ? tips::gemLocked
                                                       : 0;
    if (showtip && trouble > 0) Util::ShowTip(trouble);
    return trouble == 0;
}

int GemMng::GetGemNewEntryBySeq(int seq) {
    if (!IsCanReplaceEntry(seq, true)) return 0;
    const SaveGemTable& gem = *ExcelDB::Instance().SaveGemTable(seq);
    OrderedMap<int, int> others = GetAvailbleGemList(gem.Part, gem.Quality);
    // Without its present entry, so that nobody pays for the same one again.
    others.erase(gem.Entry);
    const int price = rerollPrice(gem.Quality);
    // Looks for another entry before it looks at the price, so a gem with no alternative costs
    // nothing.
    if (others.empty() || !ItemMng::CheckItem(items::gemReroll, price, true)) return 0;
    ItemMng::AddItem(items::gemReroll, -price, sources::gemReroll, true);
    // The offer is kept in settings until it is forgotten or overwritten. There is room for one,
    // so a reroll of another gem takes its place.
    SettingMng::Set(settings::gemWithIdea, seq);
    SettingMng::Set(settings::gemIdea, drawEntry(others));
    return paidEntry(seq);
}

// Gives 0 for a gem other than the one the offer was made for.
int GemMng::paidEntry(int seq) {
    return SettingMng::Get(settings::gemWithIdea) == seq ? SettingMng::Get(settings::gemIdea) : 0;
}

// The entry itself may stay behind, since paidEntry first compares the gem.
void GemMng::forgetPaidEntry() { SettingMng::Set(settings::gemWithIdea, 0); }

// Takes no price and leaves the stored offer alone. It does not refresh the player's attributes
// either; a gem that passed IsCanReplaceEntry is not worn.
void GemMng::ReplaceEntry(int seq, int entry) {
    SaveGemTable* const gem = ExcelDB::Instance().SaveGemTable(seq);
    if (!gem || entry <= 0) return;
    gem->Entry = entry;
    fire(events::gemRerolled, seq);
}
