#pragma once
#include "game/battle/towers/towerFigures.h"

struct SaveArtiTable;

// What other artifacts would make of our towers. Lists, arrows and red dots all go by the same measure.
namespace artifactChoice {

TowerFigures figuresWith(int tower, int part, const SaveArtiTable* artifact);  // null: the part is free

// Percent by which the tower fights better with it than with what it has in that part.
int gainOf(const SaveArtiTable& artifact, int tower, int part);
bool isBetterWaiting(int tower, int part);     // in the bag
bool isWanted(const SaveArtiTable& artifact);  // by one of the towers that the player has
bool isAnyWaiting();                           // for one of the towers that the player has
void fitAll();                                 // gives each tower the best that the others leave

}  // namespace artifactChoice
