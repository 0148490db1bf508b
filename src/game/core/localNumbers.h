#pragma once
#include <cstdint>
#include <ctime>
#include <string>

// Numbers and dates as the player's language writes them, to be read by people alone. For programs there is
// numberText.
namespace localNumbers {
std::string text(float value);             // 0,8
std::string text(std::string withPoint);   // the same for what fmt has written
std::string grouped(std::int64_t number);  // 48.210
std::string date(std::time_t time);        // 20.6.2026, as it is in Greenwich
}  // namespace localNumbers
