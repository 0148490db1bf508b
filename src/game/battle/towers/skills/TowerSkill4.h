#pragma once
#include "game/battle/towers/skills/TowerSkillBase.h"

// Bakes the ground under whoever is in reach, with all who stand there. Whoever stands there alone is soon
// baked again.
class TowerSkill4 : public TowerSkillBase {
private:
    struct Tray {
        float size = 1.0f;
        float damage = 0.0f, damageToBurning = 0.0f;
        ArtiSuitEf suit{};
        float freeze = 0.0f;  // seconds
    };

    void onCreated() override;
    void valueRefresh() override;
    Enemies GetTargetList() const override { return enemyList(); }
    float secondsUntilShot(int idx) const override;
    void shoot(Vec2 targetPos) override;

    int bake(Vec2 place, const Tray& tray) const;
    void OnSubBullet(Vec2 startPos);

    float m_ExplodeRange = 0.0f;
    int m_subCount = 0;
    float m_subDamage = 0.0f;
    float m_vertigo = 0.0f, m_CenterFreezeTimes = 0.0f;
    int m_dmgCenterTimes = 0;
    float dmg_lifeRate = 0.0f;
    float m_BurnExtraDmg = 0.0f;
};
