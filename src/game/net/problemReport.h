#pragma once
#include <string_view>

#include "engine/object/OwnedCall.h"

// What players tell the makers of the game, at most once in five minutes.
namespace problemReport {
enum Category { Purchase, Bug, Other };

// Under this name the device remembers the offer that was wanted last: reports tell it.
inline constexpr std::string_view lastOffer = "lastIapId";

// `sent`: the server has it. When nothing is written, when it is too early or nobody answers, the player is
// told.
void submit(Category category, std::string_view message, OwnedCall<> sent);
}  // namespace problemReport
