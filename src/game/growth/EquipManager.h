#pragma once

// The hero's equipment: he wears one piece in each of six slots, and has others in his bag. A piece is named
// by its sequence id.
class EquipManager {
public:
    static int slotOf(int seq);                      // in which it is worn; 0 for none
    static void ChangeRoleEquip(int slot, int seq);  // 0 takes off what is there
    static void removeEquip(int seq);                // for good, and from its slot first

    // Whether something better lies in the bag than what is worn in that slot; 0: in any of them.
    static bool HasBetterEquip(int slot);
    static bool HasRongheEquip();  // three alike that can be fused at once
};
