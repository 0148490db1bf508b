#pragma once

// What a server says of itself in the list of servers.
namespace serverStates {

inline constexpr int open = 1;
inline constexpr int full = 2;  // only for those who have played there before
inline constexpr int closed = 3;
constexpr bool isForTesters(int state) { return state == 8 || state == 9; }
inline constexpr int test = 8;

}  // namespace serverStates
