#pragma once
#include <vector>

#include "engine/object/OwnedCall.h"
#include "game/battle/DamageArea.h"

class enemyCtrl;

// A look that rests on one monster and hurts it every half second, and whoever comes between. Others may
// begin where it ends; they follow it, and go with it.
class RayBulletCtrl : public DamageArea {
public:
    // What this one does besides. Shares are of its damage.
    struct Nature {
        float width = 1.0f;
        float onTarget = 0.0f;  // share that its target suffers more
        float growth = 0.0f;    // and another one that grows up to this, until it looks at somebody else
        int ticksForKill = 0;   // that it stays longer, and twice as many when its target falls
        int followers = 0;      // that it calls if it has fewer
        float blast = 0.0f;     // damage around its target, each second
    };
    void init(bool isOurs, const Strike& does, const Nature& own, int ticks, enemyCtrl& target);
    void lead(RayBulletCtrl& other);
    void SetLeadAction(OwnedCall<Vec2> action) {
        m_LeadAction = std::move(action);
    }  // each second, its target

private:
    void onPhysicsStep(float seconds) override;
    void onDisabled() override;
    void touch(LivingObject& victim) override;

    bool CheckTarget();
    void eachSecond(float seconds);
    void DoDamage();
    void callFollowers();
    bool isLookedAt(const enemyCtrl& enemy) const;
    void AdjustRay();

    Nature nature;
    int damageCount = 0;  // ticks left
    float damageCD = 0.0f, leadCD = 0.0f;
    float currentAddRate = 0.0f;
    LifeRef<enemyCtrl> m_Target;
    Vec2 startPos, targetPos;
    bool isFollower = false;
    LifeRef<RayBulletCtrl> leader;
    std::vector<LifeRef<RayBulletCtrl>> followers;
    OwnedCall<Vec2> m_LeadAction;
    LifeRef<Object> Effect;  // on its target
};
