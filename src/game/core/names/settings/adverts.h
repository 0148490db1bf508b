#pragma once

namespace settings {

inline constexpr int advertsUnasked = 78;  // today: no question before an advert, with item adFree ...
inline constexpr int ticketsUnasked = 79;  // ... and with a ticket: what he wants instead
enum Unasked { UseTicket = 1, WatchAdvert };
inline constexpr int wheelDraws = 98;  // in this cycle of the advert wheel
inline constexpr int wheelDrawsToday = 99;
inline constexpr int wheelEnd = 100;

}  // namespace settings
