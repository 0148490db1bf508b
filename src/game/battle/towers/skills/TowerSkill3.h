#pragma once
#include "game/battle/towers/skills/LightingDamageCtrl.h"
#include "game/battle/towers/skills/TowerSkillBase.h"

// Lightning on whoever is in reach, by chance. Hits bring storms over the whole view, and kills leave live
// wires.
class TowerSkill3 : public TowerSkillBase {
private:
    void valueRefresh() override;
    bool act() override;
    void shoot(Vec2 targetPos) override;

    LightingDamageCtrl* strike(int effect, Vec2 place, Strike does);
    void ShootOneEnemy(const Enemies& targets, int idx);
    void hasStruck(Vec2 place, const DamageArea::Hit& hit);
    void hasKilled(Vec2 place);
    void explode(Vec2 place);
    void sendSparks(const DamageArea::Hit& hit);
    void ElectNet(Vec2 place);
    void CountHitTimes();
    void InvokeLightningStorm();
    Routine shootN(int idx, Vec2 targetPos);

    bool m_Upgrade = false;
    int m_HitTimes = 0, m_TargetHitTimes = 0;  // since the last storm, and for the next
    int m_ToHitTimes = 0;                      // bolts of a storm
    LifeRef<LightingDamageCtrl> lastOfStorm;
    int m_KillEnemy = 0, m_TargetKillEnemy = 0;  // the same for wires
};
