/*
 * Looks up the skill's row once, but works out the damage anew for each hit.
 */
#include "game/battle/zones/GemCollide.h"

#include "game/battle/enemies/enemyCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"

COMPONENT(GemCollide);

void GemCollide::init(int skillId, bool isOurs) {
    table = ExcelDB::Instance().SkillTable(skillId);
    // A skill without a row gives source 0 and damage 0.
    arm(isOurs, {.source = table ? table->Type : 0});
    sparesBuildings = true;
}

const Strike& GemCollide::strikeOfNow() {
    strike.damage = table ? damageOf(*table) : 0.0f;
    return strike;
}

void GemCollide::touch(LivingObject& victim) {
    // The push points from here to the victim's centre.
    strikeOfNow().hit(victim, victim.getCenterPos() - position());
}
