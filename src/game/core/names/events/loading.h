#pragma once
#include "engine/object/Event.h"

namespace events {

inline constexpr Event<> loadingBegins{"LoadingOpen"};  // the player has to wait for an answer ...
inline constexpr Event<> loadingEnds{"LoadingClose"};   // ... and goes on
inline constexpr Event<> blockEnds{"PanelBlockClose"};

}  // namespace events
