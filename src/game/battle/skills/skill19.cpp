#include "game/battle/skills/SlashSkill.h"

// Thrusts at whoever is nearest.
class skill19 final : public SlashSkill {
    Vec2 way() const override { return wayToNearest(); }
};
COMPONENT(skill19);
