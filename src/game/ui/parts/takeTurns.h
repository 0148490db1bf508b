#pragma once
#include <functional>

class Button;

// Two buttons in one place, of which only one is there at a time: put on and take off. The second half of a
// double tap meets the other one, and would undo what the first has done.
void takeTurns(Button& one, std::function<void()> call, Button& other, std::function<void()> otherCall);
