#include <algorithm>
#include <array>

#include "engine/animation/Tween.h"
#include "engine/physics/Body.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/Moments.h"
#include "game/battle/damageSources.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/layers.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/names/enemies.h"

namespace {
// Resistance returns to its start after so many.
constexpr int mostResisted = 60;
constexpr float wornEachTime = 0.2f;

constexpr int stunnedEffect = 212, burningEffect = 213, inFlamesEffect = 214;
constexpr float commonCentre = 0.35f, flameDepth = 0.4f;  // of those for whom effects are drawn
}  // namespace

void enemyCtrl::countDown(float seconds) {
    static constexpr std::array<float enemyCtrl::*, 16> timers{&enemyCtrl::m_DamageInterval,
                                                               &enemyCtrl::stopTime,
                                                               &enemyCtrl::slowTime,
                                                               &enemyCtrl::vertigoTime,
                                                               &enemyCtrl::paralysisTime,
                                                               &enemyCtrl::freezeTime,
                                                               &enemyCtrl::lightWaveDamageTime,
                                                               &enemyCtrl::lightDamageTime,
                                                               &enemyCtrl::m_LastCircleDamgeCd,
                                                               &enemyCtrl::m_LastWetFloorDamageCd,
                                                               &enemyCtrl::m_LastDragonSkill3DamgeCd,
                                                               &enemyCtrl::m_LastFlameWaveDamageCd,
                                                               &enemyCtrl::m_LightingNetDamageCd,
                                                               &enemyCtrl::tianfaHitCd,
                                                               &enemyCtrl::zuzhouHitCd,
                                                               &enemyCtrl::hitShownCd};
    const bool wasFrozen = isFreezing();
    for (float enemyCtrl::*const timer : timers) this->*timer = std::max(this->*timer - seconds, 0.0f);
    for (Resistance* const one :
         {&freezeResistance, &paralysisResistance, &vertigoResistance, &knockBackResistance}) {
        one->pause = std::max(one->pause - seconds, 0.0f);
    }
    if (paralysisEffect && !isParalysising()) detach(paralysisEffect);
    if (slowEffect && slowTime <= 0.0f) detach(slowEffect);
    if (!wasFrozen || isFreezing()) return;
    hasFrozen = false;
    breakIce();
    SetColor(Normal, 0.0f);
}

// What is left of an effect. Common monsters never get used to anything.
float enemyCtrl::resist(Resistance& resistance, float effect) const {
    if (m_EnemyGrade <= 1) return effect;
    if (!PoolMng::battle.is(BattleMode::Tower) || resistance.pause <= 0.0f) ++resistance.times;
    if (resistance.times >= mostResisted) {
        resistance.times = 0;
        resistance.rate = 1.0f;
    }
    const float left = resistance.rate * effect;
    resistance.rate = std::max(resistance.rate - wornEachTime, resistance.least);
    return left;
}

void enemyCtrl::freeze(float seconds) {
    freezeTime = std::max(freezeTime, resist(freezeResistance, seconds));
    freezeResistance.pause = std::max(freezeResistance.pause, freezeTime);
    SetColor(Frozen, 0.0f);
    hang(iceEffect, AssetMng::LoadUIAsset("frozen"), 0.0f, girth());
}

void enemyCtrl::paralysis(float seconds, float damageRate) {
    if (IsDead) return;
    hang(paralysisEffect, AssetMng::LoadSkillAsset(stunnedEffect), offset.y, 1.0f);
    paralysisTime = std::max(paralysisTime, resist(paralysisResistance, seconds));
    paralysisResistance.pause = std::max(paralysisResistance.pause, paralysisTime);
    if (damageRate > 0.0f) addDebuff(BuffType::AdditionDamage, damageRate);
}

void enemyCtrl::VertigoTimes(float seconds) {
    if (IsDead) return;
    vertigoTime = std::max(vertigoTime, resist(vertigoResistance, seconds));
    vertigoResistance.pause = std::max(vertigoResistance.pause, vertigoTime);
}

