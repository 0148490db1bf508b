#pragma once
#include <string_view>
#include <vector>

#include "pack/tables/Texts.h"

struct Label;

// Tips are shown by number: the game's code names them in game/core/names/tips/, whose text is `names`, and
// templates write "#12". Tells each number that has no text, and each text that nobody asks for.
void checkAskedTips(std::string_view names, const std::vector<Label>& labels, const Texts& texts,
                    Problems& problems);
