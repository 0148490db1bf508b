/*
 * One coroutine runs ten rounds: drift to where the victim is, warn on the ground, rest. The bolt
 * comes from the warning's callback and not from the cloud, which despawns after about 5 seconds,
 * 10 times 0.3 + 0.2.
 */
#include "game/battle/zones/ThunderCloudCtrl.h"

#include "engine/animation/Tween.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/DamageArea.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/warnings/warnings.h"
#include "game/core/PoolMng.h"

COMPONENT(ThunderCloudCtrl);

namespace {
constexpr int bolts = 10;
constexpr float drifts = 0.3f, rests = 0.2f, warning = 0.3f;  // seconds
constexpr float radius = 0.8f;
constexpr int cloudStrike = 230;  // effect

Vec2 victimOf(bool isOurs) {
    const BaseGameCtrl& battle = *PoolMng::GetGameCtrl();
    const playerCtrl* const hero = battle.GetPlayerCtrl(!isOurs);
    const DragonCtrl* const dragon = battle.GetDragonCtrl(!isOurs);
    // An active hero comes before the dragon. Without a dragon the hero's place counts even if he
    // is inactive.
    return (hero && hero->object().isActive()) || !dragon ? hero->position() : dragon->position();
}

void strike(Vec2 place, bool isOurs, const Strike& does) {
    DamageArea* const bolt = SpawnSkill<DamageArea>(cloudStrike, place);
    if (!bolt) return;
    bolt->arm(isOurs, does);
    bolt->SetColliderTime(0.0f, 0.3f);
    bolt->last(1.0f);
}
}  // namespace

// The strike is taken by value, as the coroutine runs on after its caller has returned.
Routine ThunderCloudCtrl::follow(bool isOurs, Strike does) {
    for (int i = 0; i < bolts; ++i) {
        tween(*this).moveTo(victimOf(isOurs), drifts);
        co_await waitSeconds(drifts);
        // The warning outlasts the rest, 0.3 against 0.2 seconds, so the last bolt is still due
        // when the cloud goes. The callback therefore holds copies and not the cloud.
        warnings::CircleAlert2(warning, position(), radius,
                               [isOurs, does](Vec2 place) { strike(place, isOurs, does); });
        co_await waitSeconds(rests);
    }
    PoolMng::Instance().Despawn(object());
}
