#pragma once
#include "game/battle/skills/VolleySkill.h"

class QuillCircle;

// Quills at whoever is nearest, and behind the hero's back if he has learned it. Without a pause they fly as
// a fan.
class skill1 : public VolleySkill {
public:
    void act() override;

private:
    void onCreated() override;
    void onDestroyed() override;
    void load(bulletCtrl& shot, Vec2 way) override;
    void fan(const Enemies& ring);

    Ref<QuillCircle> circle;  // a part of the hero
};
