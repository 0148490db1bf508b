#pragma once
#include "engine/object/Event.h"

namespace events {

inline constexpr Event<int> redDotChanged{
    "RefreshRedDotMsg"};  // by something that is not in the save: its id

}  // namespace events
