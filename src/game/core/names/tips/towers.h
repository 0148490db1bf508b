#pragma once

namespace tips {

inline constexpr int needsLevel = 35;           // {0} name, {1} level
inline constexpr int needs = 1177;              // {0} a list
inline constexpr int dragonSkillLocked = 145;   // {0} level
inline constexpr int upgradeTowersFirst = 146;  // {0} tech
inline constexpr int dragonSkillNeeds = 144;    // {0} level
inline constexpr int levelNow = 1004;           // {0}
inline constexpr int levelNext = 1005;          // {0}
inline constexpr int attackAtLevel = 2253;      // {0}
inline constexpr int bigLevel = 3931;           // {0}, {1} percent
inline constexpr int upgraded = 1155;           // the dragon, a pet, a talent
inline constexpr int dragonDressed = 3935;      // in place of that: he has something new to wear
inline constexpr int techWasReset = 1158;
inline constexpr int cheaperIdeas = 3930;
inline constexpr int tuckShop = 3244;
inline constexpr int techResets = 1405;  // {0} so far
inline constexpr int techResetFailed = 1406;

}  // namespace tips
