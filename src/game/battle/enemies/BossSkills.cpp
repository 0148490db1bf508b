#include "game/battle/enemies/BossSkills.h"

#include "engine/animation/Tween.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/zones/CircleExplode.h"
#include "game/battle/zones/PosionZoneCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/PoolMng.h"

namespace {
constexpr int bossExplosion = 211;                     // effect
constexpr float smallest = 0.05f;                      // size with which it begins
constexpr float trailLasts = 3.0f, trailRests = 0.5f;  // seconds
}  // namespace

void BossSkills::perform(EnemyAnimatorState toPlay, int times) {
    enemy = find<enemyCtrl>();
    clip = toPlay;
    timesLeft = times - 1;
    enemy->SetAnimatorState(clip);
}

Strike BossSkills::strikeOf(int skill) const {
    const EnemySkillTable* const row = ExcelDB::Instance().EnemySkillTable(skill);
    return {.damage = row ? enemy->Atk * row->Damage : 0.0f};
}

void BossSkills::dashToHero(float range, float seconds) {
    const playerCtrl* const hero = enemy->foe();
    if (!hero) return;
    enemy->FacePosition(hero->getCenterPos().x, true);
    const Vec2 way = (hero->getCenterPos() - enemy->getCenterPos()).normalised();
    enemy->BeDrageTo(enemy->position() + way * range, seconds);
}

void BossSkills::stopDash() {
    killMoves(object());
    enemy->StopDrag();
    drop();
}

void BossSkills::playAgain() {
    if (!canAct()) return;
    march();
    if (timesLeft <= 0 || !enemy->foe() || !enemy->foe()->object().isActive()) return;
    --timesLeft;
    enemy->SetAnimatorState(clip);
}

void BossSkills::explode(Vec2 place, float radius, float seconds, int skill) const {
    if (auto* const explosion = SpawnSkill<CircleExplode>(bossExplosion, place, 0.0f, smallest))
        explosion->init(enemy->inTeam1, 1.0f, seconds, radius, strikeOf(skill).damage, 0);
}

Routine BossSkills::leaveTrail(int effect, Vec2 from, Vec2 to, float seconds, float radius, Strike does) {
    const float length = distance(from, to), step = 2.0f * radius;
    const bool isOurs = enemy->inTeam1;
    for (float way = 0.0f; way <= length; way += step) {
        if (way > 0.0f) co_await waitSeconds(seconds * step / length);
        const Vec2 place = mix(from, to, length > 0.0f ? way / length : 0.0f);
        if (auto* const puddle = SpawnSkill<PosionZoneCtrl>(effect, place, 0.0f, radius))
            puddle->init(isOurs, does, trailLasts, trailRests);
    }
}

void BossSkills::carry(int effect, Vec2 place) {
    drop();
    carried = PoolMng::Instance().SpawnSkill(effect, place, 0.0f, &object());
}

void BossSkills::drop() {
    if (carried) PoolMng::Instance().Despawn(*carried);
}
