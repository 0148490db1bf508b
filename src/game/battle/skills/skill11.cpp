#include "game/battle/skills/SlashSkill.h"

// Cuts where the hero looks.
class skill11 final : public SlashSkill {
    Vec2 way() const override { return facing(); }
};
COMPONENT(skill11);
