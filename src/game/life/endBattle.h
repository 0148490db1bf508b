#pragma once

// Battles whose end is known before they begin: they cost, count and pay like any other, but nobody fights.
void endBattle(int stage, bool isWon);
void endFirstBattle();  // the one before the road
