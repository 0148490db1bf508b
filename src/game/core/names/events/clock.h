#pragma once
#include "engine/object/Event.h"

namespace events {

inline constexpr Event<> dayChanged{"DayChanged"};  // after the daily resets
inline constexpr Event<> weekChanged{"WeekChanged"};
inline constexpr Event<> monthChanged{"MonthChanged"};
inline constexpr Event<> freeGoldDraw{"GoldGashaponFreeTime"};  // every second while a free gold draw waits

}  // namespace events
