#pragma once
#include <vector>

#include "pack/tables/Content.h"

// Every table that the game reads, with the columns of its record and without rows.
std::vector<WrittenTable> emptyTables();
