#pragma once
#include "engine/object/Object.h"

class Animator;
class enemyCtrl;

// The moments of a boss, beside what all monsters do: he marches in until all of him can be seen and shows
// who he is; and he shows it when half of his health is gone. Meanwhile he stands still. Who ends a stage
// isn't beaten by one burst: with each quarter that he loses too soon he takes cover, and strikes back.
class BossCtrl : public Component {
private:
    void onCreated() override;
    void onEnabled() override;
    void onStarted() override;
    void onPhysicsStep(float seconds) override;
    bool isInFullView() const;
    bool isToLast() const;
    void pace(float seconds);
    void takeCover();

    Animator* animator = nullptr;
    enemyCtrl* enemy = nullptr;
    bool isArriving = true;
    bool isHalfBeaten = false;
    float fought = 0.0f;  // seconds since all have seen him
    int quarters = 0;     // of his health that he has fought for
};
