#pragma once
#include <vector>

#include "game/ui/parts/growth/AttrRow.h"

struct SaveArtiTable;

// What an artifact has at one level and at another: the level itself, and what it gives. None: below 0.
std::vector<AttrRow::Facts> levelRows(const SaveArtiTable& artifact, int before, int after);
// What becomes of a tower with that artifact in place of the one in its part: how much better it fights, and
// each value that changes.
std::vector<AttrRow::Facts> changeRows(const SaveArtiTable& artifact, int tower, int part);
