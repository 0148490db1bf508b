/*
 * Makes better gems out of worse ones of the same slot, either from gems the player picked or from
 * what spareGems offers. Both ways draw the new gems with GetRandomGem, take the old ones away
 * with removeGem and end in giveMerged, which adds the results to the bag.
 */
#include <algorithm>
#include <array>
#include <set>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/saveTables.h"
#include "game/core/names/sources/growth.h"
#include "game/core/names/stats/growth.h"
#include "game/growth/GemMng.h"
#include "game/player/StatMng.h"

namespace {
// Counts the gems that come out at the end. Those that quick fusion makes and uses up again on the
// way are not among them.
std::vector<std::string> giveMerged(const std::vector<SaveGemTable>& merged) {
    if (!merged.empty()) StatMng::Record(stats::gemsMerged, static_cast<int>(merged.size()));
    return GemMng::AddGems(merged, sources::gemMerge);
}

// Merges all that can be merged of one slot, given by quality, from the worst to the best: what comes out of
// one step takes part in the next.
std::vector<SaveGemTable> mergeGemSlot(int slot,
                                       const std::array<std::vector<int>, GemMng::bestToMerge + 1>& gems) {
    std::vector<SaveGemTable> results;
    const auto keep = [&](int count, int quality) {
        for (const SaveGemTable& gem : GemMng::GetRandomGem(count, slot, quality)) results.push_back(gem);
    };
    int made = 0;
    for (int quality = 0; quality <= GemMng::bestToMerge; ++quality) {
        const int owned = static_cast<int>(gems[quality].size());
        // The player's own gems are used first, then those just made. With a mergeCount of 3, 7
        // gems of quality 0 and 2 of quality 1: six go and make 2; these and the 2 owned make 4,
        // so one merge takes both owned and one made. The other made one is kept, and one gem goes
        // on to quality 2.
        const int merges = (owned + made) / GemMng::mergeCount, used = merges * GemMng::mergeCount;
        for (int i = 0; i < std::min(owned, used); ++i) GemMng::removeGem(gems[quality][i]);
        // Gems made on the way are a mere number until here, so used ones never get an entry or an
        // id.
        keep(made - std::max(used - owned, 0), quality);
        made = merges;
    }
    keep(made, GemMng::bestQuality);
    return results;
}
}  // namespace

std::vector<std::string> GemMng::MergeGems(const std::vector<int>& gems) {
    const List partners = gems.empty() ? List() : GetGemList2(gems.front(), true, AsTheyCame);
    const bool areAlike = std::ranges::all_of(gems, [&](int seq) {
        return std::ranges::any_of(partners, [=](const SaveGemTable* gem) { return gem->Id == seq; });
    });
    // The set finds a gem that was picked twice. Past this check partners cannot be empty, so
    // front() may be read.
    if (!areAlike || gems.size() != mergeCount || std::set(gems.begin(), gems.end()).size() != mergeCount)
        return {};
    // Drawn before the old gems go, since partners points at them, and since they must stay if no
    // entry can be drawn.
    const std::vector<SaveGemTable> merged =
        GetRandomGem(1, partners.front()->Part, partners.front()->Quality + 1);
    if (!merged.empty()) std::ranges::for_each(gems, removeGem);
    return giveMerged(merged);
}

std::vector<std::string> GemMng::DoQuickFusion() {
    // Keeps ids instead of pointers, because the merging below deletes gems from the table.
    std::array<std::array<std::vector<int>, bestToMerge + 1>, slots + 1> free;
    for (const SaveGemTable* gem : spareGems()) {
        if (isSlot(gem->Part)) free[gem->Part][gem->Quality].push_back(gem->Id);
    }
    std::vector<SaveGemTable> merged;
    for (int slot = 1; slot <= slots; ++slot) {
        for (const SaveGemTable& gem : mergeGemSlot(slot, free[slot])) merged.push_back(gem);
    }
    return giveMerged(merged);
}
