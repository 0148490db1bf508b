/*
 * Throws a bottle along an arc and leaves a puddle where it comes down. init fixes start, target
 * and flight time, and each physics step works out the place from usedTime alone. Shortly before
 * the end breakOpen makes the puddle, which from then on does the harm, and at the end the bottle
 * goes back to the pool.
 */
#include "game/battle/shots/BottleCtrl.h"

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/zones/damageZoneCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/hero.h"

COMPONENT(BottleCtrl);

namespace {
constexpr int bottleSource = 3;
constexpr int volcano = 21;          // the skill whose puddle lets those who die in it burst
constexpr float halfGravity = 4.9f;  // units a second, each second
constexpr float splashesBefore = 0.43f, hurtsAfter = 0.42f;  // seconds
}  // namespace

void BottleCtrl::init(bool isOurs, int skillId, float radians) {
    table = ExcelDB::Instance().SkillTable(skillId);
    // The only check of table; breakOpen relies on it.
    if (!table) return PoolMng::Instance().Despawn(object());
    arm(isOurs, {.source = bottleSource});
    endTime = BaseGameCtrl::chance().between(0.8f, 1.0f);
    usedTime = 0.0f;
    showBomb = false;
    originPos = position();
    bombPosition = originPos + direction(degrees(radians)) * table->Range;
}

void BottleCtrl::onPhysicsStep(float seconds) {
    if (!BaseGameCtrl::isPlaying()) return;
    usedTime += seconds;
    // Zero at both ends and highest halfway: a flight of 1 second rises to 4.9 * 0.5 * 0.5 =
    // 1.225.
    const float height = halfGravity * usedTime * (endTime - usedTime);
    setPosition(originPos + (bombPosition - originPos) * (usedTime / endTime) + Vec2{0.0f, height});
    // A flight of 0.8 seconds breaks open from 0.37 on. The exchange lets this happen once, though
    // the steps after it pass the same test.
    if (usedTime >= endTime - splashesBefore && !std::exchange(showBomb, true)) breakOpen();
    if (usedTime >= endTime) PoolMng::Instance().Despawn(object());
}

void BottleCtrl::breakOpen() {
    // A Scale of 2 with a size bonus of 0.5 makes 3.
    const float size = table->Scale * (1.0f + heroAttr(attributes::size));
    damageZoneCtrl* const puddle = SpawnSkill<damageZoneCtrl>(table->HitPrefab, bombPosition, 0.0f, size);
    if (!puddle) return;
    puddle->init(inTeam1, {.damage = damageOf(*table), .source = bottleSource},
                 table->Duration * (1.0f + heroAttr(attributes::lastingTime)));
    // With a Damage of 1.5 and an attack of 100, the burst gets 2 * 1.5 * 100 = 300.
    if (table->Id == volcano) puddle->burstKilled(2.0f * table->Damage * heroAttr(attributes::attack));
    puddle->SetColliderTime(hurtsAfter);
}
