#pragma once
#include "game/battle/enemies/SleepingEnemy.h"

class Slider;

// A boss who naps far from the road. Whoever wakes him and wins gets two scrolls.
class MidBossCtrl : public SleepingEnemy {
public:
    static constexpr float territory = 5.0f;

    void showHealthOn(Slider& bar);

    void addHp(float hp, int damageSource = 0, bool isCrit = false, int damageType = 0) override;
    void die() override;
    void dispear() override;

private:
    void onStarted() override { sleep(territory); }
    void onPhysicsStep(float seconds) override;

    bool actived = false;
    Slider* hpBar = nullptr;
};
