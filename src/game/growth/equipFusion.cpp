/*
 * Works out which pieces of equipment go together and what comes of them, and carries the exchange
 * out. Everything rests on recipeOf, which reads how many pieces a kind needs at its quality, and
 * on fits, which compares two pieces by that recipe. The first piece of a group decides the recipe
 * and the kind of the result, so the order of a list matters. mostUseful plays fusions through on
 * copies, where Id 0 stands for a piece that does not exist yet; the bag changes in fuseGroups
 * alone. fuse checks its pieces first, while resultOf and fuseGroups rely on the caller.
 */
#include "game/growth/equipFusion.h"

#include <algorithm>
#include <map>
#include <set>
#include <tuple>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/core/names/sources/growth.h"
#include "game/core/names/stats/growth.h"
#include "game/growth/EquipManager.h"
#include "game/player/StatMng.h"

namespace {
constexpr int specialRecipes = 4;  // from that quality on special things have their own

// All that fit each other have the same.
std::tuple<bool, int, int> groupOf(const SaveEquipTable& piece) {
    const EquipTable* const kind = ExcelDB::Instance().EquipTable(piece.EquipId);
    const bool isBySlot = equipFusion::recipeOf(piece).isBySlot;
    // The flag keeps two sorts of numbers apart: slot 3 and a piece whose EquipId is 3 must not
    // land in one group.
    return {isBySlot, isBySlot && kind ? kind->Type : piece.EquipId, piece.Quality};
}

bool areFusible(const std::vector<int>& pieces) {
    const SaveEquipTable* const first = pieces.empty() ? nullptr : EquipManager::GetEquip(pieces.front());
    // Without a recipe the count asked for is 0, and the list has at least one piece by now, so
    // what has no better quality is refused here.
    if (!first || static_cast<int>(pieces.size()) != equipFusion::recipeOf(*first).pieces) return false;
    // A piece named twice would pass the count and fit itself, so the set must be as long as the
    // list.
    if (std::set(pieces.begin(), pieces.end()).size() != pieces.size()) return false;
    return std::ranges::all_of(pieces, [first](int seq) {
        const SaveEquipTable* const piece = EquipManager::GetEquip(seq);
        return piece && equipFusion::fits(*first, *piece);
    });
}

int bestFor(int slot, const std::vector<SaveEquipTable>& pieces) {
    // As highest starts at 0, a piece without a positive value is not chosen, and of equals the
    // earlier one stays. 0 means that nothing here goes into the slot.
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

int valueOf(const SaveEquipTable& piece) {
    return EquipManager::GetEquipAttrFromEquipId(piece.EquipId, piece.Quality).value;
}

// What she wears only becomes better itself: as one of the others it would be gone.
void leaveWornOne(std::vector<equipFusion::Plan>& bestFirst) {
    const auto isWorn = [](const equipFusion::Plan& one) {
        return EquipManager::IsEquipWeared(one.result.Id);
    };
    // At the front the worn piece becomes the base of the first group. Further back a better one
    // could use it up, so it is taken out of the planning.
    const auto worn = std::ranges::find_if(bestFirst, isWorn);
    if (worn != bestFirst.end() && worn != bestFirst.begin()) bestFirst.erase(worn);
}

// Takes the best piece out, and with it what is worth least of all that it needs; fewer when they don't do.
std::vector<equipFusion::Plan> takeGroup(std::vector<equipFusion::Plan>& bestFirst) {
    std::vector<equipFusion::Plan> group{bestFirst.front()};
    bestFirst.erase(bestFirst.begin());
    // This points into group, so it must not be read once the push_back below may have moved the
    // elements.
    const SaveEquipTable& first = group.front().result;
    const auto needed = static_cast<std::size_t>(equipFusion::recipeOf(first).pieces);
    std::vector<std::size_t> others;
    // Goes from the back, where the cheapest are. With five left and three needed, indexes 4 and 3
    // are noted if they fit.
    for (std::size_t i = bestFirst.size(); i > 0 && others.size() + 1 < needed; --i) {
        if (equipFusion::fits(first, bestFirst[i - 1].result)) others.push_back(i - 1);
    }
    // The best piece has left the list even when it stays alone, so the loop in plansFor comes to
    // an end.
    if (others.size() + 1 != needed) return group;
    // The indexes fall, so erasing one does not shift those still to come.
    for (const std::size_t other : others) {
        group.push_back(bestFirst[other]);
        bestFirst.erase(bestFirst.begin() + static_cast<std::ptrdiff_t>(other));
    }
    return group;
}

// What can become of the things of a slot, if what comes out is fused again.
std::vector<equipFusion::Plan> plansFor(int slot) {
    std::map<int, std::vector<equipFusion::Plan>> byQuality;
    for (const SaveEquipTable& piece : EquipManager::GetEquipList(slot, 0, true, true))
        byQuality[piece.Quality].push_back({{}, piece});
    std::vector<equipFusion::Plan> plans;
    // The loop adds to the map that it walks through. That works because a std::map keeps its
    // references valid and quality + 1 lies behind the present key, so the new pieces get their
    // turn later.
    for (auto& [quality, things] : byQuality) {
        // Highest value first; of equals the worn one leads, which saves it from leaveWornOne, and
        // then the lower Id.
        std::ranges::sort(things, {}, [](const equipFusion::Plan& one) {
            return std::tuple(-valueOf(one.result), !EquipManager::IsEquipWeared(one.result.Id),
                              one.result.Id);
        });
        leaveWornOne(things);
        while (!things.empty()) {
            const std::vector<equipFusion::Plan> group = takeGroup(things);
            if (group.size() < 2) continue;
            equipFusion::Plan plan{{}, {0, group.front().result.EquipId, quality + 1, 0}};
            // Id 0 marks a piece that has yet to be made. Its own pieces must be fused first, so
            // the plan takes those over: if three of quality 1 give one of quality 2, and that
            // helps to make one of quality 3, the plan names the three and promises quality 3.
            const auto made = std::ranges::find(group, 0, [](const auto& one) { return one.result.Id; });
            if (made != group.end())
                plan.pieces = made->pieces;
            else
                for (const equipFusion::Plan& one : group) plan.pieces.push_back(one.result.Id);
            // Copied here and moved in the next line; the other way round an emptied plan would be
            // kept.
            plans.push_back(plan);
            byQuality[quality + 1].push_back(std::move(plan));
        }
    }
    return plans;
}
}  // namespace

equipFusion::Recipe equipFusion::recipeOf(const SaveEquipTable& first) {
    const EquipTable* const kind = ExcelDB::Instance().EquipTable(first.EquipId);
    const EquipQualityTable* const quality = ExcelDB::Instance().EquipQualityTable(first.Quality);
    // No next quality means the empty recipe: 0 pieces, not by slot.
    if (!kind || !quality || !ExcelDB::Instance().EquipQualityTable(first.Quality + 1)) return {};
    constexpr int anyOfTheSlot = 2;
    const bool hasOwn = EquipManager::isSpecial(*kind) && first.Quality >= specialRecipes;
    // The tables count the others, so a need of 2 makes 3 pieces with the first.
    return {(hasOwn ? quality->CombineTypeS : quality->CombineType) == anyOfTheSlot,
            1 + (hasOwn ? quality->NeedCountS : quality->NeedCount)};
}

// The first one decides: an ordinary piece takes special ones, too, if it takes all of its slot.
bool equipFusion::fits(const SaveEquipTable& first, const SaveEquipTable& other) {
    if (other.Quality != first.Quality) return false;
    // This also holds for a piece without a recipe, so a yes from here does not mean that it can
    // be fused; the number of pieces settles that.
    if (!recipeOf(first).isBySlot) return other.EquipId == first.EquipId;
    const EquipTable* const kind = ExcelDB::Instance().EquipTable(first.EquipId);
    const EquipTable* const otherKind = ExcelDB::Instance().EquipTable(other.EquipId);
    return kind && otherKind && kind->Type == otherKind->Type;
}

std::vector<SaveEquipTable> equipFusion::allThatFit(const SaveEquipTable& first) {
    using namespace EquipManager;
    const EquipTable* const kind = ExcelDB::Instance().EquipTable(first.EquipId);
    std::vector<SaveEquipTable> fitting = kind && recipeOf(first).isBySlot
                                              ? GetEquipList3(kind->Type, first.Quality, true, 0)
                                              : GetEquipList2(first.EquipId, first.Quality, true, 0);
    // False sorts before true: the chosen piece leads even if it is worn, and other worn ones go
    // to the end. The Id settles ties, so the order stays the same from call to call.
    std::ranges::sort(fitting, {}, [&first](const SaveEquipTable& piece) {
        return std::tuple(piece.Id != first.Id, IsEquipWeared(piece.Id),
                          GetEquipAttrFromEquipId(piece.EquipId, piece.Quality).value, piece.Id);
    });
    return fitting;
}

std::vector<equipFusion::Candidate> equipFusion::candidates() {
    std::map<std::tuple<bool, int, int>, int> counts;
    const std::vector<SaveEquipTable> pieces =
        EquipManager::GetEquipList(0, EquipManager::ByQuality, true, true);
    // Counted in a pass of its own, since whether a piece is ready depends on others further on in
    // the list.
    for (const SaveEquipTable& piece : pieces) ++counts[groupOf(piece)];
    std::vector<Candidate> ready, others;
    for (const SaveEquipTable& piece : pieces) {
        const bool isReady = counts[groupOf(piece)] >= recipeOf(piece).pieces;
        (isReady ? ready : others).push_back({piece, isReady});
    }
    ready.insert(ready.end(), others.begin(), others.end());
    return ready;
}

bool equipFusion::isAnyReady() { return std::ranges::any_of(candidates(), &Candidate::isReady); }

const EquipTable* equipFusion::betterSpent(const std::vector<int>& pieces) {
    const EquipTable* best = nullptr;
    int highest = 0;
    for (const int seq : pieces) {
        const SaveEquipTable* const piece = EquipManager::GetEquip(seq);
        const int value =
            piece ? EquipManager::GetEquipAttrFromEquipId(piece->EquipId, piece->Quality).value : 0;
        // Values of 50, 40, 70 and 60 give the kind of the 70; if nothing beats the first, the
        // answer is null. A missing piece has value 0 and can't exceed highest, so it is not read
        // here.
        if (seq != pieces.front() && value > highest) best = ExcelDB::Instance().EquipTable(piece->EquipId);
        highest = std::max(highest, value);
    }
    return best;
}

equipFusion::Plan equipFusion::mostUseful() {
    Plan best;
    int highest = 0;
    for (int slot = 1; slot <= EquipManager::slots; ++slot) {
        for (const Plan& plan : plansFor(slot)) {
            // A plan over several steps is judged by its end. Of equal gains the one in the lower
            // slot stays.
            const int gain =
                EquipManager::isBetterThanWorn(plan.result) ? EquipManager::gainOf(plan.result) : 0;
            if (gain > highest) best = plan;
            highest = std::max(highest, gain);
        }
    }
    return best;
}

SaveEquipTable equipFusion::resultOf(const std::vector<int>& pieces) {
    const SaveEquipTable& first = *EquipManager::GetEquip(pieces.front());
    return {0, first.EquipId, first.Quality + 1, 0};
}

int equipFusion::fuse(const std::vector<int>& pieces) {
    return areFusible(pieces) ? fuseGroups({pieces}).front().Id : 0;
}

std::vector<SaveEquipTable> equipFusion::fuseGroups(const std::vector<std::vector<int>>& groups) {
    std::vector<SaveEquipTable> made;
    // All new pieces are made before an old one goes, because resultOf still reads the first of
    // each group. No group may be empty.
    for (const std::vector<int>& pieces : groups) {
        const SaveEquipTable next = resultOf(pieces);
        made.push_back(EquipManager::CreateEquip(next.EquipId, next.Quality));
        EquipManager::AddEquip(made.back(), sources::equipMerge);
    }
    for (const std::vector<int>& pieces : groups) {
        for (const int seq : pieces) {
            // Changed before the old piece is removed, while its slot can still be asked for. The
            // choice is from the results of all groups: if the worn one went into a piece worth 30
            // and another group gave 45 for that slot, she gets the 45.
            if (const int slot = EquipManager::slotOf(seq))
                EquipManager::ChangeRoleEquip(slot, bestFor(slot, made));
            EquipManager::removeEquip(seq);
        }
    }
    StatMng::Record(stats::equipMerged, static_cast<int>(made.size()));
    return made;
}
