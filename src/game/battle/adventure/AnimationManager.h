#pragma once
#include <vector>

#include "engine/object/Object.h"

class Animator;

// Several figures that do the same at once: an audience.
class AnimationManager : public Component {
public:
    FIELDS(objects)

    void Idle() { all("idle"); }
    void Attack() { all("attack1"); }
    void Run() { all("run"); }
    void Dead() { all("dead"); }
    void Hurt();  // each in one of two ways

private:
    void onStarted() override { Idle(); }
    void all(Name movement);

    std::vector<Animator*> objects;
};
