#pragma once
#include "engine/object/OwnedCall.h"
#include "game/battle/DamageArea.h"

class Body;
class enemyCtrl;

// A cloud that rains on all below it and goes from one monster to the next. All clouds together hurt nobody
// more than four times a second.
class TianfaBulletCtrl : public DamageArea {
public:
    // What this one does besides.
    struct Nature {
        float speed = 0.0f;           // 0: it stays where it is
        float drag = 0.0f;            // units towards its middle, with each hit
        float secondsForKill = 0.0f;  // that it stays longer
        float lightning = 0.0f;       // damage to all around it, each second
    };
    void init(bool isOurs, const Strike& does, const Nature& own, float seconds, enemyCtrl* first = nullptr);
    void SetDieAction(OwnedCall<Vec2> action) { m_DieAction = std::move(action); }  // where it has ended

private:
    void onCreated() override;
    void onPhysicsStep(float seconds) override;
    void touch(LivingObject& victim) override;
    void end() override;

    void chase(float seconds);
    bool isOver(const enemyCtrl& enemy) const;
    void ChangeTarget();
    void drag(enemyCtrl& enemy) const;
    void DoElectDamage();
    Routine ElectEffectAt(LifeRef<enemyCtrl> enemy);

    Nature nature;
    LifeRef<enemyCtrl> m_Target;
    Vec2 m_Direction;
    float untilChange = 0.0f;  // seconds until it may look for somebody else
    float m_ElectDamageCd = 0.0f;
    OwnedCall<Vec2> m_DieAction;
    Body* body = nullptr;
};
