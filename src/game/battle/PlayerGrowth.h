#pragma once

// What a player has made of hero, dragon and towers in the city.
struct PlayerGrowth {
    int attack = 0, health = 0;  // the hero's, on top of what everybody begins with
    int towerLevel = 1, dragonLevel = 1;
    float towerGain = 1.0f;  // times the attack of that level, through techs, antiques and tricks

    // Of an average player with gear who comes to a stage for the first time; of a hero who is so many times
    // stronger.
    static PlayerGrowth average(int stage, float power = 1.0f);
};
