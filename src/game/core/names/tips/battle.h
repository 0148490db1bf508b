#pragma once

namespace tips {

inline constexpr int guideGreeting = 104;
inline constexpr int guideFirstWave = 105;
inline constexpr int guideMoreWaves = 106;
inline constexpr int guideWalk = 107;
inline constexpr int guideWave1 = 108;
constexpr int guideLaterWave(int wave) { return wave == 2 ? 109 : 2332 + wave; }  // 2 to 5
inline constexpr int guideFirstDrop = 110;
inline constexpr int guideFetch = 111;
constexpr int guideAfterWave(int wave) { return wave == 1 ? 112 : 4228 + wave; }  // 1 to 3
inline constexpr int guideAfterWave4 = 113;
inline constexpr int guideToEgg = 114;
inline constexpr int guideAtEgg = 115;
inline constexpr int guideGuardEgg = 116;
inline constexpr int guideDraw = 117;
inline constexpr int inkIsMissing = 2280;  // {0} ink
inline constexpr int oddRain = 3260;       // hats, teacups and the like
inline constexpr int guideEnd = 152;
inline constexpr int blankPage = 4232;
inline constexpr int wrenIsDown = 141;
inline constexpr int wrenWasHitBy = 4235;                     // {0}
constexpr int whileWrenIsDown(int any) { return 130 + any; }  // 0 to 5
inline constexpr int towerBreaks = 136;                       // the first one
inline constexpr int dragonHurt = 137;
inline constexpr int dragonWorse = 138;  // below 60 %
inline constexpr int dragonWeak = 139;   // below 30 %
inline constexpr int tooFar = 140;
inline constexpr int eggIsAlone = 4237;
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
inline constexpr int healthLeft = 2230;   // {0} percent
inline constexpr int atOnce = 2238;       // what a card changes
inline constexpr int force = 2239;
inline constexpr int lasts = 2240;
inline constexpr int always = 3223;
inline constexpr int towers = 2246;
inline constexpr int battlesPay = 2743;
inline constexpr int allLettersEvery = 2247;
inline constexpr int dealtASecond = 2260;  // what cards compare
inline constexpr int bearable = 2261;
inline constexpr int health = 2262;
inline constexpr int newInsteadOfOld = 2263;  // {0} what, {1} new, {2} old
inline constexpr int goesWith = 2264;
inline constexpr int helps = 1666;
inline constexpr int starsAndHabitMakeIt = 4330;  // {0} a habit, {1} the new form
inline constexpr int starsMakeIt = 4331;          // {0} the new form
inline constexpr int habitMakesIt = 4332;         // {0} a habit, {1} the new form
inline constexpr int nextItBecomes = 4333;        // {0} the new form
inline constexpr int wasBefore = 4334;            // {0} the skill that this was
inline constexpr int turnsInto = 4335;            // {0} a skill, {1} its new form
inline constexpr int letsBecome = 4336;           // the same, once it has five stars
inline constexpr int youHave = 2249;              // {0}
inline constexpr int quitBattle = 87;
inline constexpr int quitFreeBattle = 88;  // no energy was spent on it
inline constexpr int skipGuide = 2250;
inline constexpr int giveUp = 2213;
inline constexpr int giveUpBattle = 2267;
inline constexpr int skip = 2116;
inline constexpr int recommended = 2330;
inline constexpr int leaveBattle = 248;
inline constexpr int leave = 249;
inline constexpr int stay = 3017;
inline constexpr int resumeBattle = 1098;
inline constexpr int resume = 1099;
inline constexpr int dropBattle = 1100;
inline constexpr int planForTowers = 2208;
inline constexpr int chooseTwoSkills = 1616;
inline constexpr int slotCanGrow = 2241;    // advice after a lost battle; {0} slot, {1} level
inline constexpr int towerCanGrow = 2242;   // {0} tower, {1} level
inline constexpr int dragonCanGrow = 2243;  // {0} level
inline constexpr int techCanGrow = 2244;
inline constexpr int parcelWaits = 2245;
inline constexpr int betterGearWaits = 3840;
inline constexpr int gearCanFuse = 3841;
inline constexpr int gemWaits = 3842;
inline constexpr int gemsCanFuse = 3843;
inline constexpr int tasksPay = 3844;  // advice for who has nothing left to spend
inline constexpr int errandsPay = 3845;
inline constexpr int nightsPay = 3846;
inline constexpr int stagePaysAgain = 3847;  // {0} stage
inline constexpr int dragonsShare = 1136;    // of the damage, in the statistics
inline constexpr int allTheRest = 4236;      // beside it

}  // namespace tips
