#pragma once

// The equipment that the player has.
class EquipManager {
public:
    // Whether something better lies in the bag than what is worn in that slot, 1 to 6; 0: in any of them.
    static bool HasBetterEquip(int slot);
    static bool HasRongheEquip();  // three alike that can be fused at once
};
