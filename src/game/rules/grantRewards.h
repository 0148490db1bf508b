#pragma once
#include <string>
#include <string_view>
#include <vector>

// Gives the player all that a reward names, and answers with the entries that show what came out of it: a box
// has been opened, and a piece of any kind has become a certain one. Pets and skins are only shown: whoever
// writes them into a reward has given them already.
std::vector<std::string> grantRewards(std::string_view reward, int source);
bool canGrant(
    std::string_view entry);  // whether there is a rule for its kind; else it is kept until there is
