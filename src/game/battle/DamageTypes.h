#pragma once
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"

// Of what types the attacks of a battle are, and how its monsters take them.
class DamageTypes {
public:
    OrderedMap<int, std::vector<int>> DamageTypeDic;  // by source
    OrderedMap<int, float> EnemyResistanceDic;        // by attribute: shares of the damage

    void InitTowerDamageType();
    void InitDragonDamageType();
    void UpdateSkillDamageType(int skillId);
    void InitEnemyResistance(const std::string& text);  // StageTable::EnemyResistance

    const std::vector<int>* GetDamageTypeFormSource(int source) const;  // none: it has no types
    float EnemyResistance(int attribute) const;
};
