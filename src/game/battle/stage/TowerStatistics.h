#pragma once
#include <string>

#include "engine/base/OrderedMap.h"

// What the towers of a battle and its dragon have done. The hero keeps count of his own skills.
class TowerStatistics {
public:
    // By damageSources::statisticsKey.
    OrderedMap<int, double> towerDamage;
    OrderedMap<int, int> towerKill;

    void RecordTowerDamage(int source, double damage);
    int RecordTowerKill(int source);                  // answers how many it has by now
    void ReloadTowerDamage(const std::string& text);  // "key|damage,key|damage"
};
