#pragma once

#include "engine/object/OwnedCall.h"
#include "game/battle/DamageSource.h"

class Body;
class enemyCtrl;

// Told by a shot, for towers that answer with further ones.
struct SubBullet {
    enum Reason { Hit, ViewBorder, Kill };
    bool inTeam1 = true;  // whose shot it was
    Vec2 place;
    int type = 0;  // the shot's damage source
    Reason subType = Hit;
    int excepEmemyInsId = 0;  // whom the further ones leave out, since they begin inside it
};
inline constexpr Event<SubBullet> subBullet{"ET_RefSubBullet"};

// A shot that flies straight and points to where it flies. It is told all that it does when it is fired:
//     if (bulletCtrl* shot = SpawnSkill<bulletCtrl>(dart, from)) {
//         shot->init(InTeam1(), way, {.damage = 20.0f, .source = dartSource, .knockBack = 1.0f}, speed);
//         shot->SetRange(10.0f);
//     }
class bulletCtrl : public DamageSource {
public:
    // It forgets what it could do in its last life. penetrate: so many it hits before it ends.
    void init(bool isInTeam1, Vec2 direction, const Strike& does, float moveSpeed, int penetrate = 1,
              int hitPrefab = 0);

    // ---- its way ----
    void SetRange(float range) { plan.m_Range = range; }
    void SetReturn(float speed);  // it slows down and comes back; units a second that it loses in each step
    void SetBounce(float seconds);
    // Follows the hero: turns by so many degrees at each interval.
    void SetTracePlayer(float seconds, float degrees, float interval);
    void SetNoCheckWall(bool isOn) { plan.NoCheckWall = isOn; }
    void SetExceptionEnemyId(int insId) { plan.m_ExceptionEnemyId = insId; }
    // ---- what else its hits do ----
    // At its first hit. Without damage of its own the explosion does the shot's, and spares whom that has
    // hit.
    void SetExplode(float prefabScale, Vec2 explodeSize, float explodeDmg);
    void SetCreateNet() { plan.m_CreateNet = true; }
    void SetBulletGot() { plan.m_BulletGot = true; }     // a kill gives one back to the magazine
    void SetPierceKills() { plan.piercesKills = true; }  // whom it kills does not stop it
    // Its first kill does not stop it either, and from then on it hits so much harder.
    void SetStrongerAfterKill(float share) { plan.m_DeltaDamageRate = share; }
    // ---- what it tells ----
    void SetCreateSub() { plan.m_CreateSub = true; }
    void SetCreateMain() { plan.m_CreateMain = true; }
    void SetGemKillSub() { plan.m_GemKillSubNum = true; }
    // Once it comes so near to the border.
    void SetViewRectSub(float margin) { plan.m_GemCanSubRadius = margin; }
    void SetHitAction(OwnedCall<> action) { plan.m_HitAction = std::move(action); }
    void SetDieAction(OwnedCall<Vec2> action) { plan.m_DieAction = std::move(action); }  // where it has ended

protected:
    void touch(LivingObject& victim) override;

private:
    struct Plan {
        float m_Range = 0.0f;  // from where it began; 0: as far as it comes
        float m_ReturnSpeed = 0.0f;
        float m_Duration = 0.0f;  // seconds to follow or to bounce
        float m_MaxAngle = 0.0f, m_TraceCD = 0.0f, m_pastCD = 0.0f;
        bool m_Return = false, m_TracePlayer = false, m_BounceRect = false, NoCheckWall = false;
        int m_ExceptionEnemyId = 0;

        bool m_Explode = false, m_CreateNet = false, m_BulletGot = false, piercesKills = false;
        float m_ExplodeRadius = 0.0f, m_ExplodeDmg = 0.0f;
        Vec2 m_ExplodeSize;
        float m_DeltaDamageRate = 0.0f;

        bool m_CreateSub = false, m_CreateMain = false, m_GemKillSubNum = false;
        float m_GemCanSubRadius = 0.0f;
        OwnedCall<> m_HitAction;
        OwnedCall<Vec2> m_DieAction;
    };

    void onCreated() override;
    void onEnabled() override { m_ExistTime = 0.0f; }
    void onPhysicsStep(float seconds) override;
    void touchWall() override;

    // ---- its way ----
    bool isAtEnd();
    bool isOver(float seconds);  // its time to bounce
    void trace(float seconds);
    void turnBack();
    void tellAtBorder();
    void pointAhead();
    void end();  // by range, time or its last hit: what it leaves behind, then the pool

    // ---- its hits ----
    void afterKill(int insId, Vec2 place);
    void showHit(Vec2 place) const;
    void explode(const LivingObject& target, Vec2 place);
    void tell(Vec2 place, SubBullet::Reason reason, int except = 0) const;

    float m_MoveSpeed = 0.0f;
    Vec2 m_Direction;
    int PenetrateCount = 1;
    int m_HitPrefab = 0;
    Plan plan;

    Vec2 m_OriginPos;
    float m_ExistTime = 0.0f;
    Body* body = nullptr;
};
