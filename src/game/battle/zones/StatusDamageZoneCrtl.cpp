/*
 * Turns the level of the skill into damage and a status, all settled in init().
 */
#include "game/battle/zones/StatusDamageZoneCrtl.h"

COMPONENT(StatusDamageZoneCrtl);

namespace {
// Levels of the snowball skill.
constexpr int firstLevel = 113, freezing = 118, lastLevel = 119;
}  // namespace

void StatusDamageZoneCrtl::init(bool isOurs, float damage, int damageSource, int skillId, float coldSeconds) {
    arm(isOurs, {.damage = skillId == lastLevel ? 2.0f * damage : damage, .source = damageSource});
    sparesBuildings = true;
    // Levels 113 to 117 slow, 118 and 119 freeze, and any other id only hurts.
    if (skillId == freezing || skillId == lastLevel) {
        strike.freeze = coldSeconds;
    } else if (skillId >= firstLevel && skillId < freezing) {
        strike.slow = {0.5f, coldSeconds};
    }
}
