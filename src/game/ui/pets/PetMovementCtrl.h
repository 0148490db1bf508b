#pragma once
#include "engine/base/Random.h"
#include "engine/base/Vec2.h"
#include "engine/object/Component.h"

class Animator;

// Lets a pet wander about the garden: some steps, a rest, and on another way.
class PetMovementCtrl : public Component {
public:
    void begin(Object& figure);
    void rest(bool isResting);

private:
    void onFrame(float seconds) override;
    bool isTaken(Vec2 place) const;  // by another pet
    void walk(float seconds);
    void MoveAuto();
    void SetAniParam(const char* trigger);

    float moveTimer = 0.0f, stopTimer = 0.0f;  // seconds that are left of each
    Vec2 movePlay;                             // where to, -1 to 1 on each axis
    bool isResting = false;
    Object* figure = nullptr;
    Animator* animator = nullptr;
    Random luck;
};
