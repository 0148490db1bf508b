#pragma once

// All that machine players live from although the game has no panel for it yet: what tasks, presents and
// adverts will pay. As soon as one of them can be reached, its line goes and the players do it themselves.
namespace notBuiltYet {

void payDay(int adverts);  // tasks, presents, and as many adverts

}  // namespace notBuiltYet
