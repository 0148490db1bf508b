#pragma once

// What the cards of a battle say.
namespace tips {

inline constexpr int atOnce = 2238;  // what a card changes
inline constexpr int force = 2239;
inline constexpr int lasts = 2240;
inline constexpr int always = 3223;
inline constexpr int towers = 2246;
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
inline constexpr int skip = 2116;
inline constexpr int recommended = 2330;
inline constexpr int planForTowers = 2208;
inline constexpr int chooseTwoSkills = 1616;

}  // namespace tips
