#pragma once
#include "game/configdb/PlayerSave.h"
#include "game/growth/AttributeSet.h"

// Where a tower's artifact is noted, part 1 to 4.
constexpr int artifactPlace(int towerType, int part) { return towerType * 10 + part; }
inline constexpr int artifactParts = 4;

// What a tower has from its artifacts, suits included.
AttributeSet artifactEffects(const PlayerSave& save, int towerType);
