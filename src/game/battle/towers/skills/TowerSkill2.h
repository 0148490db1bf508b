#pragma once
#include "game/battle/towers/skills/TowerSkillBase.h"

// Darts with poison. Some split in three where they hit, or send smaller ones on; kills are answered by
// volleys.
class TowerSkill2 : public TowerSkillBase {
private:
    void onCreated() override;
    void valueRefresh() override;
    void shoot(Vec2 targetPos) override;

    void OnSubBullet(const SubBullet& told);
    void TowerKillShoot(int count);
    Routine shootExtra(int idx, Vec2 targetPos);

    struct Poison {
        float share = 0.0f;  // of the hit's damage, each second
        int seconds = 0;

        Strike::Fire of(float damage, Strike::Fire::Kind kind) const;
    };
    Poison poison, childPoison;
    bool isThree = false;  // they split
    float child_Explode = 0.0f;
    int m_subCount = 0, m_subPenetrateCount = 0;
    float m_KnockBackTo = 0.0f, m_Paralysis = 0.0f, m_AddDmg2Paralysis = 0.0f;
    int m_GemKillEnemySub = 0;       // kills for one volley
    float m_GemKillEnemyNum = 0.0f;  // darts in it for each of them; below 1 nobody counts them
    int m_KillEnemy = 0;             // since the last one
};
