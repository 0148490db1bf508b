#pragma once
#include "game/battle/towers/skills/LastingTowerSkill.h"

// Cold rays at whoever is nearest, for some seconds. They may sweep, and smaller ones go out meanwhile.
class TowerSkill10 : public LastingTowerSkill {
public:
    void OnBroken() override;

private:
    void onPhysicsStep(float seconds) override;
    void valueRefresh() override;
    void shoot(Vec2 targetPos) override;
    std::string_view sound() const override;
    void SetActive(bool isActing) override;

    bool sendRay(float angle, float damage, bool scans);
    void SubShoot();
    Routine shoot2(int idx, Vec2 targetPos);

    LifeRef<Object> effect;  // around the tower while it acts
    float m_ExplodeRange = 0.0f;
    int m_dmgTimes = 0;  // how often a ray flashes up
    bool isScan = false;
    Strike rayHit;
    float GemVertigoRate = 0.0f;
    float GemScanDmg = 0.0f;  // of the sweeping ray that follows some others, as a share
    int GemScanCheckTimes = 0;

    int m_subCount = 0;
    float m_subDmg = 0.0f;
    float sub_cd = 0.0f;  // seconds until the next small ones
};
