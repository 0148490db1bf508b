#pragma once
#include <cstdint>
#include <ctime>
#include <string>
#include <string_view>

// Numbers and dates as the player's language writes them, to be read by people alone. For programs there is
// numberText.
namespace localNumbers {
std::string text(float value);                // 0,8
std::string text(std::string withPoint);      // the same for what fmt has written
std::string grouped(std::int64_t number);     // 48.210, but 4821
std::string percent(std::string number);      // 12 %, for a number that has its sign and marks
std::string price(std::string_view dollars);  // 0,99 $, for $0.99 or any other sign
std::string date(std::time_t time);           // 20.6.2026, as it is in Greenwich
}  // namespace localNumbers
