#pragma once
#include <vector>

// Whom the player sends to the Debate Club: one skill, two habits and three towers, which also answer for him
// while he is away. What his weapon does comes along by itself.
namespace arenaTeam {

enum Kind { Skill, Habit, Tower };
inline constexpr int kinds = 3;
inline constexpr int allPlaces = 6;

int places(Kind kind);
int chosen(Kind kind, int place);  // 0: nobody
bool isIn(Kind kind, int id);
std::vector<int> candidates(Kind kind);  // that the road has opened

// Takes it out if it is in, else puts it into the first free place. False: none is free.
bool toggle(Kind kind, int id);

// How many of all places are taken, and whether somebody could stand in one that is free.
int size();
bool canGrow();

// Fills an empty team, so that nobody stands there without towers.
void formFirst();

// The level of a skill that the chosen habits reach.
int reached(int skill);
int weaponSkill();
// The weapon's skill or the chosen one, when a habit opens its sixth or seventh level; 0: it opens none.
int raisedBy(int habit, int level);
}  // namespace arenaTeam
