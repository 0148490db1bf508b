/*
 * Declares the two opposite answers to a revive, neither carrying a value.
 */
#pragma once
#include "engine/object/Event.h"

namespace events {

inline constexpr Event<> revive{"DoReborn"};
inline constexpr Event<> giveUpRevive{"GiveUpReborn"};

}  // namespace events
