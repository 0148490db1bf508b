#pragma once
#include <array>

#include "game/configdb/ExcelDB.h"
#include "game/growth/AttributeSet.h"

// Where a tower's artifact is noted, part 1 to 4.
constexpr int artifactPlace(int towerType, int part) { return towerType * 10 + part; }
inline constexpr int artifactParts = 4;
// The artifact that is there; null for none.
const SaveArtiTable* artifactIn(int towerType, int part, const PlayerSave& save = ExcelDB::ownSave());

// All that a tower has, null in free parts.
using FittedArtifacts = std::array<const SaveArtiTable*, artifactParts>;
FittedArtifacts artifactsOf(const PlayerSave& save, int towerType);
// What they give a tower together, suits included.
AttributeSet RefreshArtiAttrValue(const FittedArtifacts& fitted);
