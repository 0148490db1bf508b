#include "game/growth/equipFusion.h"

#include <algorithm>
#include <map>
#include <set>
#include <tuple>

#include "game/configdb/ExcelDB.h"
#include "game/core/names/sources/growth.h"
#include "game/core/names/stats.h"
#include "game/growth/EquipManager.h"
#include "game/player/StatMng.h"

namespace {
constexpr int specialRecipes = 4;  // from that quality on special things have their own

// All that fit each other have the same.
std::tuple<bool, int, int> groupOf(const SaveEquipTable& piece) {
    const EquipTable* const kind = ExcelDB::Instance().EquipTable(piece.EquipId);
    const bool isBySlot = equipFusion::recipeOf(piece).isBySlot;
    return {isBySlot, isBySlot && kind ? kind->Type : piece.EquipId, piece.Quality};
}

bool areFusible(const std::vector<int>& pieces) {
    const SaveEquipTable* const first = pieces.empty() ? nullptr : EquipManager::GetEquip(pieces.front());
    if (!first || static_cast<int>(pieces.size()) != equipFusion::recipeOf(*first).pieces) return false;
    if (std::set(pieces.begin(), pieces.end()).size() != pieces.size()) return false;
    return std::ranges::all_of(pieces, [first](int seq) {
        const SaveEquipTable* const piece = EquipManager::GetEquip(seq);
        return piece && equipFusion::fits(*first, *piece);
    });
}

int bestFor(int slot, const std::vector<SaveEquipTable>& pieces) {
    int best = 0, highest = 0;
    for (const SaveEquipTable& piece : pieces) {
        const EquipTable* const kind = ExcelDB::Instance().EquipTable(piece.EquipId);
        const int value = EquipManager::GetEquipAttrFromEquipId(piece.EquipId, piece.Quality).value;
        if (!kind || kind->Type != slot || value <= highest) continue;
        best = piece.Id;
        highest = value;
    }
    return best;
}
}  // namespace

equipFusion::Recipe equipFusion::recipeOf(const SaveEquipTable& first) {
    const EquipTable* const kind = ExcelDB::Instance().EquipTable(first.EquipId);
    const EquipQualityTable* const quality = ExcelDB::Instance().EquipQualityTable(first.Quality);
    if (!kind || !quality || !ExcelDB::Instance().EquipQualityTable(first.Quality + 1)) return {};
    constexpr int anyOfTheSlot = 2;
    const bool hasOwn = EquipManager::isSpecial(*kind) && first.Quality >= specialRecipes;
    return {(hasOwn ? quality->CombineTypeS : quality->CombineType) == anyOfTheSlot,
            1 + (hasOwn ? quality->NeedCountS : quality->NeedCount)};
}

// The first one decides: an ordinary piece takes special ones, too, if it takes all of its slot.
bool equipFusion::fits(const SaveEquipTable& first, const SaveEquipTable& other) {
    if (other.Quality != first.Quality) return false;
    if (!recipeOf(first).isBySlot) return other.EquipId == first.EquipId;
    const EquipTable* const kind = ExcelDB::Instance().EquipTable(first.EquipId);
    const EquipTable* const otherKind = ExcelDB::Instance().EquipTable(other.EquipId);
    return kind && otherKind && kind->Type == otherKind->Type;
}

std::vector<SaveEquipTable> equipFusion::allThatFit(const SaveEquipTable& first) {
    using namespace EquipManager;
    const EquipTable* const kind = ExcelDB::Instance().EquipTable(first.EquipId);
    return kind && recipeOf(first).isBySlot ? GetEquipList3(kind->Type, first.Quality, true, ByQuality)
                                            : GetEquipList2(first.EquipId, first.Quality, true, ByQuality);
}

std::vector<equipFusion::Candidate> equipFusion::candidates() {
    std::map<std::tuple<bool, int, int>, int> counts;
    const std::vector<SaveEquipTable> pieces =
        EquipManager::GetEquipList(0, EquipManager::ByQuality, true, true);
    for (const SaveEquipTable& piece : pieces) ++counts[groupOf(piece)];
    std::vector<Candidate> ready, others;
    for (const SaveEquipTable& piece : pieces) {
        const bool isReady = counts[groupOf(piece)] >= recipeOf(piece).pieces;
        (isReady ? ready : others).push_back({piece, isReady});
    }
    ready.insert(ready.end(), others.begin(), others.end());
    return ready;
}

const EquipTable* equipFusion::betterSpent(const std::vector<int>& pieces) {
    const EquipTable* best = nullptr;
    int highest = 0;
    for (const int seq : pieces) {
        const SaveEquipTable* const piece = EquipManager::GetEquip(seq);
        const int value =
            piece ? EquipManager::GetEquipAttrFromEquipId(piece->EquipId, piece->Quality).value : 0;
        if (seq != pieces.front() && value > highest) best = ExcelDB::Instance().EquipTable(piece->EquipId);
        highest = std::max(highest, value);
    }
    return best;
}

int equipFusion::fuse(const std::vector<int>& pieces) {
    return areFusible(pieces) ? fuseGroups({pieces}).front().Id : 0;
}

std::vector<SaveEquipTable> equipFusion::fuseGroups(const std::vector<std::vector<int>>& groups) {
    std::vector<SaveEquipTable> made;
    for (const std::vector<int>& pieces : groups) {
        const SaveEquipTable first = *EquipManager::GetEquip(pieces.front());
        made.push_back(EquipManager::CreateEquip(first.EquipId, first.Quality + 1));
        EquipManager::AddEquip(made.back(), sources::equipMerge);
    }
    for (const std::vector<int>& pieces : groups) {
        for (const int seq : pieces) {
            if (const int slot = EquipManager::slotOf(seq))
                EquipManager::ChangeRoleEquip(slot, bestFor(slot, made));
            EquipManager::removeEquip(seq);
        }
    }
    StatMng::Record(stats::equipMerged, static_cast<int>(made.size()));
    return made;
}
