#include "game/battle/enemies/skills/EnemySkill.h"

// What belongs to none of the families.

// A rest.
ENEMY_SKILL(6, Anytime) {
    cast.caster->SetStop(cast.row->Duration);
    return true;
}

// It loses its temper, and runs from then on.
ENEMY_SKILL(9, HalfHp) {
    cast.caster->hurryBy(0.3f);
    return true;
}
