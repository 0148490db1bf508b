#pragma once

namespace tips {

inline constexpr int arenaWon = 14;
inline constexpr int arenaLost = 4;
inline constexpr int mainSkill = 8;
inline constexpr int passiveSkill = 9;       // a number follows
inline constexpr int arenaTowerSlot = 1001;  // a number follows
inline constexpr int slotsFull = 227;
inline constexpr int team = 3243;
inline constexpr int attackWon = 228;
inline constexpr int debateRule = 4141;
inline constexpr int attackLost = 229;
// What decided a lost debate; {0} percent that the other side had more.
inline constexpr int heroDecided = 4171;
inline constexpr int towersDecided = 4172;
inline constexpr int dragonDecided = 4173;
inline constexpr int healthDecided = 4174;
inline constexpr int noTowersDecided = 4175;
inline constexpr int clockDecided = 4176;
inline constexpr int littleDecided = 4177;
// What decided one that was won; {0} percent that we had more.
inline constexpr int heroWon = 4191;
inline constexpr int towersWon = 4192;
inline constexpr int dragonWon = 4193;
inline constexpr int healthWon = 4194;
inline constexpr int littleWon = 4195;
inline constexpr int defenceWon = 230;
inline constexpr int defenceLost = 231;
inline constexpr int arenaNpc = 233;
inline constexpr int resultsEnd = 245;   // {0} time
inline constexpr int fightsEnd = 246;    // {0} time
inline constexpr int usedToday = 255;    // {0} bought or done, {1} most
inline constexpr int arenaPlace = 3247;  // {0} ours
inline constexpr int placesWon = 3248;   // {0} how many
inline constexpr int placeKept = 3249;
inline constexpr int placeOfOpponent = 3253;  // {0}

}  // namespace tips
