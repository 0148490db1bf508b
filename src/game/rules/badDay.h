#pragma once

// Once a day the player's last stage again, with two things that go wrong and one that consoles.
namespace badDay {

// Today's three, unless they have been drawn.
void draw();

}  // namespace badDay
