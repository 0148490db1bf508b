/*
 * Keeps the books on damage: how much each source has dealt and killed, which damage types a
 * source has, and how well enemies resist each attribute. Sources are folded into shared keys
 * first, so what a tower leaves behind is looked up under its tower. The Init methods fill the
 * dictionaries that the two getters at the end read, and before that a source has no types and a
 * resistance is zero.
 */
#include <cmath>

#include "engine/base/lists.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/damageSources.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/Util.h"

namespace {
constexpr int dragonElement = 6;

// What a tower leaves behind is of its tower's types.
int typeKey(int source) {
    // The ranges are tested from the highest down, so each test can rely on the ones before it.
    // The tenth tower has its own range because one digit can't say ten; for the others the tens
    // digit is the tower, so a source ending in 34 gives 34 / 10 % 10 = 3.
    if (source >= damageSources::firstOfDragon) return source;
    if (source >= damageSources::firstOfTenth) return damageSources::tower(10);
    return source >= damageSources::firstLeftBehind ? damageSources::tower(source / 10 % 10) : source;
}
}  // namespace

void BaseGameCtrl::RecordTowerDamage(int source, double damage) {
    towerDamage[damageSources::statisticsKey(source)] += std::abs(damage);
}

void BaseGameCtrl::RecordTowerKill(int source) { ++towerKill[damageSources::statisticsKey(source)]; }

void BaseGameCtrl::ReloadTowerDamage(const std::string& text) {
    towerDamage.clear();
    for (const std::vector<double>& row : numberRows(text, 2)) towerDamage[static_cast<int>(row[0])] = row[1];
}

void BaseGameCtrl::InitDragonDamageType() { DamageTypeDic[damageSources::dragon] = {dragonElement}; }

// A text entry of 25 is stored as a share of 0.25. The gains of towers and dragon are added on
// top, so they must come after the clearing and the text.
void BaseGameCtrl::InitEnemyResistance(const std::string& text) {
    EnemyResistanceDic.clear();
    for (const std::vector<double>& entry : numberRows(text, 2)) {
        EnemyResistanceDic[static_cast<int>(entry[0])] = static_cast<float>(entry[1]) * 0.01f;
    }
    Util::AttrAdd(EnemyResistanceDic, TowerMng::RefreshTechAttrValue());
    Util::AttrAdd(EnemyResistanceDic, DragonAttr::Instance().RefreshAddAttrValue());
}

void BaseGameCtrl::InitTowerDamageType() {
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        DamageTypeDic[damageSources::tower(tower.Id)] = {tower.DamageType};
    }
}

// The types are kept under the skill's Type, not its id, so a later skill of the same Type
// replaces them. An unknown id leaves the dictionary as it was.
void BaseGameCtrl::UpdateSkillDamageType(int skillId) {
    const SkillTable* const skill = ExcelDB::Instance().SkillTable(skillId);
    if (!skill) return;
    std::vector<int>& types = DamageTypeDic[skill->Type];
    types.clear();
    for (const std::vector<double>& type : numberRows(skill->DamageType, 1))
        types.push_back(static_cast<int>(type[0]));
}

const std::vector<int>* BaseGameCtrl::GetDamageTypeFormSource(int source) const {
    return DamageTypeDic.find(typeKey(source));
}

float BaseGameCtrl::EnemyResistance(int attribute) const {
    const float* const share = EnemyResistanceDic.find(attribute);
    return share ? *share : 0.0f;
}
