#pragma once
#include <string_view>

// What players tell the makers of the game, at most once in five minutes.
namespace problemReport {
enum Category { Purchase, Bug, Other };

// Under this name the device remembers the offer that was wanted last: reports tell it.
inline constexpr std::string_view lastOffer = "lastIapId";

// False when nothing is written or it is too early, which the player is told, or when nobody knows the time.
bool submit(Category category, std::string_view message);
}  // namespace problemReport
