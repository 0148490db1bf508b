/*
 * Shoots at the nearest enemy and hurts everything around the place where the shot ends. act only
 * aims and starts the movement; its attack frame comes back through DragonCtrl to shootEnemy, and
 * the end of the shot calls burst. m_ToAttackPos carries the aim from the first step to the
 * second.
 */
#include "game/battle/dragon/dragonSkill2.h"

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/aim.h"
#include "game/battle/damageSources.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/battle/stage/Enemies.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/dragonTables.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/gifts.h"
#include "game/core/names/attributes/rates.h"

COMPONENT(dragonSkill2);

namespace {
constexpr float sight = 24.0f;
constexpr Vec2 burstSize{4.24f, 2.86f};
constexpr float greatShare = 0.8f;  // that a great hit does on top
}  // namespace

// His figure may look to either side.
Vec2 dragonSkill2::mouth() const {
    const Object* const part = object().child("mouth");
    return part ? part->position() : ctrl->getCenterPos();
}

bool dragonSkill2::act() {
    const enemyCtrl* const target =
        Enemies::nearest(layers::placeOf(object()), sight, enemyLayerName()).first();
    // Costs no waiting time: the base class tries again with the next step.
    if (!target) return false;
    m_ToAttackPos = aimAhead(mouth(), *target, table->MoveSpeed);
    ctrl->face(m_ToAttackPos.x < position().x);
    ctrl->SetTrigger("attack");
    return true;
}

void dragonSkill2::shootEnemy() {
    if (ctrl->IsDead) return;
    ctrl->AddOver();
    // The mouth is asked for again, since he may have turned after the aim was taken.
    const Vec2 from = mouth(), way = m_ToAttackPos - from;
    bulletCtrl* const shot = SpawnSkill<bulletCtrl>(infoTable->MainPrefab, from, 0.0f, table->Scale);
    if (!shot) return;
    shot->init(ctrl->inTeam1, way, {.source = damageSources::dragon}, table->MoveSpeed, table->Penetrate,
               infoTable->Prefab2);
    shot->SetDieAction({this, [this, way](Vec2 place) { burst(place, way); }});
}

Strike dragonSkill2::GetDamage() const {
    const auto hero = [this](int attribute) {
        return PlayerAttr::Instance().Attr(attribute, Values::All, uid);
    };
    DragonAttr& own = DragonAttr::Instance();
    const float base = 0.01f * table->Damage * static_cast<float>(own.GetDragonAtkHp(0, uid).attack);
    const float bonus = own.Attr(attributes::attackForNow, Values::All, uid) + ctrl->bonusWhileWeak();
    const bool isGreat = BaseGameCtrl::chance().unit() < 0.01f * hero(attributes::dragonGreatHits);
    // The extra is added after the bonus and not raised by it. With a base of 200, a bonus of 0.1
    // and a dragonGreatDamage of 50, a great hit does 220 + 50 + 160 = 430.
    const float more = isGreat ? hero(attributes::dragonGreatDamage) + greatShare * base : 0.0f;
    return {.damage = base * (1.0f + bonus) + more, .source = damageSources::dragon, .isGreat = isGreat};
}

// All of them take the same hit. What stands on the field stays where it stands.
void dragonSkill2::burst(Vec2 place, Vec2 way) {
    // The damage and the chance of a great hit are settled when the shot bursts, so a weakness
    // that began during its flight counts.
    const Strike hit = GetDamage();
    const LayerMask targets = PoolMng::battle.is(Fight::Debate)
                                  ? LayerMask(enemyLayerName())
                                  : LayerMask{enemyLayerName(), layers::enemyStatic};
    for (enemyCtrl* enemy : Enemies::inCapsule(place, burstSize, targets)) hit.hit(*enemy, way);
}
