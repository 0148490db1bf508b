#pragma once
#include <string>

#include "engine/object/Event.h"

namespace events {

inline constexpr Event<std::string> comparingContent{"Load_Info"};   // what to tell the player
inline constexpr Event<bool> contentReady{"LoadManager_LoadReady"};  // PoolManager can load by name

}  // namespace events
