#pragma once
#include <string>

#include "game/core/names/features.h"

// Which features are open: most of them wait for a stage or for a player level. Without a row in
// UnlockFuncTable a feature stays closed.
class UnlockFuncMng {
public:
    static bool IsUnlockByGameStage(int idx, bool isRoleLv = false);
    static bool IsUnlockByRoleLv(int idx) { return IsUnlockByGameStage(idx, true); }
    // For what belongs to a feature: open unless a row of its own says otherwise.
    static bool IsChildUnlockByGameStage(int idx, bool isRoleLv);
    // As the table says, without the switch that opens everything for testers.
    static bool IsUnlock(int idx, int compare, bool isRoleLv, bool defaultValue);
    static bool CanShowRedDot(int idx);

    // The stage that opens it, as players know it; empty without a row.
    static std::string IsUnlock(int idx);
    // By whichever of the two it waits for.
    static bool isOpen(int idx);
    static std::string whatOpens(int idx);  // "Opens after stage 12."
    // Whether it is open. If not, a toast says what opens it.
    static bool checkOpen(int idx);
};
