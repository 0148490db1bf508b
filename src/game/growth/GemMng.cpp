#include "game/growth/GemMng.h"

#include <algorithm>
#include <array>
#include <tuple>

#include "game/configdb/ExcelDB.h"
#include "game/core/RedDot.h"

namespace {
// What is set in one slot.
struct Setting {
    std::array<const SaveGemTable*, GemMng::sockets> gems{};
    int count = 0;

    bool wants(const SaveGemTable& gem) const {
        bool isBetter = count < GemMng::sockets;
        for (int i = 0; i < count; ++i) {
            if (gems[i]->Entry == gem.Entry || !GemMng::IsCanMosaic(gems[i]->Entry, gem.Entry)) return false;
            isBetter = isBetter || gems[i]->Quality < gem.Quality;
        }
        return isBetter;
    }
};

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

const SaveGemTable* GemMng::betterGem(int part) {
    std::array<Setting, slots + 1> set;
    for (const SaveGemTable* const gem : setGems()) {
        if (Setting& slot = set[isSlot(gem->Part) ? gem->Part : 0]; slot.count < sockets)
            slot.gems[slot.count++] = gem;
    }
    const SaveGemTable* best = nullptr;
    for (const SaveGemTable& gem : ExcelDB::Instance().SaveGemTable()) {
        if (best && gem.Quality <= best->Quality) continue;
        if (isSlot(gem.Part) && (part == 0 || gem.Part == part) && set[gem.Part].wants(gem)) best = &gem;
    }
    return best;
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

RED_DOT(redDots::gems) { return GemMng::HasBetterGem(0); }
RED_DOT(redDots::gemMerge) { return GemMng::CheckHasGemCanMerge(); }
