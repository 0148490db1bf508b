#include "game/battle/zones/GemCollide.h"

#include "game/battle/enemies/enemyCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/attributes.h"

COMPONENT(GemCollide);

void GemCollide::init(int skillId, bool isOurs) {
    table = ExcelDB::Instance().SkillTable(skillId);
    arm(isOurs, {.source = table ? table->Type : 0});
    sparesBuildings = true;
}

// The hero may have become stronger since it was made.
void GemCollide::touch(LivingObject& victim) {
    if (!table) return;
    strike.damage =
        table->Damage * heroAttr(attributes::attack) * (1.0f + heroAttr(attributes::attackForNow));
    strike.hit(victim, victim.getCenterPos() - position());
}
