#pragma once
#include "game/battle/trial/BattleKind.h"

// Battles whose end is known before they begin: they cost, count and pay like any other, but nobody fights.
void endBattle(int stage, bool isWon, const BattleKind& kind = BattleKind::road);
void endFirstBattle();  // the one before the road
