#pragma once
#include <string>
#include <string_view>

// What a player was given before the game can hand it out, such as the first artifacts. It waits in his save.
namespace keptRewards {
void keep(std::string_view entry);
// Takes out all for which there is a rule by now, boxes too.
std::string takeReady();
}  // namespace keptRewards
