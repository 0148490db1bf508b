/*
 * Keeps the skill's row and works out the damage from it at each hit, while slowing and freezing
 * are settled once in init(). The pause lies with the victim, so circles that overlap share it.
 */
#include "game/battle/zones/CircleDamageZoneCrtl.h"

#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/core/Config.h"

COMPONENT(CircleDamageZoneCrtl);

namespace {
constexpr int slowingCircle = 55, freezingCircle = 56;
constexpr float statusSeconds = 1.0f;
constexpr float slowed = 0.5f;
}  // namespace

void CircleDamageZoneCrtl::init(bool isOurs, const SkillTable& skill) {
    // Only the address is kept, so the row must outlive the circle.
    table = &skill;
    arm(isOurs, {.source = skill.Type});
    sparesBuildings = true;
    repeat(0.0f);
    if (skill.Id == slowingCircle) strike.slow = {slowed, statusSeconds};
    if (skill.Id == freezingCircle) strike.freeze = statusSeconds;
}

// The hero may have become stronger since it was made.
void CircleDamageZoneCrtl::touch(LivingObject& victim) {
    if (!isDue(victim.m_LastCircleDamgeCd, Config::CircleDamageInterval)) return;
    strike.damage = damageOf(*table);
    strike.hit(victim);
}
