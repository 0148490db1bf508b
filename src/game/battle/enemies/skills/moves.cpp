#include <algorithm>
#include <array>
#include <span>

#include "engine/animation/Tween.h"
#include "game/battle/enemies/skills/Charges.h"
#include "game/battle/enemies/skills/EnemySkill.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/warnings/warnings.h"
#include "game/configdb/enemyTables.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/names/sounds/battle.h"

// The monster itself is the blow: it dashes along a line, or leaps out of the picture and lands on the hero.
// One that falls or is held meanwhile does neither, since what follows belongs to it.
namespace {
// ---- dashes: they hurt by its touch, as always ----

struct Dash {
    struct Run {
        float rest = 0.0f;  // seconds before it
        float warning = 0.3f;
    };

    int skill;
    SkillActTime when = SkillActTime::Anytime;
    float gathers = 0.0f;  // seconds between the warning and the run; the way is chosen by then
    float width = 0.85f, length = 10.0f;
    std::array<Run, 3> runs{};  // as many of them as the table has shots
};

constexpr Dash dashes[] = {
    {.skill = 3, .gathers = 0.5f},
    {.skill = 44, .width = 0.8f, .runs = {{{0.0f, 0.5f}, {2.5f, 0.3f}, {0.2f, 0.2f}}}},
};

float gathersFor(const Dash& plan) {
    return plan.gathers > 0.0f ? std::max(plan.gathers, warnings::secondsToLeave()) : 0.0f;
}

Vec2 wayToHero(const Cast& cast) {
    return (cast.hero->getCenterPos() - cast.caster->getCenterPos()).normalised();
}

std::span<const Dash::Run> runsOf(const Cast& cast, const Dash& plan) {
    return std::span(plan.runs).first(std::min<std::size_t>(plan.runs.size(), cast.row->BulletCount));
}

Routine dash(Cast cast, const Dash* plan) {
    const float seconds = plan->length / cast.row->MoveSpeed, gathers = gathersFor(*plan);
    for (const Dash::Run& run : runsOf(cast, *plan)) {
        if (run.rest > 0.0f) co_await waitSeconds(run.rest);
        if (!cast.hero || cast.isHeld()) co_return;
        enemyCtrl& monster = *cast.caster;
        monster.pose(run.warning + gathers + seconds);
        monster.FacePosition(cast.hero->position().x, true);
        monster.SetTrigger("skill01");
        warnings::LineAlert(run.warning, monster.getCenterPos(), *cast.hero, 0.5f * plan->width, plan->length,
                            {});
        co_await waitSeconds(run.warning);
        if (!cast.hero) co_return;
        const Vec2 way = wayToHero(cast) * plan->length;
        if (gathers > 0.0f) {
            SoundManager::Instance().PlaySound(sounds::enemyGathers);
            warnings::HoldLine(gathers, monster.getCenterPos(), monster.getCenterPos() + way,
                               0.5f * plan->width);
            co_await waitSeconds(gathers);
        }
        if (!cast.isHeld()) {
            monster.BeDrageTo(monster.position() + way, seconds);
            co_await waitSeconds(seconds);
        }
        monster.SetTrigger("run");
    }
}

bool beginDash(Cast& cast, const Dash& plan) {
    if (!cast.sees(Cast::Hero, plan.length) || cast.row->MoveSpeed <= 0.0f || cast.row->BulletCount < 1)
        return false;
    float seconds = 0.0f;
    for (const Dash::Run& run : runsOf(cast, plan))
        seconds += run.rest + run.warning + gathersFor(plan) + plan.length / cast.row->MoveSpeed;
    if (!Charges::begin(plan.skill, seconds)) return false;
    cast.caster->start(dash(cast, &plan));
    return true;
}

// ---- leaps ----

struct Leap {
    int skill;
    SkillActTime when = SkillActTime::Anytime;
    float gathers = 0.75f;  // seconds, like the next three
    float rises = 0.2f, falls = 0.2f;
    float warning = 1.0f;
    float radius = 1.5f;   // of the mark, and of the blow
    float follows = 1.4f;  // how fast the mark runs after the hero, who shall get away if he sees it in time
};

constexpr Leap leaps[] = {
    {.skill = 4},
    {.skill = 47, .rises = 0.5f, .falls = 0.5f, .radius = 3.0f, .follows = 0.5f},
};

constexpr Vec2 outOfPicture{0.0f, 30.0f};
constexpr float farAway = 0.2f;  // its size up there

void moveAndScale(enemyCtrl& monster, Vec2 place, float scale, float seconds) {
    monster.endMoves();  // whoever was dragging it lets go
    monster.BeDrageTo(place, seconds);
    tween(monster).scaleTo(monster.object().scale() * scale, seconds);
}

Routine land(Cast cast, const Leap* plan, Vec2 place) {
    enemyCtrl& monster = *cast.caster;
    const Vec2 feet = place - (monster.getCenterPos() - monster.position());
    monster.setPosition(feet + outOfPicture);
    moveAndScale(monster, feet, 1.0f / farAway, plan->falls);
    warnings::HoldCircle(plan->falls, place, plan->radius);
    co_await waitSeconds(plan->falls);
    monster.SetSimulated(true);
    monster.SetTrigger("run");
    SoundManager::Instance().PlaySound(sounds::enemyLands);
    if (cast.row->Prefab2 > 0) PoolMng::Instance().SpawnSkill(cast.row->Prefab2, feet);
    const bool isHit = cast.hero && distance(cast.hero->getCenterPos(), place) <= plan->radius;
    if (isHit) Strike{.damage = monster.Atk, .source = cast.source}.hit(*cast.hero);
}

Routine leap(Cast cast, const Leap* plan) {
    enemyCtrl& monster = *cast.caster;
    monster.pose(plan->gathers + plan->rises + plan->warning + plan->falls);
    monster.SetTrigger("skill02");
    SoundManager::Instance().PlaySound(sounds::enemyJumps);
    co_await waitSeconds(plan->gathers);
    if (cast.isHeld()) co_return monster.SetTrigger("run");
    monster.ClearBurn();  // nothing reaches it up there
    monster.SetSimulated(false);
    moveAndScale(monster, monster.position() + outOfPicture, farAway, plan->rises);
    co_await waitSeconds(plan->rises);
    if (!cast.hero) co_return;
    const auto fall = [cast, plan](Vec2 place) {
        if (cast.isAlive()) cast.caster->start(land(cast, plan, place));
    };
    warnings::CircleAlert(plan->warning, *cast.hero, plan->radius, fall, plan->follows);
}

bool beginLeap(Cast& cast, const Leap& plan) {
    if (!cast.sees(Cast::Hero, cast.row->Range)) return false;
    cast.caster->start(leap(cast, &plan));
    return true;
}
}  // namespace
ENEMY_SKILLS(dashes, beginDash);
ENEMY_SKILLS(leaps, beginLeap);
