#pragma once
#include <string>

// Which features are open: most of them wait for a stage or for a player level. Without a row in
// UnlockFuncTable a feature stays closed.
namespace UnlockFuncMng {
bool IsUnlockByGameStage(int idx, bool isRoleLv = false);
inline bool IsUnlockByRoleLv(int idx) { return IsUnlockByGameStage(idx, true); }
// For what belongs to a feature: open unless a row of its own says otherwise.
bool IsChildUnlockByGameStage(int idx, bool isRoleLv);
// As the table says, without the switch that opens everything for testers.
bool IsUnlock(int idx, int compare, bool isRoleLv, bool defaultValue);
bool CanShowRedDot(int idx);
bool waitsForLevel(int idx);  // or else for a stage

// The stage that opens it, as players know it; empty without a row.
std::string IsUnlock(int idx);
// By whichever of the two it waits for.
bool isOpen(int idx);
std::string whatOpens(int idx);  // "Opens after stage 12."
// Whether it is open. If not, a toast says what opens it.
bool checkOpen(int idx);
}  // namespace UnlockFuncMng
