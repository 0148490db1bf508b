/*
 * Spawns one cut straight along way(), which the derived skill supplies, or two turned to either
 * side of it once the hero has the attribute for it.
 */
#include "game/battle/skills/SlashSkill.h"

#include "game/battle/hero/playerCtrl.h"
#include "game/battle/skills/Skill03Collider.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"

namespace {
constexpr int twoCuts = 39, largerCuts = 40;  // attributes
constexpr float aside = 30.0f;                // degrees, to either side
constexpr float growth = 0.2f;
}  // namespace

void SlashSkill::act() {
    if (hero->InitAttr[twoCuts] <= 0.0f) return shoot(0.0f);
    shoot(-aside);
    shoot(aside);
}

void SlashSkill::shoot(float turn) const {
    const Vec2 ahead = way();
    // The growth is added, not multiplied: a size of 1.5 becomes 1.7. Both cuts of a pair get it.
    const float scale = size() + (hero->InitAttr[largerCuts] > 0.0f ? growth : 0.0f);
    auto* const cut = SpawnSkill<Skill03Collider>(table->MainPrefab, hero->getCenterPos(),
                                                  degrees(std::atan2(ahead.y, ahead.x)) + turn, scale);
    if (cut) cut->init(hero->InTeam1(), hit(), *table);
}
