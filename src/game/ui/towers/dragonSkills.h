#pragma once
#include <string>

struct DragonSkillInfoTable;

// What a dragon's skill does at a level; empty without such a level.
std::string whatItDoes(const DragonSkillInfoTable& skill, int level);
