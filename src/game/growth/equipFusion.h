#pragma once
#include <vector>

#include "game/configdb/saveTables.h"

struct EquipTable;

// Several pieces of equipment become one of the next quality.
namespace equipFusion {

// What it takes to fuse a piece, itself included: others like it, or any of its slot and quality.
struct Recipe {
    bool isBySlot = false;
    int pieces = 0;  // 0: there is nothing better
};
Recipe recipeOf(const SaveEquipTable& first);
bool fits(const SaveEquipTable& first, const SaveEquipTable& other);
// Itself, then what is worth least, so that nobody uses up his best by mistake. What is worn comes last.
std::vector<SaveEquipTable> allThatFit(const SaveEquipTable& first);

// All that can become better, what there is enough of comes first.
struct Candidate {
    SaveEquipTable piece;
    bool isReady;
};
std::vector<Candidate> candidates();
bool isAnyReady();

// What would end in a piece that is worth less, or null: worth a question. Only special ones are worth more.
const EquipTable* betterSpent(const std::vector<int>& pieces);

// The pieces to fuse now, and what comes of them in the end, perhaps with others and over several steps.
struct Plan {
    std::vector<int> pieces;
    SaveEquipTable result;
};
// What these become when they are fused. They must be there.
SaveEquipTable resultOf(const std::vector<int>& pieces);
// To Wren, without using up what is worth more or what she wears: that may only come first, and she goes on
// wearing it. No pieces: nothing would help her.
Plan mostUseful();

// In one go, the first one gives the kind. Answers with the new piece, or 0 when these can't be fused.
int fuse(const std::vector<int>& pieces);
// Of each group comes one piece. Whoever wore one of them wears the best that has come for that slot.
std::vector<SaveEquipTable> fuseGroups(const std::vector<std::vector<int>>& groups);

}  // namespace equipFusion
