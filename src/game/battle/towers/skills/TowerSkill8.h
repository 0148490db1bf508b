#pragma once
#include "game/battle/towers/attacks/TianfaBulletCtrl.h"
#include "game/battle/towers/skills/LastingTowerSkill.h"

// Lets clouds out, each right above somebody.
class TowerSkill8 : public LastingTowerSkill {
private:
    void valueRefresh() override;
    bool act() override;
    std::string_view sound() const override;

    Routine letOut(int idx, LifeRef<enemyCtrl> first);
    TianfaBulletCtrl* cloudAt(Vec2 place, bool walks, float seconds, enemyCtrl* first = nullptr) const;
    void ShootNoMove(Vec2 place) const;

    bool Upgraded = false;
    bool m_EndEffect = false;  // each one leaves another where it ends
    float Scale = 1.0f;
    float m_LifeTime = 0.0f;  // seconds
    float DragForce = 0.0f;
    float GemExtraLifeTime = 0.0f;
    float ElectDamagerate = 0.0f;  // share of a hit
};
