#pragma once
#include <functional>

#include "game/battle/DamageSource.h"

class enemyCtrl;

// What four artifacts of a suit do for a tower's hits.
struct ArtiSuitEf {
    int attrId = 0;  // the suit's type
    float attrV1 = 0.0f, attrV2 = 0.0f;
};

// Told by a shot, for towers that answer with further ones.
struct SubBullet {
    enum Reason { Hit, ViewBorder, Kill };
    Vec2 place;
    int type = 0;  // the shot's damage source
    Reason subType = Hit;
    int excepEmemyInsId = 0;  // whom the further ones leave out
};
inline constexpr Event<SubBullet> subBullet{"ET_RefSubBullet"};

// A shot that flies straight. Take it from the pool, call init, then say what else it can do.
class bulletCtrl : public DamageSource {
public:
    using Action = std::function<void()>;
    enum Status { Paralysed = 2, Burning = 4 };

    void init(bool isInTeam1, Vec2 direction, float damage, float moveSpeed, int penetrate, int damageType,
              int hitPrefab = 0, const ArtiSuitEf& suit = {});
    void Attack(LivingObject& target) override;

    // ---- its way ----
    void SetRange(float range) { m_Range = range; }
    void SetReturn(float speed);
    void SetBounce();
    void SetTracePlayer(float seconds, float degrees, float interval);
    void SetNoCheckWall(bool isOn) { NoCheckWall = isOn; }
    void SetExceptionEnemyId(int insId) { m_ExceptionEnemyId = insId; }
    // ---- what a hit does ----
    void SetFreeze(float seconds) { m_Freeze = seconds; }
    void SetParalysis(float seconds) { m_Paralysis = seconds; }
    void SetVertigo(float seconds) { m_Vertigo = seconds; }
    void SetKnockBack(float distance) { m_KnockBack = distance; }
    void SetDeBuffNum(float damage, float interval, int times);  // burns
    void SetEnemyDeadBoom(float damage) { m_emenyDeadBoom = damage; }
    void SetDmgEmenyLife(float rate) { m_DmgEmenyLife = rate; }
    void SetDamageAddRate(float rate, Status status);  // against those who suffer from it
    void SetExplode(float prefabScale, Vec2 explodeSize, float explodeDmg);
    void SetIceExplode(int skillId, float seconds);
    void SetCreateNet() { m_CreateNet = true; }
    void SetBulletGot() { m_BulletGot = true; }  // a kill gives one back to the magazine
    // ---- what it tells ----
    void SetCreateSub() { m_CreateSub = true; }
    void SetCreateMain() { m_CreateMain = true; }
    void SetGemKillSub() { m_GemKillSubNum = true; }
    void SetViewRectSub(float margin) { m_GemCanSubRadius = margin; }
    void SetDieAction(Action action) { m_DieAction = std::move(action); }
    void SetHitAction(Action action) { m_HitAction = std::move(action); }

protected:
    void onPhysicsStep(float seconds) override;
    void onTriggerEnter(Collider& other) override;

    float m_MoveSpeed = 0.0f;
    Vec2 m_Direction;
    int PenetrateCount = 1;
    int m_HitPrefab = 0;
    ArtiSuitEf m_ArrtEf;

private:
    Action m_DieAction, m_HitAction;
    float m_Range = 0.0f;
    float m_Freeze = 0.0f, m_Paralysis = 0.0f, m_Vertigo = 0.0f, m_KnockBack = 0.0f;
    float m_emenyDeadBoom = 0.0f, m_DmgEmenyLife = 0.0f;
    float m_GemCanSubRadius = 0.0f;
    int m_ExceptionEnemyId = 0;
    bool NoCheckWall = false;
    bool m_CreateNet = false, m_BulletGot = false;
    bool m_CreateSub = false, m_CreateMain = false, m_GemKillSubNum = false;
};
