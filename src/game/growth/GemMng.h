#pragma once

// The gems that the player has, and those that he has set into his equipment.
class GemMng {
public:
    // Whether a slot may hold both entries.
    static bool IsCanMosaic(int oldId, int newId);
    // Whether a gem lies in the bag that would do good in that slot, 1 to 6; 0: in any of them.
    static bool HasBetterGem(int part);
    static bool CheckHasGemCanMerge();  // five alike
};
