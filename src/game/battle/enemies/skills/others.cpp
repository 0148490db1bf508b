#include "game/battle/BaseGameCtrl.h"
#include "game/battle/DamageArea.h"
#include "game/battle/enemies/skills/EnemySkill.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/battle/warnings/warnings.h"
#include "game/configdb/enemyTables.h"
#include "game/core/PoolMng.h"

// What belongs to none of the families.

// A rest.
ENEMY_SKILL(6, Anytime) {
    cast.caster->SetStop(cast.row->Duration);
    return true;
}

// It loses its temper, and runs from then on.
ENEMY_SKILL(9, HalfHp) {
    cast.caster->hurryBy(0.3f);
    return true;
}

// It leaves a heap behind that turns sharp.
ENEMY_SKILL(10, Anytime) {
    if (!cast.sees(Cast::Hero, cast.row->Range)) return false;
    constexpr float harmless = 3.0f;  // seconds
    cast.caster->SetStop(harmless);
    const LifeRef<Object> heap = PoolMng::Instance().SpawnSkill(cast.row->MainPrefab, cast.from);
    const auto turnSharp = [cast, heap](Vec2 place) {
        if (heap) PoolMng::Instance().Despawn(*heap);
        DamageArea* const sharp = SpawnSkill<DamageArea>(cast.row->Prefab2, place, 0.0f, cast.row->Scale);
        if (sharp) sharp->arm(cast.inTeam1, cast.strike());
    };
    warnings::CircleAlert2(harmless, cast.from, cast.row->Scale, turnSharp);
    return true;
}

// A bomb lies there until it breaks. Whoever touches it before that gets all of it, and nobody else anything.
ENEMY_SKILL(28, Anytime) {
    if (!cast.sees(Cast::Hero, cast.row->Range)) return false;
    constexpr float burns = 3.0f;  // seconds
    constexpr int splinter = 158;
    cast.caster->SetStop(0.3f);
    const LifeRef<bulletCtrl> bomb =
        SpawnSkill<bulletCtrl>(cast.row->MainPrefab, cast.from, 0.0f, cast.row->Scale);
    if (!bomb) return false;
    bomb->init(cast.inTeam1, {}, cast.strike(), 0.0f, 1, cast.row->Prefab2);
    PoolMng::GetGameCtrl()->after(burns, [cast, bomb] {
        if (!bomb) return;
        cast.shootAround(bomb->position(), splinter);
        PoolMng::Instance().Despawn(bomb->object());
    });
    return true;
}
