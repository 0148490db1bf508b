#include "game/life/winChance.h"

#include <cmath>

#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/attributes.h"
#include "game/growth/PlayerAttr.h"

namespace {
// Fitted to battles of bench/balance, all stages: what each strength is worth, and an even fight.
// Which asks for more on later stages, whose crowds are larger.
constexpr float heroWorth = 2.3f, towersWorth = 1.2f, dragonWorth = 2.9f, careWorth = 0.3f, even = 19.6f,
                evenGrowth = 0.0115f;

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

float winChance(const StageTable& stage, float care) {
    const Strength his = strengthFor(stage);
    const float lead = heroWorth * his.hero + towersWorth * his.towers + dragonWorth * his.dragon - even -
                       evenGrowth * static_cast<float>(stage.Order) + careWorth * (care - 0.5f);
    return 1.0f / (1.0f + std::exp(-lead));
}
