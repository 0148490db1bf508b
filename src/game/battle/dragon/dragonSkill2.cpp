#include "game/battle/dragon/dragonSkill2.h"

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/aim.h"
#include "game/battle/damageSources.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/battle/sides.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes.h"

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
    const std::vector<enemyCtrl*>& ring =
        creatureCtrl::NearestCreatures(position(), sight, 0.0f, enemyLayerName());
    if (ring.empty()) return false;
    m_ToAttackPos = aimAhead(mouth(), *ring.front(), table->MoveSpeed);
    ctrl->face(m_ToAttackPos.x < position().x);
    ctrl->SetTrigger("attack");
    return true;
}

void dragonSkill2::shootEnemy() {
    if (ctrl->IsDead) return;
    ctrl->AddOver();
    const Vec2 from = mouth(), way = m_ToAttackPos - from;
    Object* const made = PoolMng::Instance().SpawnSkill(infoTable->MainPrefab, from);
    bulletCtrl* const shot = made ? made->find<bulletCtrl>() : nullptr;
    if (!shot) return;
    made->setScale(table->Scale);
    shot->init(ctrl->inTeam1, way, 0.0f, table->MoveSpeed, table->Penetrate, damageSources::dragon,
               infoTable->Prefab2);
    shot->SetDieAction({this, [this, made, way] { burst(made->position(), way); }});
}

dragonSkill2::Hit dragonSkill2::GetDamage() const {
    const auto hero = [this](int attribute) {
        return PlayerAttr::Instance().Attr(attribute, Values::All, uid);
    };
    DragonAttr& own = DragonAttr::Instance();
    const float base = 0.01f * table->Damage * static_cast<float>(own.GetDragonAtkHp(0, uid).attack);
    const float bonus = own.Attr(attributes::attackForNow, Values::All, uid) + ctrl->bonusWhileWeak();
    const bool isGreat = BaseGameCtrl::chance.unit() < 0.01f * hero(attributes::dragonGreatHits);
    const float more = isGreat ? hero(attributes::dragonGreatDamage) + greatShare * base : 0.0f;
    return {base * (1.0f + bonus) + more, isGreat};
}

// All of them take the same hit.
void dragonSkill2::burst(Vec2 place, Vec2 way) {
    const Hit hit = GetDamage();
    const LayerMask targets = PoolMng::battle.isArena ? LayerMask(enemyLayerName())
                                                      : LayerMask{enemyLayerName(), layers::enemyStatic};
    Physics::current().overlapCapsule(place, burstSize, targets, struck);
    for (const Collider* collider : struck) {
        enemyCtrl* const enemy = collider->findOwner<enemyCtrl>();
        if (!enemy || enemy->curHp <= 0.0f) continue;
        const bool stands = enemy->object().layer() == Layers::number(layers::enemyStatic);
        enemy->addHp(-hit.damage, damageSources::dragon, hit.isGreat && !stands);
        if (!stands || enemy->IsDead) enemy->AttackKoockback(way);
    }
}
