#pragma once
#include "game/battle/towers/skills/TowerSkillBase.h"

// Light that goes through all who stand in its way, each beam towards somebody else.
class TowerSkill6 : public TowerSkillBase {
private:
    void valueRefresh() override;
    bool act() override;
    void shoot(Vec2 targetPos) override;
    void OnBroken() override;

    bool isUpgrade = false;
    float Scale = 1.0f;
    Strike waveHit;
    float BurnDamageRate = 0.0f;
    float GemBombDmg = 0.0f;  // where it hits first
};
