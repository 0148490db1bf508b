/*
 * Turns rows of a table into volleys that monsters fire over time. For such a row begin checks the
 * shot count and the victim, makes the monster stand still and starts the routine fire on it. That
 * routine waits, picks a direction for each shot and hands it to the row's shoot function, which
 * spawns what flies. Both sides take the first delay from secondsUntilFirst, so standing and
 * shooting stay in step. Skill 32 has a routine of its own, because its monster shoots while it
 * moves.
 */
#include <algorithm>

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/skills/EnemySkill.h"
#include "game/battle/shots/BounceBullet.h"
#include "game/battle/shots/FixedPosBulletCtrl.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/configdb/enemyTables.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"

// Shots of monsters. What flies, how many, how fast and how strong they are says the table.
namespace {
// ---- one shot ----

bulletCtrl* ShootAtOnce(const Cast& cast, Vec2 from, Vec2 way) {
    // Null when nothing could be spawned, so those who set something more on the shot check it
    // first.
    const EnemySkillTable& row = *cast.row;
    bulletCtrl* const shot = SpawnSkill<bulletCtrl>(row.MainPrefab, from, 0.0f, row.Scale);
    if (shot) shot->init(cast.inTeam1, way, cast.strike(), row.MoveSpeed, row.Penetrate, row.Prefab2);
    return shot;
}

bulletCtrl* straight(const Cast& cast, Vec2 way) { return ShootAtOnce(cast, cast.from, way); }

bulletCtrl* comesBack(const Cast& cast, Vec2 way) {
    bulletCtrl* const shot = straight(cast, way);
    if (shot) shot->SetReturn(0.2f);
    return shot;
}

bulletCtrl* followsHero(const Cast& cast, Vec2 way) {
    bulletCtrl* const shot = straight(cast, way);
    if (shot) shot->SetTracePlayer(cast.row->Duration, 6.0f, 0.2f);
    return shot;
}

bulletCtrl* leavesNet(const Cast& cast, Vec2 way) {
    bulletCtrl* const shot = straight(cast, way);
    if (shot) shot->SetCreateNet();
    return shot;
}

// The offset is the way turned by a quarter: {1, 0} gives {0, 0.8}, so three parallel shots fly
// 0.8 apart. That needs a way of length one. Only the middle shot is returned, so a range in the
// row would not reach the outer two.
bulletCtrl* threeAbreast(const Cast& cast, Vec2 way) {
    const Vec2 aside = Vec2{-way.y, way.x} * 0.8f;
    ShootAtOnce(cast, cast.from + aside, way);
    ShootAtOnce(cast, cast.from - aside, way);
    return straight(cast, way);
}

// The others are no bulletCtrl.
bulletCtrl* bounces(const Cast& cast, Vec2 way) {
    const EnemySkillTable& row = *cast.row;
    if (auto* const shot = SpawnSkill<BounceBullet>(row.MainPrefab, cast.from, 0.0f, row.Scale))
        shot->init(cast.inTeam1, way, cast.strike(), row.Duration, row.MoveSpeed, row.Penetrate, row.Prefab2);
    // Null tells fire that there is no bulletCtrl to set a range on; a range in a row with this
    // function has no effect.
    return nullptr;
}

// BulletCount counts twice here: fire calls this once per shot, and each call sends out as many
// balls again. With 4 there are four rounds of four, at -90, -45, 0 and 45 degrees beside the way.
bulletCtrl* halfCircleBounces(const Cast& cast, Vec2 way) {
    const int count = cast.row->BulletCount;
    for (int i = 0; i < count; ++i) {
        const float turn = 180.0f * static_cast<float>(i) / static_cast<float>(count) - 90.0f;
        bounces(cast, Util::VectorRotate(way, radians(turn)));
    }
    return nullptr;
}

bulletCtrl* breaksIntoEight(const Cast& cast, Vec2 way) {
    constexpr int splinter = 135;
    const EnemySkillTable& row = *cast.row;
    // The throw strays by up to 22.5 degrees to either side of the way.
    way = Util::VectorRotate(way, radians(BaseGameCtrl::chance().between(-22.5f, 22.5f)));
    if (auto* const ball = SpawnSkill<FixedPosBulletCtrl>(row.MainPrefab, cast.from, 0.0f, row.Scale))
        ball->init(cast.inTeam1, way, cast.strike(), row.Range, row.MoveSpeed, 8, splinter, row.Scale);
    return nullptr;
}

// ---- all of them ----

struct Volley {
    enum Way { Aimed, Anywhere, Scattered };  // Anywhere: they keep together; Scattered: each by itself

