/*
 * Keeps totals of damage and kills under the key that damageSources::statisticsKey makes of a
 * source, so sources with the same key share one total.
 */
#include "game/battle/stage/TowerStatistics.h"

#include <cmath>

#include "engine/base/lists.h"
#include "game/battle/damageSources.h"

void TowerStatistics::RecordTowerDamage(int source, double damage) {
    towerDamage[damageSources::statisticsKey(source)] += std::abs(damage);
}

int TowerStatistics::RecordTowerKill(int source) { return ++towerKill[damageSources::statisticsKey(source)]; }

// Replaces the damage totals instead of adding to them; the kills stay as they are.
void TowerStatistics::ReloadTowerDamage(const std::string& text) {
    towerDamage.clear();
    for (const std::vector<double>& row : numberRows(text, 2)) towerDamage[static_cast<int>(row[0])] = row[1];
}
