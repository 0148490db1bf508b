#pragma once

namespace tips {

inline constexpr int inkIsMissing = 2280;  // {0} ink
inline constexpr int oddRain = 3260;       // hats, teacups and the like
inline constexpr int wrenIsDown = 141;
inline constexpr int wrenWasHitBy = 4235;                     // {0}
constexpr int whileWrenIsDown(int any) { return 130 + any; }  // 0 to 5
inline constexpr int towerBreaks = 136;                       // the first one
inline constexpr int dragonHurt = 137;
inline constexpr int dragonWorse = 138;  // below 60 %
inline constexpr int dragonWeak = 139;   // below 30 %
inline constexpr int tooFar = 140;
inline constexpr int crowdComes = 2206;
inline constexpr int dragonAtHalf = 2200, dragonAtQuarter = 2201;  // announced to whoever looks elsewhere
inline constexpr int bossIsDrowsy = 4863;
constexpr int bossTakesCover(int quarter) { return 4866 + quarter; }  // 0 to 2
inline constexpr int towerHasAnswered = 4869;                         // {0} monsters
inline constexpr int raidComes = 4860;
inline constexpr int chaseComes = 4895;
inline constexpr int toTheEgg = 4861;  // said as it begins
inline constexpr int towerModeHint1 = 205;
inline constexpr int towerModeHint2 = 206;
inline constexpr int towerModeHint3 = 207;
inline constexpr int enemyHurries = 256;
inline constexpr int dragonLends1 = 1600;  // stage 901
inline constexpr int dragonLends2 = 1624;  // stage 902
inline constexpr int dragonGreets = 1601;
inline constexpr int badDayBegins = 1710;
constexpr int difficultyBegins(int level) { return 1711 + level; }  // 0 to 2
inline constexpr int speechless = 1714;
inline constexpr int towerCooling = 20;
inline constexpr int towerModeRevive = 215;
inline constexpr int night = 3401;        // {0} number
inline constexpr int waveOfNight = 3408;  // {0} number, {1} all
inline constexpr int inkForPlan = 3409;
inline constexpr int inkWaitsForBoss = 4742;  // full, but his entrance or his fall is seen first
inline constexpr int bigSneeze = 4890;        // all these the first time that it happens
inline constexpr int letterboxes = 4891;
inline constexpr int redGround = 4894;
inline constexpr int lookAround = 4893;  // while she is down
inline constexpr int upAgain = 4892;     // Wren or Kettle
inline constexpr int healthLeft = 2230;  // {0} percent

}  // namespace tips
