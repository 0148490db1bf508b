#pragma once
#include "game/configdb/ExcelDB.h"

// A skill that belongs to some clothes: their stars add to its numbers.
SkillTable withClothes(int skillId, int skin, int uid);
