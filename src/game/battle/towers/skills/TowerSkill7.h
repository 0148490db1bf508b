#pragma once
#include "game/battle/towers/skills/TowerSkillBase.h"

// Peppercorns: whom they hit burns, sneezes and may burst as he falls. Smaller ones fly on from there.
class TowerSkill7 : public TowerSkillBase {
private:
    void onCreated() override;
    void valueRefresh() override;
    bool act() override;
    void shoot(Vec2 targetPos) override;

    void OnSubBullet(const SubBullet& told);
    void leaveCloud(Vec2 place) const;
    void gemShoot();

    bool isBig = false;
    Strike cornHit;
    float m_vertigo = 0.0f;
    float dmg_Explode = 0.0f, m_ExplodeRange = 0.0f;
    int m_subCount = 0;
    float m_subDamage = 0.0f;
    float m_GemAreaStayTimes = 0.0f;  // seconds for which each hit leaves a cloud
    bool hasGemShot = false;          // one more corn after each attack
    bool isFirstHit = false;          // it leaves once the next corn has ended
};
