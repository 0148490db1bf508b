#pragma once
#include <string>
#include <vector>

struct DragonSkillInfoTable;

// What a dragon's skill does at a level; empty without such a level.
std::string whatItDoes(const DragonSkillInfoTable& skill, int level);
std::string whatItDoes(const DragonSkillInfoTable& skill, int level, int next);  // and how that changes

std::vector<const DragonSkillInfoTable*> skillsByLevel();  // in which they open
