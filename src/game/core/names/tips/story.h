#pragma once

namespace tips {

inline constexpr int kettlesFirstWords = 4180;
// The monster's number is added unchecked; 180 would give 4180, which is kettlesFirstWords.
constexpr int monsterSays(int monster) { return 4000 + monster; }
// Takes the whole stage number, not a count from 0: 901 gives 3801 and 918 gives 3818.
constexpr int errandStory(int stage) { return 2900 + stage; }  // 901 to 918

}  // namespace tips
