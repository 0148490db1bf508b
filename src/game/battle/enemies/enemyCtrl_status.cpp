#include <utility>

#include "engine/base/runDown.h"
#include "game/battle/Moments.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
namespace {
constexpr int stunnedEffect = 212;
constexpr float commonCentre = 0.35f;  // of those for whom effects are drawn
}  // namespace

void enemyCtrl::countDown(float seconds) {
    const bool wasFrozen = isFreezing();
    runDown(seconds, freezeTime, stopTime, m_DamageInterval, hitShownCd, m_LastCircleDamgeCd,
            m_LastWetFloorDamageCd, coverTime);
    pauses.countDown(seconds);
    statuses.countDown(seconds);
    if (paralysisEffect && !isParalysising()) detach(paralysisEffect);
    if (coverEffect && coverTime <= 0.0f) detach(coverEffect);
    if (slowEffect && statuses.slowTime <= 0.0f) detach(slowEffect);
    if (!wasFrozen || isFreezing()) return;
    hasFrozen = false;
    // Or he would stand in ice until he falls. At night he comes to the towers, which have nobody else to
    // help.
    constexpr float warm = 6.0f;
    if (isBoss() && !PoolMng::battle.is(Fight::Night)) statuses.warmTime = warm;
    breakIce();
    SetColor(Normal, 0.0f);
}

// What is left of an effect. Common monsters never get used to anything, except in the arena: held back for
// ever, they would let no debate end.
float enemyCtrl::resist(Resistance& resistance, float effect) const {
    const bool learns = !isCommon() || PoolMng::battle.is(Fight::Debate);
    return learns ? resistance.weaken(effect) : effect;
}

// The status that lasts longest counts.
void enemyCtrl::suffer(float& time, Resistance& resistance, float seconds) const {
    time = std::max(time, resist(resistance, seconds));
    resistance.pauseFor(time);
}

void enemyCtrl::freeze(float seconds) {
    if (!canFreeze()) return;
    suffer(freezeTime, statuses.freezeResistance, seconds);
    SetColor(Frozen, 0.0f);
    hang(iceEffect, AssetMng::LoadUIAsset("frozen"), 0.0f, girth());
}

void enemyCtrl::paralysis(float seconds, float damageRate) {
    if (IsDead) return;
    hang(paralysisEffect, AssetMng::LoadSkillAsset(stunnedEffect), offset.y, 1.0f);
    suffer(statuses.paralysisTime, statuses.paralysisResistance, seconds);
    if (damageRate > 0.0f) addDebuff(BuffType::AdditionDamage, damageRate);
}

void enemyCtrl::VertigoTimes(float seconds) {
    if (!IsDead) suffer(statuses.vertigoTime, statuses.vertigoResistance, seconds);
}

void enemyCtrl::slowDown(float rate, float seconds) {
    if (isBoss() && rate > 0.0f) return;
    statuses.slowDown(rate, seconds);
    if (rate > 0.0f && !slowEffect) hang(slowEffect, AssetMng::LoadUIAsset("slowed"), 0.0f, girth());
}

void enemyCtrl::addDebuff(BuffType type, float value) {
    float& kept = statuses.buff(type);
    kept = std::max(kept, value);
    if (type != BuffType::ReduceMaxHp || isBoss()) return;
    const float before = maxHp;
    maxHp = originMaxHp * (1.0f - kept);
    curHp = std::min(curHp, curHp / before * maxHp);
}

void enemyCtrl::reomveDebuff(BuffType type) {
    const bool had = std::exchange(statuses.buff(type), 0.0f) > 0.0f;
    if (had && type == BuffType::ReduceMaxHp && !isBoss())
        maxHp = originMaxHp;  // what it has lost stays lost
}

void enemyCtrl::SetExplodeData(Vec2 size, float radius) {
    m_ExplodeSize = size;
    m_ExplodeRadius = radius;
}

// ---- what one sees of them ----

void enemyCtrl::endEffects() {
    ClearBurn();
    breakIce();
    for (LifeRef<Object>* const one :
         {&slowEffect, &paralysisEffect, &coverEffect, &footCircle, &bubble, &topHat})
        detach(*one);
}

void enemyCtrl::detach(LifeRef<Object>& effect) {
    if (effect) PoolMng::Instance().Despawn(*effect);
    effect = nullptr;
}

void enemyCtrl::breakIce() {
    if (!iceEffect) return;
    detach(iceEffect);
    Moments::current().iceBreaks(getCenterPos());
}

// Above its centre, in its own space.
Vec2 enemyCtrl::hook(float height) const { return object().toLocal(getCenterPos() + Vec2{0.0f, height}); }

void enemyCtrl::hang(LifeRef<Object>& slot, const Template* effect, float height, float size) {
    if (slot || IsDead) return;
    slot = PoolMng::Instance().Spawn(effect, hook(height), 0.0f, &object());
    if (slot) keepSize(*slot, size);
}

// However large and to whichever side it is drawn itself.
void enemyCtrl::keepSize(Object& effect, float size) const {
    const Vec2 own = object().scale();
    effect.setScale(effect.scale() * Vec2{size / own.x, size / own.y});
}

// Against a common monster's.
float enemyCtrl::girth() const { return offset.y / commonCentre; }
