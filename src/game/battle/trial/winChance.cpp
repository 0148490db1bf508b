#include "game/battle/trial/winChance.h"

#include <algorithm>
#include <cmath>
#include <set>

#include "engine/base/lists.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/stageTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/names/attributes.h"
#include "game/growth/PlayerAttr.h"

namespace {
// Fitted to many battles of bench/balance against monsters of many strengths: what each strength is worth,
// how much of Kettle's health is enough, what an even fight asks for, how much more where they come from many
// places, so that no tower hits them all, and how much less on the first stages, where nobody shall lose
// while learning.
constexpr float heroWorth = 2.5f, towersWorth = 0.8f, dragonWorth = 2.4f, enoughDragon = 6.9f,
                careWorth = 2.5f, even = 11.2f, placesWorth = 0.6f, youth = 4.8f, youthStages = 16.0f;

float placesOf(const StageTable& stage) {
    const std::vector<std::vector<double>> places = numberRows(stage.Spawn, 2);
    return static_cast<float>(std::max<std::size_t>(std::set(places.begin(), places.end()).size(), 1));
}

float attackOfTowers() {
    float sum = 0.0f, count = 0.0f;
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable()) {
        if (!TowerMng::GetIsTowerUnlock(tower.Id)) continue;
        sum += TowerMng::GetTowerAttr(tower.Id).Attr(attributes::attack);
        ++count;
    }
    return sum / std::max(count, 1.0f);
}
}  // namespace

Strength strengthFor(const StageTable& stage) {
    const float health = std::log(static_cast<float>(stage.LevelEnemyHp)),
                attack = std::log(static_cast<float>(stage.LevelEnemyAtk));
    return {std::log(PlayerAttr::Instance().Attr(attributes::attack)) - health,
            std::log(attackOfTowers()) - health,
            std::log(DragonAttr::Instance().Attr(attributes::health)) - attack};
}

float worthOf(const Strength& lead) {
    return heroWorth * lead.hero + towersWorth * lead.towers + dragonWorth * lead.dragon;
}

float usefulStepOfDragon(const StageTable& stage, float step) {
    return std::clamp(enoughDragon - strengthFor(stage).dragon, 0.0f, step);
}

float winChance(const StageTable& stage, float care) {
    const float place = static_cast<float>(stage.Order);
    Strength strength = strengthFor(stage);
    strength.dragon = std::min(strength.dragon, enoughDragon);
    const float lead = worthOf(strength) - even - placesWorth * std::log(placesOf(stage)) +
                       youth * std::exp(-place / youthStages) + careWorth * (care - 0.5f);
    return 1.0f / (1.0f + std::exp(-lead));
}
