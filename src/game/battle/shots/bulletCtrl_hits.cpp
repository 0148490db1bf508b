#include "engine/base/numbers.h"
#include "engine/physics/Collider.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/battle/zones/CapsuleExplode.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/PoolMng.h"

namespace {
constexpr int spreading = 202, net = 151;  // effects
constexpr float explosionSeconds = 0.3f;

// Damage sources whose hits have rules of their own, and the hero's attributes that count for them.
constexpr int quills = 1, strongerAfterKill = 38;
constexpr int pencils = 13, killsGoOn = 44;
constexpr int fanMail = 14, lettersBurn = 46;
constexpr int pushingSkill = 15, pushDistance = 32;
constexpr int snowballs = 17, snowballsOfSkin = 20, freezesFromLevel = 6;
constexpr int hotQuills = 9914, hotDart = 9921, hotLeaf = 9923, hotDumpling = 9972;
}  // namespace

float ArtiSuitEf::extraDamage(const enemyCtrl& enemy) const {
    if (attrId != 1) return 0.0f;
    return enemy.maxHp * (enemy.m_EnemyGrade > 1 ? attrV2 : attrV1);
}

float bulletCtrl::learned(int attribute) const { return hero() ? hero()->InitAttr[attribute] : 0.0f; }

void bulletCtrl::onTriggerEnter(Collider& other) {
    LivingObject* const target = other.findOwner<LivingObject>();
    if (!target) return;
    if (!target->IsWall) return Attack(*target);
    if (!plan.NoCheckWall) PoolMng::Instance().Despawn(object());
}

void bulletCtrl::Attack(LivingObject& target) {
    enemyCtrl* const enemy = dynamic_cast<enemyCtrl*>(&target);
    if (target.curHp <= 0.0f || PenetrateCount < 1) return;
    if (enemy && enemy->InsId == plan.m_ExceptionEnemyId) return;
    const Vec2 place = target.getCenterPos();
    if (m_Damage != 0.0f) hurt(target, enemy);
    const bool isKilled = target.curHp <= 0.0f;
    if (isKilled) {
        afterKill(enemy, place);
    } else if (enemy) {
        obeySource(*enemy);
        bringStatuses(*enemy);
    }
    showHit(place);
    if (plan.m_Explode) explode(target, place);
    if (plan.m_CreateNet) PoolMng::Instance().SpawnSkill(net, place);
    const int struck = enemy ? enemy->InsId : 0;
    if (std::exchange(plan.m_CreateSub, false)) tell(place, SubBullet::Hit, struck);
    if (std::exchange(plan.m_CreateMain, false)) tell(place, SubBullet::Hit, struck);
    const OwnedCall<> action = plan.m_HitAction;  // may set another one
    action();
    if (--PenetrateCount <= 0) return end();
    if (isKilled && m_DamageType == quills && plan.m_DeltaDamageRate <= 0.0f)
        plan.m_DeltaDamageRate = learned(strongerAfterKill);
}

void bulletCtrl::hurt(LivingObject& target, const enemyCtrl* enemy) {
    float share = 1.0f + plan.m_DeltaDamageRate;
    if (enemy && plan.m_GemDamageAddRate > 0.0f) {
        const bool suffers = plan.m_GemStatusType == Burning
                                 ? enemy->HasBurn()
                                 : enemy->isParalysising() || plan.m_Paralysis > 0.0f;
        if (suffers) share += plan.m_GemDamageAddRate;
    }
    target.preStatus(plan.m_Freeze, plan.m_Vertigo, plan.m_Paralysis);
    target.addHp(-(m_Damage * share + (enemy ? m_ArrtEf.extraDamage(*enemy) : 0.0f)), m_DamageType);
    target.AttackKoockback(m_Direction);
}

void bulletCtrl::afterKill(const enemyCtrl* enemy, Vec2 place) {
    if (plan.m_BulletGot && hero()) hero()->UseBullet(-1);
    if (m_DamageType == pencils && roundDown(learned(killsGoOn)) >= 1) ++PenetrateCount;
    if (plan.m_GemKillSubNum) tell(place, SubBullet::Kill, enemy ? enemy->InsId : 0);
}

