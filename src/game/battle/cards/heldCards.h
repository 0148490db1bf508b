#pragma once

// Which cards the player has taken in any battle. The others are new to him.
namespace heldCards {
void noteSkill(int card);
bool hasSkill(int card);
void notePlan(int card);  // for towers
bool hasPlan(int card);
}  // namespace heldCards
