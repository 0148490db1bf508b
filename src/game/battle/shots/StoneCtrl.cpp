/*
 * Prepares a falling stone and strikes the enemies around its place when colliderActive is called.
 * init has to come first, because the strike, the skill and the effect's scale set there decide
 * what the landing does and how far it reaches.
 */
#include "game/battle/shots/StoneCtrl.h"

#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/stage/Enemies.h"

COMPONENT(StoneCtrl);

namespace {
constexpr int stoneSource = 2;
constexpr int marbleBust = 13, starFall = 14;  // skills

constexpr float burnShare = 0.25f, burnInterval = 0.5f;
constexpr int burns = 4;

// What it crushes, at a scale of 1.
Vec2 reachOf(int skill) {
    if (skill == starFall) return {6.0f, 4.2f};
    return skill == marbleBust ? Vec2{5.2f, 2.8f} : Vec2{3.7f, 2.0f};
}
}  // namespace

void StoneCtrl::init(bool isOurs, int skillId, float scale, float damage) {
    arm(isOurs, {.damage = damage, .source = stoneSource});
    // At a damage of 100 this adds four burns of 25, half a second apart.
    if (skillId == starFall)
        strike.burn = {.damage = burnShare * damage, .interval = burnInterval, .times = burns};
    m_SkillId = skillId;
    fireBall->setScale(scale);
    effect->setScale(scale);
}

void StoneCtrl::colliderActive() {
    // The reach grows with the picture: skill 14 at a scale of 1.5 covers 9 by 6.3.
    const Vec2 reach = reachOf(m_SkillId) * effect->scale().x;
    for (enemyCtrl* enemy : Enemies::inCapsule(position(), reach, layers::targets(inTeam1)))
        strike.hit(*enemy);
}
