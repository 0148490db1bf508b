#include "game/battle/zones/GemCollide.h"

#include "game/battle/enemies/enemyCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/attributes.h"

COMPONENT(GemCollide);

void GemCollide::init(int skillId, bool isOurs) {
    table = ExcelDB::Instance().SkillTable(skillId);
    arm(isOurs, 0.0f, table ? table->Type : 0);
}

void GemCollide::onTriggerEnter(Collider& other) {
    enemyCtrl* const enemy = living<enemyCtrl>(other);
    if (!enemy || !table) return;
    enemy->addHp(-table->Damage * heroAttr(attributes::attack) * (1.0f + heroAttr(attributes::attackForNow)),
                 m_DamageType);
    enemy->AttackKoockback(enemy->getCenterPos() - position());
}
