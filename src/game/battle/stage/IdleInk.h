#pragma once
#include "engine/object/Object.h"

class GameCtrl;
class TowerGround;

// Ink for another tower lies idle: a sketch and a trail show where it could stand. Whoever has hardly drawn
// any sees it soon, others after a while.
class IdleInk : public Component {
public:
    static constexpr int lastStage = 5;  // later everybody knows

private:
    void onStarted() override;
    void look();
    int groundToDrawOn() const;
    void show(int ground, bool withTrail);
    void hide();

    GameCtrl* battle = nullptr;
    float idleSeconds = 0.0f;
    bool isTold = false;
    Ref<TowerGround> shown;
};
