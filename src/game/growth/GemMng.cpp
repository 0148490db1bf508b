#include "game/growth/GemMng.h"

#include <algorithm>
#include <array>

#include "game/configdb/ExcelDB.h"
#include "game/core/RedDot.h"
#include "game/growth/sumGrowth.h"

namespace {
constexpr int slots = 6, sockets = 5;

// What is set in one slot.
struct Setting {
    std::array<const SaveGemTable*, sockets> gems{};
    int count = 0;

    bool wants(const SaveGemTable& gem) const {
        bool isFull = count == sockets, isBetter = !isFull;
        for (int i = 0; i < count; ++i) {
            if (gems[i]->Entry == gem.Entry || !GemMng::IsCanMosaic(gems[i]->Entry, gem.Entry)) return false;
            isBetter = isBetter || gems[i]->Quality < gem.Quality;
        }
        return isBetter;
    }
};

bool isSlot(int part) { return part >= 1 && part <= slots; }
}  // namespace

bool GemMng::IsCanMosaic(int oldId, int newId) {
    constexpr std::array groups{std::pair{30, 32}, std::pair{33, 36}, std::pair{37, 39}};
    return std::ranges::none_of(groups, [=](const auto& group) {
        return std::min(oldId, newId) >= group.first && std::max(oldId, newId) <= group.second;
    });
}

bool GemMng::HasBetterGem(int part) {
    std::array<Setting, slots + 1> set;
    forEachSetGem(0, [&set](const SaveGemTable& gem) {
        if (Setting& slot = set[isSlot(gem.Part) ? gem.Part : 0]; slot.count < sockets)
            slot.gems[slot.count++] = &gem;
    });
    for (const SaveGemTable& gem : ExcelDB::Instance().SaveGemTable()) {
        if (isSlot(gem.Part) && (part == 0 || gem.Part == part) && set[gem.Part].wants(gem)) return true;
    }
    return false;
}

bool GemMng::CheckHasGemCanMerge() {
    constexpr int alike = 5, highestQuality = 5;
    std::array<std::array<int, highestQuality + 1>, slots + 1> free{};
    const auto count = [&free](const SaveGemTable& gem, int change) {
        if (gem.LockSelf == 0 && isSlot(gem.Part) && gem.Quality >= 0 && gem.Quality <= highestQuality)
            free[gem.Part][gem.Quality] += change;
    };
    for (const SaveGemTable& gem : ExcelDB::Instance().SaveGemTable()) count(gem, 1);
    forEachSetGem(0, [&count](const SaveGemTable& gem) { count(gem, -1); });
    return std::ranges::any_of(free, [](const auto& slot) { return std::ranges::max(slot) >= alike; });
}

RED_DOT(redDots::gems) { return GemMng::HasBetterGem(0); }
RED_DOT(redDots::gemMerge) { return GemMng::CheckHasGemCanMerge(); }
