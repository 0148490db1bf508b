#pragma once
#include "engine/base/runDown.h"

// Seconds for which a kind of damage spares a monster. Whoever hurts it tests and sets them.
struct DamagePauses {
    float m_LastPosionDamageCd = 0.0f;  // puddles
    float m_LastDragonSkill3DamgeCd = 0.0f;
    float m_LastFlameWaveDamageCd = 0.0f;
    float m_LightingNetDamageCd = 0.0f;
    float tianfaHitCd = 0.0f;
    float zuzhouHitCd = 0.0f;

    void countDown(float seconds) {
        runDown(seconds, m_LastPosionDamageCd, m_LastDragonSkill3DamgeCd, m_LastFlameWaveDamageCd,
                m_LightingNetDamageCd, tianfaHitCd, zuzhouHitCd);
    }
};
