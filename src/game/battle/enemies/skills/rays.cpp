#include "game/battle/DamageArea.h"
#include "game/battle/enemies/skills/Charges.h"
#include "game/battle/enemies/skills/EnemySkill.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/warnings/warnings.h"
#include "game/battle/zones/PosionZoneCtrl.h"
#include "game/configdb/enemyTables.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"

// Something long comes out of the monster: a beam, a stab, a wall of air. A line on the ground turns with its
// victim and shows where. Nothing comes when the monster falls or is held before that. Effects are drawn to
// the right. The marks of a boss' clips use some of them.
namespace {
struct Ray {
    struct Mark {  // as large as what comes
        float seconds = 0.3f;
        float width = 1.0f, length = 10.0f;
    };
    struct Area {
        float opens = 0.0f, closes = 100.0f;  // seconds of its life between which it hurts
        float seconds = 0.0f;                 // 0: as long as it is seen
        float rest = 0.0f;                    // after which it hurts again; 0: everybody once
    };

    int skill;
    SkillActTime when = SkillActTime::Anytime;
    Cast::Victim victim = Cast::Hero;
    bool isAimed = true;      // else the first one goes to the right
    bool walksAlong = false;  // with the monster
    // Degrees beside that way over which several spread; the last one is none of them.
    float from = 0.0f, to = 0.0f;
    float stop = 0.0f;  // seconds that the monster stands still
    bool isSector = false;
    Mark mark{};
    Area area{};
    float freeze = 0.0f;
    bool isForHero = false;       // alone
    Cast::Sequel then = nullptr;  // at its end, a second after it came

    bool crossesField() const { return when == SkillActTime::Anytime && mark.length >= 10.0f; }
    float seconds() const { return mark.seconds + (area.seconds > 0.0f ? area.seconds : area.closes); }
    // Of several lines each: a second fan would close the gaps, and so would one that follows at once.
    bool mayBegin() const {
        constexpr float breath = 1.5f;
        return from == to ? Charges::begin(skill, seconds()) : Charges::begin(skill, seconds() + breath, 1);
    }
};

void leavesPuddle(const Cast& cast, Vec2 end) {
    PosionZoneCtrl* const puddle = SpawnSkill<PosionZoneCtrl>(cast.row->Prefab2, end, 0.0f, cast.row->Scale);
    if (puddle) puddle->init(cast.inTeam1, cast.strike(), 3.0f, 0.5f);
}

constexpr Ray rays[] = {
    {.skill = 5,
     .stop = 1.35f,
     .mark = {0.3f, 0.6f, 5.0f},
     .area = {0.1f, 1.0f},
     .isForHero = true,
     .then = leavesPuddle},
    {.skill = 18,
     .from = -45.0f,
     .to = 90.0f,
     .stop = 4.0f,
     .mark = {0.3f, 2.4f, 30.0f},
     .area = {0.0f, 100.0f, 3.0f, 0.5f}},
    {.skill = 21, .stop = 2.2f, .mark = {0.7f, 0.8f}, .area = {0.35f, 1.05f}},
    {.skill = 22,
     .isAimed = false,
     .to = 360.0f,
     .stop = 2.3f,
     .mark = {0.3f, 1.2f, 20.0f},
     .area = {0.3f, 1.25f},
     .freeze = 1.0f},
    {.skill = 25, .stop = 1.8f, .mark = {0.3f, 3.0f, 16.0f}, .area = {0.0f, 100.0f, 5.0f, 0.25f}},
    {.skill = 26, .stop = 0.8f, .mark = {0.6f, 1.0f, 6.8f}},
    {.skill = 37,
     .to = 360.0f,
     .stop = 1.35f,
     .mark = {0.3f, 0.6f, 5.0f},
     .area = {0.1f, 1.0f},
     .isForHero = true,
     .then = leavesPuddle},
    {.skill = 46, .stop = 1.5f, .isSector = true, .mark = {1.5f, 0.0f, 13.3f}, .area = {0.3f, 0.7f}},
    {.skill = 49,
     .isAimed = false,
     .walksAlong = true,
     .to = 360.0f,
     .mark = {0.3f, 1.2f, 20.0f},
     .area = {0.3f, 1.25f}},
    {.skill = 50, .stop = 1.3f, .mark = {0.3f, 5.0f, 6.0f}, .area = {0.4f, 1.0f}},
    {.skill = 56,
     .when = SkillActTime::AtMark,
     .victim = Cast::Anybody,
     .mark = {0.3f, 0.7f, 20.0f},
     .area = {0.3f, 1.25f},
     .freeze = 1.0f},
};

void strike(const Cast& cast, const Ray& ray, Vec2 end) {
    if (!cast.isAlive() || cast.isHeld()) return;
    const float angle = Util::getAngle2D(cast.from, end);
    const Vec2 from = ray.walksAlong ? cast.caster->getCenterPos() : cast.from;
    DamageArea* const made = SpawnSkill<DamageArea>(cast.row->MainPrefab, from, angle, cast.row->Scale);
    if (!made) return;
    if (ray.walksAlong) made->walkWith(*cast.caster);
    made->arm(cast.inTeam1, {.damage = cast.damage, .source = cast.source, .freeze = ray.freeze});
    made->spareBuildings(ray.isForHero);
    made->SetColliderTime(ray.area.opens, ray.area.closes);
    if (ray.area.seconds > 0.0f) made->last(ray.area.seconds);
    if (ray.area.rest > 0.0f) made->repeat(ray.area.rest);
    cast.follow(1.0f, end, ray.then);
}

void mark(const Cast& cast, const Ray& ray, float degrees) {
    const float halfWidth = 0.5f * ray.mark.width * cast.row->Scale,
                length = ray.mark.length * cast.row->Scale;
    const Vec2 end = cast.from + direction(degrees) * length;
    const auto come = [cast, &ray](Vec2 place) { strike(cast, ray, place); };
    if (ray.isSector) {
        warnings::SectorAlert(ray.mark.seconds, cast.from, length, degrees, [come, end](Vec2) { come(end); });
    } else if (ray.walksAlong) {
        warnings::LineAlert3(ray.mark.seconds, direction(degrees), *cast.caster, halfWidth, length, come);
    } else if (ray.isAimed && ray.from == ray.to && ray.victim == Cast::Hero) {
        warnings::LineAlert(ray.mark.seconds, cast.from, *cast.hero, halfWidth, length, come);
    } else {
        warnings::LineAlert2(ray.mark.seconds, cast.from, end, halfWidth, length, come);
    }
}

bool begin(Cast& cast, const Ray& ray) {
    if (!cast.sees(ray.victim, cast.row->Range)) return false;
    if (ray.crossesField() && !ray.mayBegin()) return false;
    cast.caster->FacePosition(cast.aim.x, true);
    cast.caster->SetStop(ray.stop);
    const int count = cast.row->BulletCount;
    const float middle = ray.isAimed ? Util::getAngle2D(cast.from, cast.aim) : 0.0f;
    for (int i = 0; i < count; ++i)
        mark(cast, ray,
             middle + ray.from + (ray.to - ray.from) * static_cast<float>(i) / static_cast<float>(count));
    return true;
}
}  // namespace
ENEMY_SKILLS(rays, begin);
