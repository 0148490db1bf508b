#pragma once

// What the cards of a battle say.
namespace tips {

inline constexpr int atOnce = 2238;  // what a card changes
inline constexpr int force = 2239;
inline constexpr int lasts = 2240;
inline constexpr int always = 3223;
inline constexpr int allLettersEvery = 2247;

// What a card changes: {0} now and {1} before, or by how much.
constexpr int skillStep(int skillType) { return 4400 + skillType; }                 // 1 to 21
constexpr int habitStep(int firstLevel) { return 4430 + (firstLevel - 1001) / 5; }  // 1001 to 1071

inline constexpr int neverHeld = 2224;
inline constexpr int newForm = 4450;      // this is one ...
inline constexpr int newFormNext = 4451;  // ... or brings one
inline constexpr int youHave = 2249;      // {0}
inline constexpr int skip = 2116;
inline constexpr int recommended = 2330;
inline constexpr int planForTowers = 2208;
inline constexpr int chooseTwoSkills = 1616;

}  // namespace tips
