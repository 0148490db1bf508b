#include "game/battle/playerCtrl.h"

void playerCtrl::OwnExp(float) {}
void playerCtrl::RefreshAttr(int) {}
void playerCtrl::ReloadData(int, int, int, const std::vector<int>&, const std::vector<int>&, const std::string&) {}
void playerCtrl::SetDressUp(int) {}
void playerCtrl::SetRoleWeaponAni(bool) {}
