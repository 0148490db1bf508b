#pragma once
#include "game/battle/towers/TowerAttr.h"

// A value of a tower as panels say it: all of it, and the part that antiques, gems and techs add.
struct TowerFigure {
    float value = 0.0f, added = 0.0f;
};

// What panels say about a tower. Great hits and their damage are percent.
struct TowerFigures {
    TowerFigure attack, health, reach, attackSpeed, greatHits, greatDamage, repairSeconds;
    TowerFigure armour;  // a share
    int suit = 0;        // four of its artifacts make a difference that no value tells
};
TowerFigures figuresOf(const TowerAttr& tower);
// How well it fights, to compare it with itself: what it does in a second, and how long it does so.
float strengthOf(const TowerFigures& tower);
