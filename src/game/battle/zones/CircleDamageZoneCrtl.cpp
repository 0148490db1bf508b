#include "game/battle/zones/CircleDamageZoneCrtl.h"

#include "game/core/Config.h"

COMPONENT(CircleDamageZoneCrtl);

namespace {
constexpr int slowingCircle = 55, freezingCircle = 56;
constexpr float statusSeconds = 1.0f;
constexpr float slowed = 0.5f;
}  // namespace

void CircleDamageZoneCrtl::init(bool isOurs, float damage, int damageSource, int skillId) {
    arm(isOurs, {.damage = damage, .source = damageSource});
    sparesBuildings = true;
    repeat(0.0f);
    if (skillId == slowingCircle) strike.slow = {slowed, statusSeconds};
    if (skillId == freezingCircle) strike.freeze = statusSeconds;
}

void CircleDamageZoneCrtl::touch(LivingObject& victim) {
    if (isDue(victim.m_LastCircleDamgeCd, Config::CircleDamageInterval)) strike.hit(victim);
}