void bulletCtrl::obeySource(enemyCtrl& enemy) {
    const auto burn = [&](float damage, int type) {
        enemy.Burn(damage, plan.m_DmgDebufInterval, plan.m_DmgDebufCoount, m_DamageType, type);
    };
    switch (m_DamageType) {
        case fanMail:
            if (const float share = learned(lettersBurn); share > 0.0f)
                enemy.Burn(share * m_Damage, 0.5f, 4, m_DamageType, 1);
            break;
        case pushingSkill: {
            const float way = learned(pushDistance);
            if (way > 0.0f) enemy.KnockBackTo(way, (enemy.position() - hero()->position()).normalised());
            break;
        }
        case snowballs:
        case snowballsOfSkin: {
            const SkillTable* const skill = ExcelDB::Instance().SkillTable(plan.m_SkillId);
            const bool freezes = skill && skill->Level >= freezesFromLevel;
            if (freezes && !std::exchange(enemy.hasFrozen, true)) enemy.freeze(plan.m_Duration);
            enemy.slowDown(0.5f, plan.m_Duration);
            break;
        }
        case hotQuills:
            burn(plan.m_DmgDeBuf, 1);
            break;
        case hotDart:
        case hotLeaf:
            if (plan.m_DmgDeBuf > 0.0f) burn(plan.m_DmgDeBuf * m_Damage, 4);
            break;
        case hotDumpling:
            burn(plan.m_DmgDeBuf, 1);
            if (plan.m_emenyDeadBoom > 0.0f) {
                enemy.addDebuff(BuffType::EnemyDeadBoom, plan.m_emenyDeadBoom);
                enemy.SetExplodeData(plan.m_ExplodeSize, plan.m_ExplodeRadius);
            }
            if (plan.m_DmgEmenyLife > 0.0f) enemy.m_LifeRate = plan.m_DmgEmenyLife;
            break;
    }
}

void bulletCtrl::bringStatuses(enemyCtrl& enemy) {
    if (plan.m_KnockBack > 0.0f)
        enemy.KnockBackTo(plan.m_KnockBack, (enemy.position() - position()).normalised());
    if (plan.m_Vertigo > 0.0f) enemy.VertigoTimes(plan.m_Vertigo);
    if (plan.m_Paralysis > 0.0f) enemy.paralysis(plan.m_Paralysis);
    if (plan.m_Freeze <= 0.0f) return;
    if (!std::exchange(enemy.hasFrozen, true)) enemy.freeze(plan.m_Freeze);
    enemy.slowDown(0.5f, plan.m_Freeze);
}

void bulletCtrl::showHit(Vec2 place) const {
    if (m_HitPrefab < 1 || plan.m_IceExplode) return;
    Object* const effect = PoolMng::Instance().SpawnSkill(m_HitPrefab, place);
    if (effect && plan.m_Explode && plan.m_ExplodeRadius > 0.0f) effect->setScale(plan.m_ExplodeRadius);
}

void bulletCtrl::explode(const LivingObject& target, Vec2 place) {
    plan.m_Explode = false;
    m_HitPrefab = 0;
    Object* const made = PoolMng::Instance().SpawnSkill(spreading, place);
    CapsuleExplode* const explosion = made ? made->find<CapsuleExplode>() : nullptr;
    if (!explosion) return;
    const bool isOwnDamage = plan.m_ExplodeDmg > 0.0f;
    explosion->init(inTeam1, plan.m_ExplodeSize, explosionSeconds, plan.m_ExplodeRadius,
                    isOwnDamage ? plan.m_ExplodeDmg : m_Damage, m_DamageType, isOwnDamage ? nullptr : &target,
                    !isOwnDamage);
}

void bulletCtrl::tell(Vec2 place, SubBullet::Reason reason, int except) const {
    fire(subBullet, {place, m_DamageType, reason, except});
}
