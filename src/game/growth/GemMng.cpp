/*
 * Lists the gems in the save and finds out whether five can be merged. The lists come from one
 * filter that collects pointers to the saved rows and then sorts them. The red dot asks for the
 * spare gems and counts those alike in slot and quality.
 */
#include "game/growth/GemMng.h"

#include <algorithm>
#include <map>
#include <tuple>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/saveTables.h"
#include "game/core/RedDot.h"
#include "game/core/names/redDots/growth.h"

namespace {
bool canMergeGem(const SaveGemTable& gem) {
    return gem.LockSelf == 0 && gem.Quality >= 0 && gem.Quality <= GemMng::bestToMerge;
}

template <class Wants>
GemMng::List gemsThat(int sortType, Wants wants) {
    GemMng::List list;
    for (const SaveGemTable& gem : ExcelDB::Instance().SaveGemTable()) {
        if (wants(gem)) list.push_back(&gem);
    }
    GemMng::Sort(list, sortType);
    return list;
}

bool hasFiveAlike(const GemMng::List& gems) {
    std::map<std::pair<int, int>, int> alike;
    return std::ranges::any_of(gems, [&alike](const SaveGemTable* gem) {
        // The entry doesn't matter for merging, so gems with different ones count together.
        // Counting stops at the first five.
        return GemMng::isSlot(gem->Part) && ++alike[{gem->Part, gem->Quality}] >= GemMng::mergeCount;
    });
}
}  // namespace

GemMng::List GemMng::GetGemList(int type, int sortType, bool includeWeared, bool inCombine) {
    return gemsThat(sortType, [=](const SaveGemTable& gem) {
        return (type == 0 || gem.Part == type) && (!inCombine || canMergeGem(gem)) &&
               (includeWeared || !IsGemWeared(gem.Id));
    });
}

GemMng::List GemMng::GetGemList2(int seq, bool includeWeared, int sortType) {
    if (seq == 0) return GetGemList(0, BestFirst, includeWeared, true);
    const SaveGemTable* const first = ExcelDB::Instance().SaveGemTable(seq);
    if (!first || !canMergeGem(*first)) return {};
    return gemsThat(sortType, [=](const SaveGemTable& gem) {
        // The gem itself is left out as well, unless worn ones are wanted.
        return gem.Part == first->Part && gem.Quality == first->Quality && canMergeGem(gem) &&
               (includeWeared || (gem.Id != seq && !IsGemWeared(gem.Id)));
    });
}

void GemMng::Sort(List& list, int sortType) {
    if (sortType != BestFirst) return;
    std::ranges::sort(list, {}, [](const SaveGemTable* gem) {
        // The id comes last so that equal gems keep a fixed order.
        return std::tuple(-gem->Quality, gem->Part, gem->Entry, gem->Id);
    });
}

GemMng::List GemMng::spareGems() {
    List spare = GetGemList(0, BestFirst, false, true);
    // Taking gems away can't make five alike, so without five the costly betterGems is spared and
    // the list comes back unsifted.
    if (!hasFiveAlike(spare)) return spare;
    std::erase_if(spare, [better = betterGems(0)](const SaveGemTable* gem) {
        return std::ranges::count(better, gem) > 0;
    });
    return spare;
}

// Counted again after the sifting: if one of five would help the hero, only four are spare.
bool GemMng::CheckHasGemCanMerge() { return hasFiveAlike(spareGems()); }

RED_DOT(redDots::gemMerge) { return GemMng::CheckHasGemCanMerge(); }
