#pragma once
#include "game/battle/enemies/SleepingEnemy.h"

class Slider;
class Text;

// A filing cabinet. Behind each drawer, which is harder than the last one, lies a plan for the towers.
class GemMineCtrl : public SleepingEnemy {
public:
    FIELDS_AFTER(SleepingEnemy, hpBar, lvTxt)
    void Init(int baseHp);  // of the stage's common monsters

    void addHp(float hp, int damageSource = 0, bool isCrit = false, int damageType = 0) override;
    void die() override;
    Vec2 getCenterPos() const override;

    // Hits hurt it. They do nothing else to furniture.
    void AttackKoockback(Vec2) override {}
    void AttackShake() override {}
    void KnockBackTo(float, Vec2, bool) override {}
    void BeDrageTo(Vec2, float) override {}
    void freeze(float) override {}
    void paralysis(float, float) override {}
    void VertigoTimes(float) override {}
    void slowDown(float, float) override {}
    void Burn(const Strike::Fire&, int) override {}
    void addDebuff(BuffType, float) override {}

private:
    void onPhysicsStep(float seconds) override;
    void closeDrawer();

    int level = 1;  // the drawer
    int m_BaseHp = 0;
    bool actived = false;
    Slider* hpBar = nullptr;
    Text* lvTxt = nullptr;
};
