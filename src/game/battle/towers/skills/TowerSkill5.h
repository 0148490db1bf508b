#pragma once
#include "game/battle/towers/skills/LiziDamageCtrl.h"
#include "game/battle/towers/skills/TowerSkillBase.h"

// Lobs dumplings at whoever is in reach. They may fly on from where they land; some come as a gift.
class TowerSkill5 : public TowerSkillBase {
private:
    void init(int skillId, int uid) override;
    void valueRefresh() override;
    Enemies GetTargetList() const override { return enemyList(); }
    void shoot(Vec2 targetPos) override;

    void toss(Vec2 from, Vec2 to, const Serving& serving, float size = 1.0f);
    void AnotherShoot(Vec2 from, const Serving& serving, float size = 1.0f);
    void Explode(Vec2 place, const Serving& serving);
    void hasHit(const LiziDamageCtrl& blast, const DamageArea::Hit& hit);
    void GemCountHit();

    int m_AnotherShootCount = 0;
    int m_HitTimes = 0, m_TargetHitTimes = 0;  // since the last gift, and for the next
    bool isGemExtra = false;                   // a gift is in the air: what lands until then counts as one
};
