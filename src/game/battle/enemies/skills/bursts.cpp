/*
 * Carries out skills that strike a place on the ground, each described by a row of bursts. The
 * path is begin, which finds a target and stops the monster, then mark, which picks the place and
 * shows the warning, then land, which lays the DamageArea and queues what follows. Rows with
 * isMany go through markMany, which calls mark once for each. Each later step has its own copy of
 * the Cast, but only a reference or pointer to the Burst, so rows that go through mark must have
 * static storage.
 */
#include "engine/animation/Tween.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/DamageArea.h"
#include "game/battle/enemies/skills/EnemySkill.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/warnings/warnings.h"
#include "game/configdb/enemyTables.h"
#include "game/core/PoolMng.h"

// Something lands on the ground and hurts whoever is there. A mark shows where, until it comes; and it comes
// also when the monster has fallen meanwhile. Effect and damage are in the table. The marks of a boss' clips
// use some of them.
namespace {
struct Burst {
    enum Place { Here, AtVictim, BelowHero };
    struct Ring {
        float from = 0.0f, to = 0.0f;  // units, to any side
    };
    struct Mark {
        float seconds = 0.0f;  // 0: it comes at once
        float radius = 0.0f;   // 0: as far as the skill reaches
        float follows = 0.0f;  // BelowHero: how fast it runs after him
    };
    // Skill 7 is there for 0.9 seconds but passes 0 to 0.3 as its collider time. The default end
    // of 100 lies beyond the longest area in the table, which lasts 30 seconds.
    struct Area {
        float seconds = 0.0f;
        float rest = 0.0f;  // after which it hurts again; 0: everybody once
        float opens = 0.0f, closes = 100.0f;
    };

