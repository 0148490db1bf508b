/*
 * Declares the events for the city's pages; pageChanged carries the index, while each of the
 * others stands for one fixed destination.
 */
#pragma once
#include "engine/object/Event.h"

namespace events {

inline constexpr Event<int> pageChanged{"MainPageChanged"};  // page index
inline constexpr Event<> showBuildings{"MShowPerform"};
inline constexpr Event<> showChallenges{"MShowChallege"};
inline constexpr Event<> showRole{"MShowRoleInfo"};
inline constexpr Event<> showStore{"MShowStore"};

}  // namespace events
