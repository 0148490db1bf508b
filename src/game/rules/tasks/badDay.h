#pragma once
#include <string>

// Once a day the player's last stage again, with two things that go wrong and one that consoles.
namespace badDay {

// Today's three, unless they have been drawn.
void ResetEffect();

// What lies in its chests, 0 to 2: all three open with the first victory of the day.
std::string chest(int index);

}  // namespace badDay
