#pragma once
#include <vector>

struct SaveEquipTable;

// The hero's equipment: he wears one piece in each of six slots, and has others in his bag. A piece is named
// by its sequence id.
class EquipManager {
public:
    static int slotOf(int seq);                      // in which it is worn; 0 for none
    static void ChangeRoleEquip(int slot, int seq);  // 0 takes off what is there
    static void removeEquip(int seq);                // for good, and from its slot first

    // ---- new pieces: kinds are rows of EquipTable ----
    static SaveEquipTable CreateEquip(int equipId, int quality);  // nobody has it yet
    static void AddEquip(const SaveEquipTable& equip, int src);
    static int GetRandomEquipId(bool isSpecial);  // whether special ones may come, too; 0 when there are none
    // Weapons or other things, special ones or the others, as boxes hold them.
    static std::vector<SaveEquipTable> GetRandomEquipByQua(int count, int quality, bool isWeapon,
                                                           bool isSpec);

    // ---- what waits for the player ----
    // Whether something better lies in the bag than what is worn in that slot; 0: in any of them.
    static bool HasBetterEquip(int slot);
    static bool HasRongheEquip();  // three alike that can be fused at once
};
