#pragma once

// Leaving a battle, and what to do after a lost one.
namespace tips {

inline constexpr int battlesPay = 2743;
inline constexpr int quitBattle = 87;
inline constexpr int quitFreeBattle = 88;  // no energy was spent on it
inline constexpr int quitNight = 4962;     // {0} waves are still to come; what it would pay follows ...
inline constexpr int nightWaits = 4963;    // ... and then this
inline constexpr int giveUp = 2213;
inline constexpr int giveUpBattle = 2267;
inline constexpr int leaveBattle = 248;
inline constexpr int leave = 249;
inline constexpr int stay = 3017;
inline constexpr int resumeBattle = 1098;
inline constexpr int resume = 1099;
inline constexpr int dropBattle = 1100;
inline constexpr int kettleWasAlone = 4864;
inline constexpr int eggWasAlone = 4865;
inline constexpr int slotCanGrow = 2241;    // advice after a lost battle; {0} slot, {1} level
inline constexpr int towerCanGrow = 2242;   // {0} tower, {1} level
inline constexpr int dragonCanGrow = 2243;  // {0} level
inline constexpr int techCanGrow = 2244;
inline constexpr int parcelWaits = 2245;
inline constexpr int betterGearWaits = 3840;
inline constexpr int gearCanFuse = 3841;
inline constexpr int gemWaits = 3842;
inline constexpr int gemsCanFuse = 3843;
inline constexpr int tasksPay = 3844;  // advice for whoever has nothing left to spend
inline constexpr int errandsPay = 3845;
inline constexpr int nightsPay = 3846;
inline constexpr int stagePaysAgain = 3847;  // {0} stage
inline constexpr int dragonsShare = 1136;    // of the damage, in the statistics
inline constexpr int allTheRest = 4236;      // beside it

}  // namespace tips
