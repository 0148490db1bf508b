/*
 * Answers questions about one side's towers from its three maps: which type stands on which
 * ground, the object built there, and how often each tower card was taken. Cards are tied to a
 * tower through AdditionId in their table row, and a card without a row belongs to none.
 */
#include "game/battle/Side.h"

#include "game/battle/cards/towerChoices.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/towerTables.h"

namespace {
bool isFor(int card, int towerId) {
    const TowerSkillTable* const row = ExcelDB::Instance().TowerSkillTable(card);
    return row && row->AdditionId == towerId;
}
}  // namespace

std::vector<TowerCtrl*> Side::standing() const {
    std::vector<TowerCtrl*> all;
    all.reserve(buildTowers.size());
    for (const auto& [ground, built] : buildTowers) {
        if (TowerCtrl* const tower = built ? built->find<TowerCtrl>() : nullptr) all.push_back(tower);
    }
    return all;
}

TowerCtrl* Side::GetTower(int towerId) const {
    for (const auto& [ground, built] : buildTowers) {
        // A ground may hold an empty reference or an object without a TowerCtrl; both are passed
        // over.
        TowerCtrl* const tower = built ? built->find<TowerCtrl>() : nullptr;
        if (tower && tower->m_TowerId == towerId) return tower;
    }
    return nullptr;
}

int Side::GetUpgradeTowerTimes(int towerId) const {
    int times = 0;
    // Adds one for each different card of the tower, however often it was taken: cards taken three
    // times and once give 2.
    for (const auto& [card, taken] : dic_towerSkillTimes) times += isFor(card, towerId);
    return times;
}

int Side::nextGround() const {
    // Fills gaps first: with 0 and 2 taken the answer is 1. GroundCount is not asked, so
    // freeGrounds must tell whether there is room.
    int ground = 0;
    while (towerIds.contains(ground)) ++ground;
    return ground;
}

std::vector<int> Side::takenSkillsOf(int towerId) const {
    std::vector<int> taken;
    for (const auto& [card, times] : dic_towerSkillTimes) {
        // The card that builds a tower carries the tower's own id, which is how it is told apart.
        // A card taken three times is put in three times.
        if (isFor(card, towerId) && card != towerId)
            taken.insert(taken.end(), static_cast<std::size_t>(times), card);
    }
    return taken;
}

TowerChoices Side::towerChoices(bool canBuild) const {
    return {dic_towerSkillTimes, freeGrounds(), canBuild};
}
