#pragma once

#include "engine/object/OwnedCall.h"
#include "game/battle/DamageSource.h"
#include "game/battle/shots/Bounce.h"

class Body;
class enemyCtrl;

// What four artifacts of a suit do for a tower's hits.
struct ArtiSuitEf {
    int attrId = 0;  // the suit's type
    float attrV1 = 0.0f, attrV2 = 0.0f;

    float extraDamage(const enemyCtrl& enemy) const;
};

// Told by a shot, for towers that answer with further ones.
struct SubBullet {
    enum Reason { Hit, ViewBorder, Kill };
    Vec2 place;
    int type = 0;  // the shot's damage source
    Reason subType = Hit;
    int excepEmemyInsId = 0;  // whom the further ones leave out, since they begin inside it
};
inline constexpr Event<SubBullet> subBullet{"ET_RefSubBullet"};

// A shot that flies straight and points to where it flies. Take it from the pool, call init, then say what
// else it can do: init forgets all of that.
class bulletCtrl : public DamageSource {
public:
    enum Status { Paralysed = 2, Burning = 4 };

    void init(bool isInTeam1, Vec2 direction, float damage, float moveSpeed, int penetrate, int damageType,
              int hitPrefab = 0, const ArtiSuitEf& suit = {});
    void Attack(LivingObject& target) override;

    // ---- its way ----
    void SetRange(float range) { plan.m_Range = range; }
    void SetReturn(float speed);  // it slows down and comes back; units a second that it loses in each step
    void SetBounce();
    // Follows the hero: turns by so many degrees at each interval.
    void SetTracePlayer(float seconds, float degrees, float interval);
    void SetNoCheckWall(bool isOn) { plan.NoCheckWall = isOn; }
    void SetExceptionEnemyId(int insId) { plan.m_ExceptionEnemyId = insId; }
    // ---- what a hit does ----
    void SetFreeze(float seconds) { plan.m_Freeze = seconds; }
    void SetParalysis(float seconds) { plan.m_Paralysis = seconds; }
    void SetVertigo(float seconds) { plan.m_Vertigo = seconds; }
    void SetKnockBack(float distance) { plan.m_KnockBack = distance; }
    void SetDeBuffNum(float damage, float interval,
                      int times);  // burns; some sources count the damage as a share
    void SetEnemyDeadBoom(float damage) { plan.m_emenyDeadBoom = damage; }
    void SetDmgEmenyLife(float rate) { plan.m_DmgEmenyLife = rate; }
    void SetDamageAddRate(float rate, Status status);  // against those who suffer from it
    // At its first hit. Without damage of its own the explosion does the shot's, and spares whom that has
    // hit.
    void SetExplode(float prefabScale, Vec2 explodeSize, float explodeDmg);
    void SetIceExplode(int skillId, float seconds);  // leaves a cold spot where it ends
    void SetCreateNet() { plan.m_CreateNet = true; }
    void SetBulletGot() { plan.m_BulletGot = true; }  // a kill gives one back to the magazine
    // ---- what it tells ----
    void SetCreateSub() { plan.m_CreateSub = true; }
    void SetCreateMain() { plan.m_CreateMain = true; }
    void SetGemKillSub() { plan.m_GemKillSubNum = true; }
    void SetViewRectSub(float margin) {
        plan.m_GemCanSubRadius = margin;
    }  // once it comes so near to the border
    void SetDieAction(OwnedCall<> action) { plan.m_DieAction = std::move(action); }
    void SetHitAction(OwnedCall<> action) { plan.m_HitAction = std::move(action); }

private:
    struct Plan {
        float m_Range = 0.0f;  // from where it began; 0: as far as it comes
        float m_ReturnSpeed = 0.0f;
        float m_Duration = 0.0f;  // seconds to follow or to bounce, or of the cold that it brings
        float m_MaxAngle = 0.0f, m_TraceCD = 0.0f, m_pastCD = 0.0f;
        bool m_Return = false, m_TracePlayer = false, m_BounceRect = false, NoCheckWall = false;
        int m_ExceptionEnemyId = 0;

        float m_Freeze = 0.0f, m_Paralysis = 0.0f, m_Vertigo = 0.0f, m_KnockBack = 0.0f;
        float m_DmgDeBuf = 0.0f, m_DmgDebufInterval = 0.0f;
        int m_DmgDebufCoount = 0;
        float m_emenyDeadBoom = 0.0f, m_DmgEmenyLife = 0.0f;
        float m_GemDamageAddRate = 0.0f;
        Status m_GemStatusType = Paralysed;
        float m_DeltaDamageRate = 0.0f;  // after a kill
        bool m_Explode = false, m_IceExplode = false, m_CreateNet = false, m_BulletGot = false;
        float m_ExplodeRadius = 0.0f, m_ExplodeDmg = 0.0f;
        Vec2 m_ExplodeSize;
        int m_SkillId = 0;

        bool m_CreateSub = false, m_CreateMain = false, m_GemKillSubNum = false;
        float m_GemCanSubRadius = 0.0f;
        OwnedCall<> m_DieAction, m_HitAction;
    };

    void onCreated() override;
    void onEnabled() override { m_ExistTime = 0.0f; }
    void onPhysicsStep(float seconds) override;
    void onTriggerEnter(Collider& other) override;

    // ---- its way ----
    bool isAtEnd();
    bool isOver(float seconds);  // its time to bounce
    void trace(float seconds);
    void bounce();
    void tellAtBorder();
    void pointAhead();
    void end();  // by range, time or its last hit: what it leaves behind, then the pool

    // ---- its hits ----
    float learned(int attribute) const;  // of the hero, in this battle
    void hurt(LivingObject& target, const enemyCtrl* enemy);
    void afterKill(const enemyCtrl* enemy, Vec2 place);
    void obeySource(enemyCtrl& enemy);
    void bringStatuses(enemyCtrl& enemy);
    void showHit(Vec2 place) const;
    void explode(const LivingObject& target, Vec2 place);
    void tell(Vec2 place, SubBullet::Reason reason, int except = 0) const;

    float m_MoveSpeed = 0.0f;
    Vec2 m_Direction;
    int PenetrateCount = 1;
    int m_HitPrefab = 0;
    ArtiSuitEf m_ArrtEf;
    Plan plan;

    Vec2 m_OriginPos;
    float m_ExistTime = 0.0f;
    Bounce sides;
    Body* body = nullptr;
};
