#pragma once
#include "engine/physics/Physics.h"
#include "game/battle/dragon/DragonSkillBase.h"

// A round of tea: heals the hero and the towers around the dragon, but not himself.
class dragonSkill1 : public DragonSkillBase {
private:
    bool act() override;

    Physics::Colliders around;
};
