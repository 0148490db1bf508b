#pragma once
#include "engine/object/Event.h"
#include "game/battle/DamageArea.h"

inline constexpr Event<bool> tower10Broken{"Tower10Broken"};  // of that side: all its rays go out

// The ray of the tenth tower. It flashes up again and again, or stays and sweeps to and fro.
class LaserDamageCtrl : public DamageArea {
public:
    // stunRate: the chance of each hit to stun. Whoever is pushed goes away from where the ray begins.
    void init(bool isOurs, const Strike& does, int times, bool scan, float stunRate);
    static float secondsOf(int times);

private:
    void onCreated() override;
    void onPhysicsStep(float seconds) override;
    void touch(LivingObject& victim) override;
    void sweep();

    float untilPulse = 0.0f;  // seconds
    float stuns = 0.0f;
    bool m_Scan = false, m_Reversing = false;
    float m_StartAngle = 0.0f;
};
