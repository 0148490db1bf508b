#pragma once
#include "game/battle/towers/skills/LastingTowerSkill.h"
#include "game/battle/towers/skills/RayBulletCtrl.h"

// Looks at whoever is nearest until he is sorry.
class TowerSkill9 : public LastingTowerSkill {
private:
    void valueRefresh() override;
    bool act() override;
    std::string_view sound() const override;
    void SetActive(bool isActing) override;

    void lookAt(enemyCtrl& target);
    void pointAt(Vec2 place) const;

    int damageCount = 0;  // ticks of a look
    RayBulletCtrl::Nature nature;
    float ExplodeDamageRate = 0.0f;
    float GemCurseDmg = 0.0f;   // share of a hit that burns on
    bool pointsAtThem = false;  // for the first tower
    LifeRef<RayBulletCtrl> mainRay;
    LifeRef<Object> effect;  // above the tower
};
