#pragma once

namespace tips {

inline constexpr int sortByQuality = 27;
inline constexpr int sortBySlot = 28;
inline constexpr int sortByLevel = 29;
inline constexpr int mergeNeeds = 32;  // {0} quality, {1} name, {2} how many more
inline constexpr int chooseToMerge = 1022;
inline constexpr int nothingToMerge = 3006;
inline constexpr int emptySlot = 1461;
inline constexpr int skillOfWeapon = 1073;  // {0} name
inline constexpr int boughtBefore = 95;
inline constexpr int insteadOf = 3010;     // {0} attribute or gem, {1} the worn piece
inline constexpr int slotLevel = 3011;     // {0} slot, {1} level
inline constexpr int valueAtLevel = 3012;  // {0} attribute, {1} level
inline constexpr int upToLevel = 3013;     // {0}
inline constexpr int raiseSlotFar = 4301;  // {0} slot, {1} its level, {2} the next one, {3} gold left then
inline constexpr int highestSlotLevel = 3014;
inline constexpr int fuse = 3005;
inline constexpr int spendSpecial = 3016;     // {0} a piece
inline constexpr int specialOnes = 3015;      // {0} quality
inline constexpr int firstOfGrade = 3018;     // {0} quality
inline constexpr int fusesWithOthers = 4803;  // {0} so many, {1} quality, {2} slot or name, {3} he has
inline constexpr int readyToFuse = 4802;      // {0} quality, {1} name of what comes out

}  // namespace tips
