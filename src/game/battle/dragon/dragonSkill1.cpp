/*
 * Heals living, wounded friends within range at every cast, and counts as cast even when nobody
 * needed it.
 */
#include "game/battle/dragon/dragonSkill1.h"

#include "game/battle/damageSources.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/layers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/dragonTables.h"
#include "game/core/PoolMng.h"

COMPONENT(dragonSkill1);

bool dragonSkill1::act() {
    const Name buildings = layers::buildingsOf(ctrl->inTeam1);
    const LayerMask friends =
        PoolMng::battle.is(Fight::Debate) ? LayerMask(buildings) : LayerMask{layers::players, buildings};
    Physics::current().overlapCircle(layers::placeOf(object()), table->Range, friends, around);
    for (const Collider* collider : around) {
        LivingObject* const one = collider->findOwner<LivingObject>();
        // He stands on the layer of buildings himself and would be found too.
        if (!one || one == ctrl || one->curHp <= 0.0f || one->curHp >= one->maxHp) continue;
        // A Damage of 5 gives back 20 to someone with a maxHp of 400.
        one->addHp(0.01f * table->Damage * one->maxHp, damageSources::dragonGems);
        PoolMng::Instance().SpawnSkill(infoTable->MainPrefab, one->position());
    }
    return true;
}
