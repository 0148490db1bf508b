#pragma once
#include "game/battle/towers/skills/TowerSkillBase.h"

// Quill arrows at whoever is nearest. Some of them are answered by further ones: after a hit, at the border
// of the view, or after a kill.
class TowerSkill1 : public TowerSkillBase {
public:
    void shootFor(Vec2 targetPos);  // one small arrow: another tower has pointed there

private:
    void onCreated() override;
    void valueRefresh() override;
    void shoot(Vec2 targetPos) override;

    void OnSubBullet(const SubBullet& told);
    int effect() const;
    int source() const;
    Strike::Fire fire() const;

    struct Answer {
        int count = 0;
        float damage = 0.0f;
    };
    Answer afterHit, atBorder, afterKill;
    float dmg_Explode = 0.0f, child_Explode = 0.0f;
    float m_ExplodeRange = 0.0f;
    float dmg_burn = 0.0f;
    int burnTicks = 0;
};
