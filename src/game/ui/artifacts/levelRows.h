#pragma once
#include <vector>

#include "game/ui/parts/AttrRow.h"

struct SaveArtiTable;

// What an artifact has at one level and at another: the level itself, and what it gives. None: below 0.
std::vector<AttrRow::Facts> levelRows(const SaveArtiTable& artifact, int before, int after);
// What a tower has from the fitted one, and from the other one in its place.
std::vector<AttrRow::Facts> changeRows(const SaveArtiTable& fitted, const SaveArtiTable& other, int tower);
