#pragma once
#include "pack/tables/Rules.h"

// What the game takes for granted in its tables, a theme each.
void checkStages(Rules& rules);
void checkItems(Rules& rules);
void checkEnemies(Rules& rules);
void checkHelpers(Rules& rules);  // dragon, pets and towers
void checkSkills(Rules& rules);
void checkTasks(Rules& rules);
void checkGear(Rules& rules);
void checkArena(Rules& rules);
void checkGuides(Rules& rules);
void checkSaves(Rules& rules);
void checkTexts(Rules& rules);
void checkPictures(Rules& rules);

void checkAll(Rules& rules);
