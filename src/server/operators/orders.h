#pragma once
#include <string>
#include <vector>

#include "server/world/World.h"

// What somebody who runs a world can have done, while its servers run: {"ban", "1002"}.
namespace orders {

std::string help();
// Prints what came of it. False, and nothing has changed, when it can't be done.
bool carryOut(World& world, const std::vector<std::string>& words);

}  // namespace orders
