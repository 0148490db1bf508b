#pragma once
#include "game/battle/shots/BouncingShot.h"

// A ball that goes from monster to monster and turns at each of them.
class MagicBallCtrl : public BouncingShot {
public:
    void fire(bool isOurs, Vec2 direction, float damage, float seconds, float speed, int hitPrefab);
    void SetExplode(bool explode) { m_Explode = explode; }  // kills send out three more shots

private:
    void touch(LivingObject& victim) override;
    void burst(Vec2 place) const;

    int m_HitPrefab = 0;
    bool m_Explode = false;
};
