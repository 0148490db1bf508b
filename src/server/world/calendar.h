#pragma once
#include <cstdint>

// The server's days and weeks. Both begin at midnight in Greenwich, weeks on Mondays. What a player may do
// once a day goes by his own, see Players::dayOf.
inline constexpr std::int64_t hourSeconds = 3600, daySeconds = 24 * hourSeconds;
inline constexpr std::int64_t weekSeconds = 7 * daySeconds;
inline constexpr std::int64_t firstMonday = 4 * daySeconds;  // the clock began on a Thursday

constexpr std::int64_t dayOf(std::int64_t time) { return time / daySeconds; }
constexpr std::int64_t weekOf(std::int64_t time) { return (time - firstMonday) / weekSeconds; }
constexpr std::int64_t weekStart(std::int64_t week) { return firstMonday + week * weekSeconds; }

// The next or present week that is even (0) or odd (1): two events take turns.
constexpr std::int64_t eventWeek(std::int64_t time, int turn) {
    return weekOf(time) + (weekOf(time) % 2 != turn);
}
