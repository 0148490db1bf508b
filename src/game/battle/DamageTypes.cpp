/*
 * Keeps two tables for a battle: the damage types of each source, and the share by which monsters
 * take an attribute. The Init and Update methods fill them, and lookups by source first go through
 * typeKey, so that what a tower leaves behind needs no entry of its own.
 */
#include "game/battle/DamageTypes.h"

#include "engine/base/lists.h"
#include "game/battle/damageSources.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/Util.h"

namespace {
constexpr int dragonElement = 6;

// What a tower leaves behind is of its tower's types.
int typeKey(int source) {
    if (source >= damageSources::firstOfDragon) return source;
    if (source >= damageSources::firstOfTenth) return damageSources::tower(10);
    // The tens digit names the tower: a number ending in 34 belongs to tower 3. Ten does not fit
    // into one digit and has its own range above.
    return source >= damageSources::firstLeftBehind ? damageSources::tower(source / 10 % 10) : source;
}
}  // namespace

void DamageTypes::InitTowerDamageType() {
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        DamageTypeDic[damageSources::tower(tower.Id)] = {tower.DamageType};
    }
}

void DamageTypes::InitDragonDamageType() { DamageTypeDic[damageSources::dragon] = {dragonElement}; }

void DamageTypes::UpdateSkillDamageType(int skillId) {
    const SkillTable* const skill = ExcelDB::Instance().SkillTable(skillId);
    if (!skill) return;
    // The key is the type of the skill, not its id, so skills of one type share an entry and the
    // last update replaces the list.
    std::vector<int>& types = DamageTypeDic[skill->Type];
    types.clear();
    for (const std::vector<double>& type : numberRows(skill->DamageType, 1))
        types.push_back(static_cast<int>(type[0]));
}

void DamageTypes::InitEnemyResistance(const std::string& text) {
    EnemyResistanceDic.clear();
    for (const std::vector<double>& entry : numberRows(text, 2)) {
        // The text holds percent: 25 becomes 0.25. If an attribute comes twice, the later entry
        // counts.
        EnemyResistanceDic[static_cast<int>(entry[0])] = static_cast<float>(entry[1]) * 0.01f;
    }
    // The additions must follow the text, whose entries are assigned and would overwrite them.
    Util::AttrAdd(EnemyResistanceDic, TowerMng::RefreshTechAttrValue());
    Util::AttrAdd(EnemyResistanceDic, DragonAttr::Instance().RefreshAddAttrValue());
}

const std::vector<int>* DamageTypes::GetDamageTypeFormSource(int source) const {
    return DamageTypeDic.find(typeKey(source));
}

float DamageTypes::EnemyResistance(int attribute) const {
    const float* const share = EnemyResistanceDic.find(attribute);
    return share ? *share : 0.0f;
}
