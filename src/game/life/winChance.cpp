#include "game/life/winChance.h"

#include <cmath>

#include "engine/base/Vec2.h"
#include "engine/base/lists.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/attributes.h"
#include "game/growth/PlayerAttr.h"

namespace {
// Fitted to many battles of bench/balance against monsters of many strengths: what each strength is worth,
// what an even fight asks for, and how much less where all come from one side, so that every tower hits them,
// and on the first stages, where nobody shall lose while learning.
constexpr float heroWorth = 2.5f, towersWorth = 0.1f, dragonWorth = 2.6f, careWorth = 1.1f, even = 19.9f,
                sideWorth = 1.7f, youth = 5.7f, youthStages = 24.0f;

// 1 when all monsters come from one side, 0 when they come from everywhere.
float oneSided(const StageTable& stage) {
    Vec2 sum;
    float length = 0.0f;
    for (const std::vector<double>& row : numberRows(stage.Spawn, 2)) {
        const Vec2 place{static_cast<float>(row[0]), static_cast<float>(row[1])};
        sum = sum + place;
        length += place.length();
    }
    return length > 0.0f ? sum.length() / length : 0.0f;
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

float winChance(const StageTable& stage, float care) {
    const Strength his = strengthFor(stage);
    const float place = static_cast<float>(stage.Order);
    const float lead = heroWorth * his.hero + towersWorth * his.towers + dragonWorth * his.dragon - even +
                       sideWorth * oneSided(stage) + youth * std::exp(-place / youthStages) +
                       careWorth * (care - 0.5f);
    return 1.0f / (1.0f + std::exp(-lead));
}
