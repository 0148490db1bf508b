#include "game/growth/GemMng.h"

#include <algorithm>
#include <array>
#include <tuple>

#include "game/configdb/ExcelDB.h"
#include "game/core/RedDot.h"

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
        return gem.Part == first->Part && gem.Quality == first->Quality && canMergeGem(gem) &&
               (includeWeared || (gem.Id != seq && !IsGemWeared(gem.Id)));
    });
}

void GemMng::Sort(List& list, int sortType) {
    if (sortType != BestFirst) return;
    std::ranges::sort(list, {}, [](const SaveGemTable* gem) {
        return std::tuple(-gem->Quality, gem->Part, gem->Entry, gem->Id);
    });
}

bool GemMng::CheckHasGemCanMerge() {
    std::array<std::array<int, bestToMerge + 1>, slots + 1> free{};
    const auto count = [&free](const SaveGemTable& gem, int change) {
        if (canMergeGem(gem) && isSlot(gem.Part)) free[gem.Part][gem.Quality] += change;
    };
    for (const SaveGemTable& gem : ExcelDB::Instance().SaveGemTable()) count(gem, 1);
    for (const SaveGemTable* const gem : setGems()) count(*gem, -1);
    return std::ranges::any_of(free, [](const auto& slot) { return std::ranges::max(slot) >= mergeCount; });
}

RED_DOT(redDots::gemMerge) { return GemMng::CheckHasGemCanMerge(); }
