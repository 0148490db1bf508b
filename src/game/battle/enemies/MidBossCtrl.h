#pragma once
#include "game/battle/enemies/SleepingEnemy.h"

class Slider;

// A boss who naps far from the road. Whoever wakes him and wins gets two scrolls. That takes a moment, so
// that nobody does it by accident; and then he is drowsy, and can only be hit.
class MidBossCtrl : public SleepingEnemy {
public:
    static constexpr float territory = 5.0f;

    void showHealthOn(Slider& bar);

    void addHp(float hp, int damageSource = 0, bool isCrit = false, int damageType = 0) override;
    void die() override;
    void dispear() override;

private:
    void onStarted() override;
    void onPhysicsStep(float seconds) override;

    bool actived = false;
    Slider* hpBar = nullptr;
};
