#pragma once

// Raises our dragon for gold.
class DragonManager {
public:
    static int DragonUpgradeCost(int count = 1);  // of the next levels; 0 when there are not so many
    static bool CanUpgradeDragon();               // a level, now
    static bool DragonUpgrade(int count = 1);     // tells the player, also what is missing
};
