/*
 * Plays a boss's clips and supplies what happens at their marks: strikes, dashes, explosions,
 * trails of puddles and a carried effect. Perform stores the act and plays its clip once;
 * playAgain, called from a mark, repeats it until the count is used up or there is nobody left to
 * fight. Perform must come first, since it finds the enemyCtrl on which the other steps rely.
 * Damage is taken from the skill's row and the boss's attack.
 */
#include "game/battle/enemies/BossSkills.h"

#include "engine/animation/Tween.h"
#include "game/battle/damageSources.h"
#include "game/battle/enemies/skills/EnemySkill.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/warnings/warnings.h"
#include "game/battle/zones/CircleExplode.h"
#include "game/battle/zones/PosionZoneCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/enemyTables.h"
#include "game/core/PoolMng.h"

namespace {
constexpr float smallest = 0.05f;                      // size with which it begins
constexpr float lineSeconds = 0.4f;                    // until he runs: each clip of a dash has its mark then
constexpr float trailLasts = 3.0f, trailRests = 0.5f;  // seconds
}  // namespace

void BossSkills::perform(const Act& toPlay) {
    enemy = find<enemyCtrl>();
    act = toPlay;
    timesLeft = act.times;
    play();
}

void BossSkills::play() {
    // Counted before the clip runs: with times = 3, perform leaves 2, two calls of playAgain bring
    // it to 0, and the third only lets him march.
    --timesLeft;
    enemy->SetAnimatorState(act.clip);
    if (act.line > 0.0f && enemy->foe())
        warnings::LineAlert(lineSeconds, enemy->getCenterPos(), *enemy->foe(), act.line, act.reach, {});
}

void BossSkills::fall() {
    // This also cuts off a trail that is still being laid. Puddles that already lie there are not
    // touched.
    stopRoutines();
    drop();
}

Strike BossSkills::strikeOf(int skill) const {
    // A skill without a row gives a strike of no damage, which still names its source.
    const EnemySkillTable* const row = ExcelDB::Instance().EnemySkillTable(skill);
    return {.damage = row ? enemy->Atk * row->Damage : 0.0f,
            .source = damageSources::monster(enemy->m_EnemyId)};
}

void BossSkills::use(int skill) const { EnemySkill::use(*enemy, skill, SkillActTime::AtMark); }

// Effect 0 means that no trail is left, so the width doesn't matter.
void BossSkills::dashToHero(int skill, float seconds) { dashWithTrail(skill, seconds, 0, 0.0f); }

void BossSkills::dashWithTrail(int skill, float seconds, int effect, float width) {
    const playerCtrl* const hero = enemy->foe();
    const EnemySkillTable* const row = ExcelDB::Instance().EnemySkillTable(skill);
    if (!hero || !row) return;
    enemy->FacePosition(hero->getCenterPos().x, true);
    // He runs the full range in the hero's direction, however near the hero is: with a range of 6
    // and the hero 2 away, the way goes 4 beyond him.
    const Vec2 way = (hero->getCenterPos() - enemy->getCenterPos()).normalised() * row->Range;
    const Vec2 from = enemy->position();
    enemy->BeDrageTo(from + way, seconds);
    if (effect > 0) start(leaveTrail(effect, from, from + way, seconds, width, strikeOf(skill)));
}

void BossSkills::stopDash() {
    enemy->endMoves();
    drop();
}

void BossSkills::playAgain() {
    if (!canAct()) return;
    // Marching comes first, so that he walks on if one of the next conditions ends the act.
    // Otherwise play sets the clip again.
    march();
    if (timesLeft <= 0 || !enemy->foe() || !enemy->foe()->object().isActive()) return;
    play();
}

void BossSkills::explode(Vec2 place, float radius, float seconds, int skill, int effect) const {
    const Strike does = strikeOf(skill);
    if (auto* const explosion = SpawnSkill<CircleExplode>(effect, place, 0.0f, smallest))
        explosion->init(enemy->inTeam1, 1.0f, seconds, radius, does.damage, does.source);
}

// Lays puddles one diameter apart, spreading the waits over the dash. A length of 6 and a radius
// of 0.5 give seven puddles, with a sixth of the time between two. The radius must be above 0, or
// the loop would never advance. With no length there is a single puddle at the start, and no
// division by 0. The strike is a copy taken when the dash began, so later changes of attack don't
// reach it.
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
    // Whatever he carried before goes first, so he never has two at once.
    drop();
    carried = PoolMng::Instance().SpawnSkill(effect, place, 0.0f, &object());
}

void BossSkills::drop() {
    if (carried) PoolMng::Instance().Despawn(*carried);
}
