#pragma once

struct StageTable;

// How strong the player is for the monsters of a stage, as logarithms: his and his towers' attack against
// their health, and Kettle's health against their attack.
struct Strength {
    float hero = 0.0f, towers = 0.0f, dragon = 0.0f;
};
Strength strengthFor(const StageTable& stage);
// What a lead is worth in a battle, or a step forward, as the logarithm of the odds.
float worthOf(const Strength& lead);
// How much of such a step of Kettle's health still counts there: more than enough helps nobody.
float usefulStepOfDragon(const StageTable& stage, float step);

// How likely he wins it. `care`: 1 for who keeps out of the crowd, 0 for who walks through it.
float winChance(const StageTable& stage, float care);
