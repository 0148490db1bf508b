#pragma once
#include "game/battle/DamageSource.h"

// A ball that breaks into a ring of shots after a certain way.
class FixedPosBulletCtrl : public DamageSource {
public:
    void init(bool isOurs, Vec2 direction, const Strike& does, float moveDistance, float moveSpeed,
              int explodeBulletCount, int explodePrefab, float scale);

private:
    void onPhysicsStep(float seconds) override;
    void burst() const;

    Vec2 m_Direction, m_OriginPos;
    float m_MoveSpeed = 0.0f;
    float m_MoveDistance = 0.0f;
    int m_ExplodeBulletCount = 0, m_ExplodePrefab = 0;
    float m_Scale = 1.0f;  // of the shots
};
