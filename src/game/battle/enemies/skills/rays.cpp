#include "game/battle/BaseGameCtrl.h"
#include "game/battle/DamageArea.h"
#include "game/battle/enemies/skills/EnemySkill.h"
#include "game/battle/playerCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"

// Something long comes out of the monster: a beam, a stab, a wall of air. A line on the ground turns with its
// victim and shows where. Nothing comes when the monster falls before that. Effects are drawn to the right.
namespace {
struct Ray {
    int skill;
    EnemySkillTime when = EnemySkillTime::Anytime;
    bool isAimed = true;  // else the first one goes to the right
    float from = 0.0f,
          to = 0.0f;    // degrees beside that way over which several spread; the last one is none of them
    float stop = 0.0f;  // seconds that the monster stands still

    // ---- the mark, as large as what comes ----
    float warning = 0.3f;  // seconds
    float width = 1.0f, length = 10.0f;
    bool isSector = false;  // as wide as it is long

    // ---- what comes: seconds of its life ----
    float opens = 0.0f, closes = 100.0f;  // it hurts between them
    float lasts = 0.0f;                   // 0: as long as it is seen
    float rest = 0.0f;                    // it hurts again after so long; 0: everybody once
    float freeze = 0.0f;
};

constexpr Ray rays[] = {
    {.skill = 18,
     .from = -45.0f,
     .to = 90.0f,
     .stop = 4.0f,
     .width = 2.4f,
     .length = 30.0f,
     .lasts = 3.0f,
     .rest = 0.5f},
    {.skill = 21, .stop = 2.2f, .warning = 0.7f, .width = 0.8f, .opens = 0.35f, .closes = 1.05f},
    {.skill = 25, .stop = 1.8f, .width = 3.0f, .length = 16.0f, .lasts = 5.0f, .rest = 0.25f},
    {.skill = 26, .stop = 0.8f, .warning = 0.6f, .length = 6.8f},
    {.skill = 46,
     .stop = 1.5f,
     .warning = 1.5f,
     .length = 13.3f,
     .isSector = true,
     .opens = 0.3f,
     .closes = 0.7f},
    {.skill = 50, .stop = 1.3f, .width = 5.0f, .length = 6.0f, .opens = 0.4f, .closes = 1.0f},
};

void strike(const Cast& cast, const Ray& ray, Vec2 end) {
    if (!cast.isAlive()) return;
    const float angle = Util::getAngle2D(cast.from, end);
    DamageArea* const made = SpawnSkill<DamageArea>(cast.row->MainPrefab, cast.from, angle, cast.row->Scale);
    if (!made) return;
    made->arm(cast.inTeam1, {.damage = cast.damage, .freeze = ray.freeze});
    made->open(ray.opens, ray.closes);
    if (ray.lasts > 0.0f) made->last(ray.lasts);
    if (ray.rest > 0.0f) made->repeat(ray.rest);
}

void mark(const Cast& cast, const Ray& ray, float degrees) {
    BaseGameCtrl& battle = *PoolMng::GetGameCtrl();
    const float halfWidth = 0.5f * ray.width * cast.row->Scale, length = ray.length * cast.row->Scale;
    const Vec2 end = cast.from + direction(degrees) * length;
    const auto come = [cast, &ray](Vec2 place) { strike(cast, ray, place); };
    if (ray.isSector) {
        battle.SectorAlert(ray.warning, cast.from, length, degrees, [come, end](Vec2) { come(end); });
    } else if (ray.isAimed && ray.from == ray.to) {
        battle.LineAlert(ray.warning, cast.from, *cast.hero, halfWidth, length, come);
    } else {
        battle.LineAlert2(ray.warning, cast.from, end, halfWidth, length, come);
    }
}

bool begin(Cast& cast, const Ray& ray) {
    if (!cast.sees(Cast::Hero, cast.row->Range)) return false;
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
