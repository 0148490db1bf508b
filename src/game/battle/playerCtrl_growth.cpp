/*
 * Fills InitAttr with the value PlayerAttr has for each row of AttrTable, then derives maxHp from
 * it.
 */
#include "game/battle/playerCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/attributes.h"
#include "game/growth/PlayerAttr.h"

void playerCtrl::readAttributes() {
    for (const AttrTable& row : ExcelDB::Instance().AttrTable()) InitAttr.set(row.Id, PlayerAttr::Instance().Attr(row.Id));
    refreshMaxHp();
}

// 100 health at a rate of 0.2 makes 120. curHp is not touched, so whoever wants him healed sets it
// afterwards.
void playerCtrl::refreshMaxHp() { maxHp = InitAttr[attributes::health] * (1.0f + InitAttr[attributes::healthRate]); }

int playerCtrl::startSkill() const {
    const EquipTable* const weapon = ExcelDB::Instance().EquipTable(1);
    return weapon ? weapon->SkillId : 0;
}

void playerCtrl::OwnExp(float) {}
void playerCtrl::RefreshAttr(int) {}
void playerCtrl::ReloadData(int, int, int, const std::vector<int>&, const std::vector<int>&, const std::string&) {}
void playerCtrl::SetDressUp(int) {}
void playerCtrl::SetRoleWeaponAni(bool) {}
