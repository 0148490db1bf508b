#pragma once
#include <functional>
#include <span>
#include "game/core/panels/Panel.h"

class Button;

// A shelf unfolds beside its button and has a door to each of some panels. A tap beside the doors, the back
// key and another shelf that unfolds close it.
void hangDoors(Button& opener, Button& shelf, std::span<Button* const> doors,
               std::function<const Panel<>&(std::size_t door)> panelBehind);
bool isAnyShelfOpen();
