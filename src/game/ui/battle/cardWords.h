#pragma once
#include <string>

namespace cardWords {
// What will be different in the battle, in one short sentence: "2 snowballs instead of 1."
std::string ofSkill(int card);
}  // namespace cardWords