// Below 0 it hurries; the one who is fastest counts.
void enemyCtrl::slowDown(float rate, float seconds) {
    if (m_EnemyGrade > 2 && rate > 0.0f) return;
    const float before = slowTime > 0.0f ? slowRate : 0.0f;
    slowRate = rate > 0.0f ? std::max(before, rate) : std::min(before, rate);
    slowTime = std::max(slowTime, seconds);
    if (rate > 0.0f && !slowEffect) hang(slowEffect, AssetMng::LoadUIAsset("slowed"), 0.0f, girth());
}

void enemyCtrl::SetLightWaveDamage(float rate, float seconds) {
    lightWaveDamageRate = std::max(lightWaveDamageRate, rate);
    lightWaveDamageTime = std::max(lightWaveDamageTime, seconds);
}

void enemyCtrl::SetLightDamage(float rate, float seconds) {
    lightDamageRate = std::max(lightDamageRate, rate);
    lightDamageTime = std::max(lightDamageTime, seconds);
}

void enemyCtrl::addDebuff(BuffType type, float value) {
    float& kept = m_Buff[static_cast<std::size_t>(type)];
    kept = std::max(kept, value);
    if (type != BuffType::ReduceMaxHp || m_EnemyGrade > 2) return;
    const float before = maxHp;
    maxHp = originMaxHp * (1.0f - kept);
    curHp = std::min(curHp, curHp / before * maxHp);
}

void enemyCtrl::reomveDebuff(BuffType type) {
    const bool had = std::exchange(m_Buff[static_cast<std::size_t>(type)], 0.0f) > 0.0f;
    if (had && type == BuffType::ReduceMaxHp && m_EnemyGrade <= 2)
        maxHp = originMaxHp;  // what it has lost stays lost
}

void enemyCtrl::SetExplodeData(Vec2 size, float radius) {
    m_ExplodeSize = size;
    m_ExplodeRadius = radius;
}

// ---- fire ----

void enemyCtrl::Burn(const Strike::Fire& fire, int damageSource) {
    using enum Strike::Fire::Kind;
    if (IsDead || fire.times <= 0) return;
    if (fire.kind == Alight || fire.kind == InFlames) catchFire(fire.kind == InFlames);
    const float first = fire.kind == Curse ? 0.0f : fire.interval;
    const BurnFactor made{fire.damage, first, fire.interval, fire.times, damageSource};
    const auto isSame = [damageSource](const BurnFactor& other) {
        return other.damageSource == damageSource;
    };
    const auto last = std::find_if(m_BurnFactors.rbegin(), m_BurnFactors.rend(), isSame);
    const bool startsAnew = fire.kind == Poison || fire.kind == Curse;
    if (!startsAnew || last == m_BurnFactors.rend()) return m_BurnFactors.push_back(made);
    const float running = last->cd;
    *last = made;
    if (fire.kind == Curse) last->cd = running;
}

void enemyCtrl::catchFire(bool isInFlames) {
    if (!std::exchange(isAlight, true) && materIdx == Normal) SetColorNormal();
    LifeRef<Object>& slot = isInFlames ? flameEffect : burnEffect;
    if (slot) return;
    const Template* const effect = AssetMng::LoadSkillAsset(isInFlames ? inFlamesEffect : burningEffect);
    slot = Moments::current().flames.show(effect, hook(0.0f), &object());
    if (slot && isInFlames) keepSize(*slot, 1.0f);
    if (slot) putToFeet(*slot->child(0));
}

// Also of those who are much taller than the others.
void enemyCtrl::putToFeet(Object& flames) const {
    const float size = girth() / std::abs(flames.parent()->worldScale().y);
    flames.setLocalPosition({0.0f, -flameDepth * size});
    flames.setScale(size);
}

void enemyCtrl::burnOn(float seconds) {
    if (m_BurnFactors.empty()) return;
    for (std::size_t i = m_BurnFactors.size(); i-- > 0;) {
        BurnFactor& fire = m_BurnFactors[i];
        fire.cd -= seconds;
        if (fire.cd > 0.0f) continue;
        fire.cd += fire.interval;
        const BurnFactor now = fire;
        if (--fire.times <= 0) m_BurnFactors.erase(m_BurnFactors.begin() + static_cast<std::ptrdiff_t>(i));
        isFireHurting = true;
        addHp(-(now.burnDamage + maxHp * m_LifeRate), now.damageSource);
        isFireHurting = false;
        if (IsDead) return AttackShake();
    }
    if (m_BurnFactors.empty()) ClearBurn();
}

