#include "game/battle/shots/BottleCtrl.h"

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/zones/damageZoneCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes.h"

COMPONENT(BottleCtrl);

namespace {
constexpr int bottleSource = 3;
constexpr int volcano = 21;          // the skill whose puddle lets those who die in it burst
constexpr float halfGravity = 4.9f;  // units a second, each second
constexpr float splashesBefore = 0.43f, hurtsAfter = 0.42f;  // seconds
}  // namespace

void BottleCtrl::init(bool isOurs, int skillId, float radians) {
    table = ExcelDB::Instance().SkillTable(skillId);
    if (!table) return PoolMng::Instance().Despawn(object());
    arm(isOurs, 0.0f, bottleSource);
    endTime = BaseGameCtrl::chance.between(0.8f, 1.0f);
    usedTime = 0.0f;
    showBomb = false;
    originPos = position();
    bombPosition = originPos + direction(degrees(radians)) * table->Range;
}

void BottleCtrl::onPhysicsStep(float seconds) {
    if (!BaseGameCtrl::isPlaying) return;
    usedTime += seconds;
    const float height = halfGravity * usedTime * (endTime - usedTime);
    setPosition(originPos + (bombPosition - originPos) * (usedTime / endTime) + Vec2{0.0f, height});
    if (usedTime >= endTime - splashesBefore && !std::exchange(showBomb, true)) breakOpen();
    if (usedTime >= endTime) PoolMng::Instance().Despawn(object());
}

void BottleCtrl::breakOpen() {
    Object* const made = PoolMng::Instance().SpawnSkill(table->HitPrefab, bombPosition);
    damageZoneCtrl* const puddle = made ? made->find<damageZoneCtrl>() : nullptr;
    if (!puddle) return;
    const float damage = table->Damage * heroAttr(attributes::attack);
    const bool bursts = table->Id == volcano;
    puddle->init(inTeam1, damage * (1.0f + heroAttr(attributes::attackForNow)),
                 table->Duration * (1.0f + heroAttr(attributes::lastingTime)),
                 table->Scale * (1.0f + heroAttr(attributes::size)), bursts, bursts ? 2.0f * damage : 0.0f,
                 m_DamageType);
    if (Collider* const area = made->find<Collider>()) puddle->SetColliderTime(hurtsAfter, 999.0f, *area);
}
