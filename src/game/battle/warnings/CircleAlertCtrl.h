#pragma once
#include "game/battle/LivingObject.h"
#include "game/battle/warnings/AlertCtrl.h"

// Stays where it is, or follows somebody.
class CircleAlertCtrl : public AlertCtrl {
public:
    // Without a speed it is always right below him.
    void init(LivingObject* target, float followSpeed);

private:
    void onPhysicsStep(float seconds) override;

    LifeRef<LivingObject> m_Target;
    float m_FollowSpeed = 0.0f;
};

// The same with another form.
class SectorAlertCtrl final : public CircleAlertCtrl {};
