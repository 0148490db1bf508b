#pragma once

// Clocks can be wrong for a while: the device's, the server's, or one that was moved to try something out.
// What was stored by one that was ahead would block for weeks whatever waits for it. So a time that lies
// further ahead than it ever can is brought back to where it can lie.
namespace storedTimes {

// Those of the save that are about hours.
void mendHours();
// Those that are about days and weeks, and most of what was paid for. They are touched when a second
// day in a row begins with them: a clock that is behind for a while would end them for good.
void mendDays();
// One of these as it can be, until it is mended.
int get(int setting);

// For what is kept elsewhere: whether a wait is over that can be `longest` seconds at most.
bool isOver(int end, int longest);

}  // namespace storedTimes
