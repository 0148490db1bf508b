#pragma once
#include "engine/object/Object.h"

class Animator;
class enemyCtrl;

// The moments of a boss, beside what all monsters do: he marches in until all of him can be seen and shows
// who he is; and he shows it when half of his health is gone. Meanwhile he stands still.
class BossCtrl : public Component {
private:
    void onCreated() override;
    void onEnabled() override;
    void onStarted() override;
    void onPhysicsStep(float seconds) override;
    bool isInFullView() const;

    Animator* animator = nullptr;
    enemyCtrl* enemy = nullptr;
    bool isArriving = true;
    bool isHalfBeaten = false;
};
