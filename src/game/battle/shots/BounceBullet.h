#pragma once
#include "game/battle/shots/BouncingShot.h"

// A shot that bounces off the sides of the view until it has hit often enough.
class BounceBullet : public BouncingShot {
public:
    void init(bool isOurs, Vec2 direction, const Strike& does, float seconds, float speed, int penetrateCount,
              int hitPrefab);
    void BounceWhenAttack() { m_BounceWhenAttack = true; }  // off those it hits, too

private:
    void touch(LivingObject& victim) override;

    int m_PenetrateCount = 0;
    int m_HitPrefab = 0;
    bool m_BounceWhenAttack = false;
};