    int skill;
    SkillActTime when = SkillActTime::Anytime;
    Place place = Here;
    Ring off{};           // that place
    bool isMany = false;  // as many as the table has shots
    float every = 0.0f;   // seconds from one of them to the next
    float stop = 0.0f;    // seconds that the monster stands still
    Mark mark{};
    bool isThrown = false;  // the second effect is seen on its way
    Area area{};
    Strike::Rate slow{};
    bool isForHero = false;       // alone
    Cast::Sequel then = nullptr;  // when it is over
};

void lay(const Cast& cast, int effect, Vec2 place, const Burst& burst) {
    DamageArea* const area = SpawnSkill<DamageArea>(effect, place, 0.0f, cast.row->Scale);
    if (!area) return;
    area->arm(cast.inTeam1, {.damage = cast.damage, .source = cast.source, .slow = burst.slow});
    area->spareBuildings(burst.isForHero);
    area->last(burst.area.seconds);
    area->SetColliderTime(burst.area.opens, burst.area.closes);
    // Skill 11 lasts 6.6 seconds and repeats with a rest of 0.5; skill 45 has no rest, so repeat
    // is not called.
    if (burst.area.rest > 0.0f) area->repeat(burst.area.rest);
}

// ---- what follows ----

void splashes(const Cast& cast, Vec2 place) {
    constexpr int drop = 169;
    PoolMng::Instance().SpawnSkill(cast.row->Prefab2, place);
    cast.shootAround(place, drop);
}

// Prefab2 is the shot here, whereas splashes uses it for the effect on the ground.
void comesTrue(const Cast& cast, Vec2 place) {
    constexpr int flash = 173;
    PoolMng::Instance().SpawnSkill(flash, place);
    cast.shootAround(place, cast.row->Prefab2);
}

void bristles(const Cast& cast, Vec2 place) { cast.shootAround(place, cast.row->Prefab2); }

void staysBad(const Cast& cast, Vec2 place) {
    // It may be a local because lay reads it only during the call. Its own sequel would not run
    // either, since lay does not call follow, so the chain ends here.
    constexpr Burst badAir{.skill = 31, .area = {5.0f, 0.5f}};
    lay(cast, cast.row->Prefab2, place, badAir);
}

// ---- all of them ----

constexpr Burst bursts[] = {
    {.skill = 7, .when = SkillActTime::Death, .mark = {1.0f, 0.77f}, .area = {0.9f, 0.0f, 0.0f, 0.3f}},
    {.skill = 11, .place = Burst::AtVictim, .stop = 2.0f, .mark = {0.5f, 2.75f}, .area = {6.6f, 0.5f}},
    {.skill = 20, .stop = 1.5f, .area = {1.5f, 0.5f}, .slow = {0.5f, 1.5f}, .isForHero = true},
    {.skill = 23,
     .place = Burst::BelowHero,
     .stop = 1.0f,
     .mark = {1.0f, 1.82f, 0.5f},
     .area = {1.24f, 0.5f}},
    {.skill = 24,
     .off = {2.0f, 6.0f},
     .isMany = true,
     .stop = 1.0f,
     .mark = {1.0f, 1.8f},
     .area = {2.8f, 0.5f}},
    {.skill = 27, .place = Burst::BelowHero, .stop = 1.0f, .mark = {0.5f, 2.4f, 0.5f}, .area = {5.0f, 0.5f}},
    {.skill = 29, .area = {3.0f, 0.5f}},
    {.skill = 30, .area = {0.8f, 0.5f}, .then = splashes},
    {.skill = 31, .area = {0.8f, 0.5f}, .then = staysBad},
    {.skill = 33, .area = {0.8f}, .then = comesTrue},
    {.skill = 36, .when = SkillActTime::Death, .area = {0.4f}, .then = bristles},
    {.skill = 41,
     .place = Burst::AtVictim,
     .mark = {1.0f, 2.5f},
     .isThrown = true,
     .area = {1.5f, 0.0f, 0.0f, 0.2f}},
    {.skill = 42, .when = SkillActTime::Death, .mark = {0.5f, 1.0f}, .area = {1.2f}, .slow = {0.5f, 2.0f}},
    {.skill = 43, .when = SkillActTime::Death, .area = {3.0f, 0.5f}},
    {.skill = 45, .stop = 2.0f, .mark = {1.0f}, .area = {1.24f}},
    {.skill = 48,
     .place = Burst::BelowHero,
     .off = {1.0f, 5.0f},
     .isMany = true,
     .every = 0.3f,
     .mark = {1.0f, 1.0f},
     .area = {1.24f}},
    {.skill = 58,
     .when = SkillActTime::AtMark,
     .place = Burst::BelowHero,
     .mark = {1.5f, 2.5f, 2.8f},
     .area = {30.0f, 0.5f}},
    {.skill = 62,
     .when = SkillActTime::AtMark,
     .place = Burst::AtVictim,
     .mark = {0.6f, 1.0f},
     .area = {1.0f, 0.0f, 0.0f, 0.3f}},
};

void land(const Cast& cast, const Burst& burst, Vec2 place) {
    lay(cast, cast.row->MainPrefab, place, burst);
    // The sequel comes when the area's time is up, at the same place: skill 31 hurts for 0.8
    // seconds, and then staysBad lays 5 seconds more. Rows without one pass null, which follow
    // ignores.
    cast.follow(burst.area.seconds, place, burst.then);
}

void throwTo(const Cast& cast, Vec2 place, float seconds) {
    Object* const thrown = PoolMng::Instance().SpawnSkill(cast.row->Prefab2, cast.from);
    if (!thrown) return;
    // The flight takes as long as the mark, so it arrives when the blow falls. It rises to 0.3 of
    // the way, 1.5 for 5 units, and does no damage itself.
    tween(*thrown).jumpTo(place, 0.3f * distance(cast.from, place), seconds).then([thrown] {
        PoolMng::Instance().Despawn(*thrown);
    });
}

void mark(const Cast& cast, const Burst& burst) {
    // The Cast is copied because the blow may come long after the caller's has gone.
    const auto blow = [cast, &burst](Vec2 place) { land(cast, burst, place); };
    // The same Scale goes to the area in lay, so mark and effect grow together. Skill 45 gives no
    // radius and takes the table's Range.
    const float radius = cast.row->Scale * (burst.mark.radius > 0.0f ? burst.mark.radius : cast.row->Range);
    const bool runsAfterHero = burst.mark.follows > 0.0f && cast.hero;
    // The alert tells blow where the chase has ended, so the offset and the throw below do not
    // apply to these rows. Without a hero the mark stays at a fixed place instead.
    if (runsAfterHero)
        return warnings::CircleAlert(burst.mark.seconds, *cast.hero, radius, blow, burst.mark.follows);
    // Skill 24 lands 2 to 6 units from the monster, in any direction; rows without off get zero
    // and hit the place itself.
    const Vec2 off = direction(BaseGameCtrl::chance().between(0.0f, 360.0f)) *
                     BaseGameCtrl::chance().between(burst.off.from, burst.off.to);
    const Vec2 place = (burst.place == Burst::Here ? cast.from : cast.aim) + off;
    if (burst.isThrown) throwTo(cast, place, burst.mark.seconds);
    // Without a mark, as for skill 29, the blow falls within this very call.
    burst.mark.seconds > 0.0f ? warnings::CircleAlert2(burst.mark.seconds, place, radius, blow) : blow(place);
}

Routine markMany(Cast cast, const Burst* burst) {
    for (int i = 0; i < cast.row->BulletCount; ++i) {
        // The first comes without delay: four marks of skill 48 begin at 0, 0.3, 0.6 and 0.9
        // seconds.
        if (i > 0 && burst->every > 0.0f) co_await waitSeconds(burst->every);
        // isHeld is true only of a living monster, so its death does not end the series at this
        // check.
        if (cast.isHeld()) co_return;
        // Aims afresh for each mark, as the hero may have walked on. If he is not found, the last
        // aim is used again.
        cast.sees(Cast::Hero, 100.0f);
        mark(cast, *burst);
    }
}

bool begin(Cast& cast, const Burst& burst) {
    // Rows that strike Here also wait for the hero: a tower within reach does not set them off.
    const Cast::Victim victim = burst.place == Burst::AtVictim ? Cast::Anybody : Cast::Hero;
    // A dying monster needs nobody in range. Its aim is then never set, which does no harm as the
    // Death rows all strike Here.
    if (burst.when != SkillActTime::Death && !cast.sees(victim, cast.row->Range)) return false;
    cast.caster->SetStop(burst.stop);
    if (!burst.isMany) {
        mark(cast, burst);
    } else {
        cast.caster->start(markMany(cast, &burst));
    }
    return true;
}
}  // namespace
ENEMY_SKILLS(bursts, begin);
