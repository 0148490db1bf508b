/*
 * Gives everything that hurts by touch its side, its strike and its link to the hero of that side.
 * A contact goes to meet, which sorts out who can be hurt and hands the rest to touch.
 */
#include "game/battle/DamageSource.h"

#include "engine/physics/CircleCollider.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/CollideObject.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/layers.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/PoolMng.h"

void DamageSource::arm(bool isOurs, const Strike& does) {
    inTeam1 = isOurs;
    strike = does;
    object().setLayer(Layers::number(layers::bullets(isOurs)));
}

bool DamageSource::meet(const Collider& other) {
    LivingObject* const met = other.findOwner<LivingObject>();
    // A wall is reported before health is looked at, so touchWall is called even if the answer is
    // then false.
    if (met && met->IsWall) touchWall();
    if (!met || met->curHp <= 0.0f || (sparesBuildings && dynamic_cast<CollideObject*>(met))) return false;
    touch(*met);
    return true;
}

Rect DamageSource::field() const {
    const CircleCollider* const ball = find<CircleCollider>();
    // The radius of the ball goes into the field, so its size can count at the sides; without a
    // round collider it is zero.
    return PoolMng::GetGameCtrl()->fieldOf(inTeam1, ball ? ball->worldRadius() : 0.0f);
}

void DamageSource::keepInField() {
    const Rect room = field();
    if (!room.contains(position())) setPosition(room.clamp(position()));
}

playerCtrl* DamageSource::hero() const {
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    return battle ? battle->GetPlayerCtrl(inTeam1) : nullptr;
}

// Without a battle or a hero on this side, attributes and damage count as zero.
float DamageSource::heroAttr(int attribute) const { return hero() ? hero()->Attr(attribute) : 0.0f; }

float DamageSource::damageOf(const SkillTable& skill) const {
    return hero() ? hero()->damageOf(skill) : 0.0f;
}
