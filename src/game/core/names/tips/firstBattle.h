/*
 * Numbers of the guide's lines. Some waves have a constant of their own and others are reached
 * through a function, because their numbers do not lie in one row.
 */
#pragma once

// What is said in the first battle of all.
namespace tips {

inline constexpr int guideGreeting = 104;
inline constexpr int guideFirstWave = 105;
inline constexpr int guideMoreWaves = 106;
inline constexpr int guideWalk = 107;
inline constexpr int guideWave1 = 108;
// Wave 2 has 109, while 3 to 5 give 2335 to 2337. Wave 1 belongs to guideWave1; passed here it
// would give 2333.
constexpr int guideLaterWave(int wave) { return wave == 2 ? 109 : 2332 + wave; }  // 2 to 5
inline constexpr int guideFirstDrop = 110;
inline constexpr int guideFetch = 111;
// Wave 1 gives 112, waves 2 and 3 give 4230 and 4231. Wave 4 must use guideAfterWave4, since 4
// would give 4232, which is blankPage.
constexpr int guideAfterWave(int wave) { return wave == 1 ? 112 : 4228 + wave; }  // 1 to 3
inline constexpr int guideAfterWave4 = 113;
inline constexpr int guideToEgg = 114;
inline constexpr int guideAtEgg = 115;
inline constexpr int guideOldTower = 4862;  // it has stood beside the egg
inline constexpr int guideGuardEgg = 116;
inline constexpr int guideDraw = 117;
inline constexpr int guideInkpot = 4938, guideNextInkpot = 4939;
inline constexpr int towersToDraw = 4937;
inline constexpr int plansBuild = 4985;
inline constexpr int guideEnd = 152;
inline constexpr int blankPage = 4232;
inline constexpr int eggIsAlone = 4237;
inline constexpr int skipGuide = 2250;

}  // namespace tips