void enemyCtrl::ClearBurn() {
    m_BurnFactors.clear();
    detach(burnEffect);
    detach(flameEffect);
    if (std::exchange(isAlight, false) && materIdx == Normal) SetColorNormal();
    reomveDebuff(BuffType::EnemyDeadBoom);
}

void enemyCtrl::endEffects() {
    ClearBurn();
    breakIce();
    for (LifeRef<Object>* const one : {&slowEffect, &paralysisEffect, &footCircle, &bubble, &topHat})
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

// ---- pushes ----

namespace {
// In the arena the living stay on their own half.
Vec2 withinHalf(const enemyCtrl& enemy, Vec2 place) {
    if (!PoolMng::battle.is(BattleMode::Arena) || enemy.IsDead) return place;
    return {place.x,
            enemy.inTeam1 ? std::max(place.y, layers::arenaMiddle) : std::min(place.y, layers::arenaMiddle)};
}
}  // namespace

void enemyCtrl::KnockBackTo(float distance, Vec2 direction, bool ingoreDead) {
    if (isDraging || isKnockBacking || (IsDead && !ingoreDead)) return;
    isKnockBacking = true;
    const float way = resist(knockBackResistance, std::min(moveSpeed / 0.8f, 1.0f) * distance);
    knockBackResistance.pause = std::max(knockBackResistance.pause, 0.2f);
    tween(*this)
        .moveTo(withinHalf(*this, position() + direction * way), knockBackResistance.rate * 0.2f)
        .ease(Ease::Out)
        .then([this] { isKnockBacking = false; });
}

void enemyCtrl::BeDrageTo(Vec2 place, float seconds) {
    if (isDraging) return;
    isDraging = true;
    tween(*this).moveTo(withinHalf(*this, place), seconds).then([this] { isDraging = false; });
}

// They are cut short, and nobody else would tell it that they are over.
void enemyCtrl::endMoves() {
    killMoves(object());
    isDraging = isKnockBacking = false;
}

void enemyCtrl::AttackKoockback(Vec2 way) {
    way = way.normalised();
    if (IsDead) {
        if (m_EnemyGrade > 2 || m_EnemyId == enemies::jar || moveSpeed <= 0.0f) return DieAction();
        stop(reaction);
        killMoves(object());
        tween(*this).moveTo(position() + way * 2.0f, 0.2f).ease(Ease::Out).then([this] { DieAction(); });
    } else if (isDraging) {
        return;
    } else if (mRig->isSimulated()) {
        stop(reaction);
        reaction = start(push(way * 3.0f));
    } else {
        KnockBackTo(0.2f, way, true);
    }
}

Routine enemyCtrl::push(Vec2 impulse) {
    isAttackKoockbackActive = true;
    mRig->addImpulse(impulse);
    co_await waitSeconds(0.1);
    isAttackKoockbackActive = false;
}

void enemyCtrl::AttackShake() {
    if (IsDead) {
        if (m_EnemyGrade > 2 || m_EnemyId == enemies::jar) return DieAction();
        stopRoutines();
    } else if (isAttackKoockbackActive || isDraging || m_EnemyGrade == 3) {
        return;
    }
    reaction = start(shake());
}

Routine enemyCtrl::shake() {
    constexpr int times = 5;
    constexpr float range = 0.1f;
    isAttackKoockbackActive = true;
    const Vec2 place = position();
    for (int i = 0; i < times; ++i) {
        setPosition(place + direction(BaseGameCtrl::chance.between(0.0f, 360.0f)) *
                                (range * std::sqrt(BaseGameCtrl::chance.share())));
        co_await waitSeconds(0.2 / times);
    }
    setPosition(place);
    isAttackKoockbackActive = false;
    if (IsDead) DieAction();
}
