#pragma once
#include "game/battle/warnings/AlertCtrl.h"

class LivingObject;
class creatureCtrl;

// A strip of the ground: fixed, turning towards somebody, or sliding along with whoever will come this way.
class LineAlertCtrl : public AlertCtrl {
public:
    void init(float length, Vec2 startPos, LivingObject* target);
    // Between two points; it ends at the second one, however long the strip is.
    void lie(float length, Vec2 startPos, Vec2 endPos);
    void SetTraceFomStart(creatureCtrl& obj, Vec2 direction);

private:
    void onPhysicsStep(float seconds) override;
    void onDisabled() override;
    Vec2 endPoint() const override { return end; }
    void aim();

    float m_Length = 0.0f;
    Vec2 m_StartPos, end;
    LifeRef<LivingObject> m_Target;
    LifeRef<creatureCtrl> m_obj;  // whom it slides with
    Vec2 m_DirPos;
};
