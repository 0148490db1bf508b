#pragma once
#include "game/configdb/ExcelDB.h"
#include "game/growth/AttributeSet.h"

// Where a tower's artifact is noted, part 1 to 4.
constexpr int artifactPlace(int towerType, int part) { return towerType * 10 + part; }
inline constexpr int artifactParts = 4;
// The artifact that is there; null for none.
const SaveArtiTable* artifactIn(int towerType, int part, const PlayerSave& save = ExcelDB::ownSave());

// What a tower has from its artifacts, suits included.
AttributeSet artifactEffects(const PlayerSave& save, int towerType);