    int skill;
    Cast::Victim victim = Cast::Anybody;
    Way way = Aimed;
    // Leaving out the end keeps a full circle from doubling its first shot. A fan that shall lie
    // evenly about its middle must therefore end one step further: -30 to 60 with 3 shots gives
    // -30, 0 and 30.
    float from = 0.0f,
          to = 0.0f;        // degrees beside that way over which they spread; the last one is none of them
    float after = 0.0f;     // seconds until the first one leaves,
    float every = 0.0f;     // and from one to the next
    bool aimsAnew = false;  // with each of them
    float stop = 0.0f;      // seconds that it stands still, besides those of the volley
    float range = 0.0f;     // 0: as far as they come
    bulletCtrl* (*shoot)(const Cast&, Vec2 way) = straight;
    SkillActTime when = SkillActTime::Anytime;
};

// The routines keep pointers to these rows while they wait, so the table has to outlive them.
constexpr Volley volleys[] = {
    {.skill = 1},
    {.skill = 2, .after = 0.8f, .shoot = breaksIntoEight},
    {.skill = 8, .from = -30.0f, .to = 60.0f, .shoot = bounces},
    {.skill = 12, .from = -22.5f, .to = 22.5f, .every = 0.15f},
    {.skill = 13, .from = -30.0f, .to = 90.0f, .stop = 0.5f, .shoot = bounces},
    {.skill = 14, .victim = Cast::Nearest, .every = 0.4f, .aimsAnew = true, .shoot = threeAbreast},
    {.skill = 15, .victim = Cast::Nearest, .way = Volley::Anywhere, .to = 360.0f, .every = 0.1f},
    {.skill = 16, .victim = Cast::Nearest, .way = Volley::Scattered, .every = 0.1f},
    {.skill = 17, .victim = Cast::Nearest, .to = 360.0f, .range = 7.0f, .shoot = leavesNet},
    {.skill = 19, .victim = Cast::Nearest, .shoot = comesBack},
    {.skill = 34, .victim = Cast::Hero, .way = Volley::Anywhere, .to = 360.0f, .every = 0.2f},
    {.skill = 35},
    {.skill = 38, .stop = 2.0f, .range = 3.0f},
    {.skill = 39, .from = -45.0f, .to = 45.0f, .stop = 2.0f, .range = 5.0f},
    {.skill = 40, .victim = Cast::Hero, .every = 1.0f, .aimsAnew = true, .shoot = halfCircleBounces},
    {.skill = 51, .shoot = followsHero},
};

// Whoever sees a boss gather himself has time to step aside.
constexpr float bossGathers = 0.5f;
// For a boss an after of 0 becomes 0.5 seconds, while 0.8 stays 0.8.
float secondsUntilFirst(const Cast& cast, const Volley& volley) {
    return cast.caster && cast.caster->isBoss() ? std::max(volley.after, bossGathers) : volley.after;
}

float anyAngle() { return BaseGameCtrl::chance().between(0.0f, 360.0f); }

// It belongs to the monster: nobody shoots who has fallen or is held.
Routine fire(Cast cast, const Volley* volley) {
    // The cast is taken by value because the routine goes on after begin has returned. The count
    // is at least 1, as begin checked, so the division below holds.
    const int count = cast.row->BulletCount;
    if (const float gathers = secondsUntilFirst(cast, *volley); gathers > 0.0f) co_await waitSeconds(gathers);
    // Drawn once for the whole volley: Anywhere turns the complete pattern by this angle, while
    // Scattered draws afresh for each shot.
    const float first = anyAngle(), step = (volley->to - volley->from) / static_cast<float>(count);
    for (int i = 0; i < count; ++i) {
        if (i > 0 && volley->every > 0.0f) co_await waitSeconds(volley->every);
        // Asked after the waits and before each shot, since the monster may have been caught
        // meanwhile; the rest of the volley is then dropped.
        if (cast.isHeld()) co_return;
        // The first shot keeps the aim that the cast came with, even after a delay.
        if (i > 0 && volley->aimsAnew) cast.lookAgain();
        const float middle = volley->way == Volley::Aimed      ? Util::getAngle2D(cast.from, cast.aim)
                             : volley->way == Volley::Anywhere ? first
                                                               : anyAngle();
        const Vec2 way = direction(middle + volley->from + step * static_cast<float>(i));
        bulletCtrl* const shot = volley->shoot(cast, way);
        if (shot && volley->range > 0.0f) shot->SetRange(volley->range);
    }
}

bool begin(Cast& cast, const Volley& volley) {
    if (cast.row->BulletCount < 1 || !cast.sees(volley.victim, cast.row->Range)) return false;
    // There is one pause fewer than there are shots: 4 shots at 0.15 seconds with no delay make
    // 0.45 seconds.
    cast.caster->SetStop(volley.stop + secondsUntilFirst(cast, volley) +
                         volley.every * static_cast<float>(cast.row->BulletCount - 1));
    cast.caster->start(fire(cast, &volley));
    return true;
}

// It runs, and fires to both sides of its way.
Routine fireWhileRunning(Cast cast) {
    constexpr float gathers = 1.0f, runs = 3.0f, every = 0.5f;  // seconds
    constexpr float standing = 0.1f;                            // units a second: he is only pushed
    co_await waitSeconds(gathers);
    cast.caster->slowDown(-2.0f, runs);
    // Shots leave in pairs, so 12 make six pairs, the last 2.5 seconds after the first and still
    // within the run. An odd one is dropped.
    for (int i = 0; i < cast.row->BulletCount / 2; ++i) {
        if (i > 0) co_await waitSeconds(every);
        if (cast.isHeld()) co_return;
        cast.lookAgain();
        const Vec2 running = cast.caster->GetVelocity();
        // A monster that hardly moves has no useful direction of its own, so the pair goes to both
        // sides of the line to its target instead.
        const Vec2 way = running.length() < standing ? cast.aim - cast.from : running;
        for (const float side : {-22.5f, 22.5f}) straight(cast, Util::VectorRotate(way, radians(side)));
    }
}
}  // namespace
ENEMY_SKILLS(volleys, begin);

ENEMY_SKILL(32, Anytime) {
    if (!cast.sees(Cast::Hero, cast.row->Range)) return false;
    // As long as the routine gathers before the run; change both together.
    cast.caster->SetStop(1.0f);
    cast.caster->start(fireWhileRunning(cast));
    return true;
}
