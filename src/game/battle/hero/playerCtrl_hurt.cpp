/*
 * Carries out whatever changes the hero's health, from a hit or a healing to his fall and return.
 * Both go through addHp, where a negative number is damage: it turns away hits he is safe from,
 * lets hurt or healed work out the real change and passes that to creatureCtrl. Enemies that touch
 * him are kept in a list, and sufferTouches lets them strike again frame by frame. countDown runs
 * the times down on which the sparing, the slowness and the safety rest. dispear either spends a
 * life and revives him on the spot or switches him off until Revive.
 */
#include "engine/animation/Animator.h"
#include "engine/base/numbers.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/render/Particles.h"
#include "engine/ui/Slider.h"
#include "game/battle/CheatSwitches.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/Moments.h"
#include "game/battle/damageSources.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/stage/DropObject.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/enemyTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Config.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/attributes/hits.h"
#include "game/core/names/badDays.h"
#include "game/core/names/enemies.h"
#include "game/core/names/events/fighters.h"
#include "game/core/names/grades.h"
#include "game/core/names/sounds/battle.h"
#include "game/net/SdkMng.h"
#include "game/player/SettingMng.h"

namespace {
// Attributes.
constexpr int healing = 7;  // share on top
constexpr int healthASecond = 11;
constexpr int thorns = 24;
constexpr int shieldSeconds = 30;

constexpr float feltHealing = 0.05f;  // share of his health that shows how good it does him
constexpr float shieldPause = 30.0f;  // seconds
constexpr int hitShake = 100;         // milliseconds
constexpr float viewShake = 0.06f, viewShakeSeconds = 0.2f;
constexpr float shockSeconds = 1.0f;
constexpr float faint = 0.3f, recovered = 0.4f;  // shares of his health
constexpr float lookBack = 0.8f;                 // seconds until the view leaves who has fallen
constexpr float reviveDistance = 3.0f;           // from Kettle, or from where she fell
constexpr float reviveBlast = 2.0f;              // beyond the view
constexpr float heavy = 10000.0f;                // who weighs as much is not pushed away

// With his first cards nobody can answer a crowd: one of its hits takes no more than this share of his
// health, and the next one waits.
constexpr float beginning = 120.0f;  // seconds of a battle on the road
constexpr float lightHit = 0.125f, lightHitPause = 0.75f;

// What monsters may take from her at once, and a single blow of a boss, as shares of her health; the seconds
// until that is forgotten, and those in which nothing hurts her then, so that she can get away.
struct Sparing {
    float most, oneGreatBlow;
    float forgottenAfter, breath;
};
constexpr Sparing forNewcomers{1.0f / 3.0f, 1.0f / 3.0f, 2.0f, 1.5f}, forAll{0.33f, 0.5f, 6.0f, 1.0f};
constexpr float hardestTouch = 0.25f;  // share of her health: nothing warns of it
const Sparing& sparing() { return PoolMng::battle.isForNewcomers() ? forNewcomers : forAll; }

// Monsters are given as negative sources, so -12 finds row 12, while 0 and above ask for row 0.
// There may be no such row, so callers check for null.
const EnemyTable* monsterOf(int damageSource) {
    return ExcelDB::Instance().EnemyTable(-std::min(damageSource, 0));
}
constexpr int secondsDownAtFirst = 3, secondsDownEarly = 5;

float percentOf(int badDay) { return 0.01f * static_cast<float>(GameCtrl::feelSpecialEffect(badDay)); }

// Where Kettle is, he stands between her and whoever has felled her. Else anywhere.
Vec2 wayFromBosses() {
    const Vec2 anywhere = direction(BaseGameCtrl::chance().between(0.0f, 360.0f));
    const GameCtrl* const battle = GameCtrl::Instance;
    if (!battle || battle->allBoss.empty() || !battle->allBoss.front()) return anywhere;
    // Measured from the origin: a boss at (0, 8) gives (0, -1). One that stands exactly on the
    // origin gives no direction, and chance decides.
    const Vec2 away = -battle->allBoss.front()->position().normalised();
    return away == Vec2{} ? anywhere : away;
}
}  // namespace

void playerCtrl::addHp(float hp, int damageSource, bool, int) {
    if (CheatSwitches::isOn(CheatSwitches::lockRoleHp)) return;
    // Healing still gets through while he is safe. A hit that is turned away here or by the pause
    // below leaves lastHitBy as it was.
    if (hp < 0.0f && m_HurtlessTime > 0.0f) return;
    const bool isSoft = hp < 0.0f && isSoftened(damageSource);
    if (isSoft && hitPause > 0.0f) return;
    // Must be set before hurt, which goes by it to tell monsters from other sources.
    if (hp < 0.0f) lastHitBy = damageSource;
    const float change = hp < 0.0f ? hurt(hp, isSoft) : healed(hp);
    if (isSoft) hitPause = lightHitPause;
    // Asked before the change is applied, while curHp is still the old one: with 1000 health it
    // takes a healing of 50 or more, and he must not have been full.
    if (change >= feltHealing * maxHp && curHp < maxHp) Moments::current().healed(position());
    creatureCtrl::addHp(change);
    if (change < 0.0f) gesture("hurt");
    showHealth();
}

bool playerCtrl::isSoftened(int damageSource) {
    const GameCtrl* const battle = PoolMng::battle.is(Fight::Road) ? GameCtrl::Instance.get() : nullptr;
    // Newcomers are left out here because they have shares of their own in forNewcomers.
    if (!battle || battle->gameTime >= beginning || PoolMng::battle.isForNewcomers()) return false;
    const EnemyTable* const monster = monsterOf(damageSource);
    return monster && monster->Grade != grades::boss;
}

float playerCtrl::hurt(float hp, bool isSoft) {
    // Any hit takes at least all he has; armour and sparing are passed over.
    if (dieWhenHurt) return std::min(hp, -curHp);
    // Damage is negative, so the skin is added: 100 with an armour of 0.2 and a skin of 30 become
    // -80 + 30 = -50. The limit of 0 keeps a small hit from healing him: 30 would give -24 + 30 =
    // 6.
    hp = std::min((1.0f - Attr(attributes::armour)) * hp + InitAttr[attributes::thickSkin], 0.0f);
    if (hp == 0.0f) return hp;
    // The hit that wakes the shield still counts, since addHp has already asked whether he is
    // safe; only the following ones are held off.
    if (InitAttr[shieldSeconds] > 0.0f && m_HurtlessCD <= 0.0f) {
        m_HurtlessCD = shieldPause;
        beSafe(InitAttr[shieldSeconds]);
    }
    if (!PoolMng::battle.is(Fight::Debate)) feelHit();
    hp *= 1.0f + percentOf(badDays::soreSpot);
    // Limited after the day's extra, so that this cannot lift it again: of 1000 health at most 125
    // go. It takes max because both numbers are negative.
    if (isSoft) hp = std::max(hp, -lightHit * maxHp);
    const bool isAlone = PoolMng::battle.isStage() || PoolMng::battle.is(Fight::First);
    // Only hits of monsters, whose sources are below 0, are spared, and only in these battles.
    return lastHitBy < 0 && isAlone ? spared(hp) : hp;
}

// Limits what he loses in a short time. With 1000 health and the values for all, 330 may go: after
// a hit of 200 a second one of 200 takes just 130, then the count starts afresh and he is safe for
// a second. A boss's blow may take up to 500 if nothing was lost lately.
float playerCtrl::spared(float hp) {
    const EnemyTable* const monster = monsterOf(lastHitBy);
    // Comparing with exactly 0 works because countDown stops at 0 and the reset below sets it.
    const bool isGreatBlow = lostLately == 0.0f && monster && monster->Grade == grades::boss;
    const float most = isGreatBlow ? sparing().oneGreatBlow : sparing().most;
    const float left = std::max(most * maxHp - lostLately, 0.0f);
    // hp is negative, so this adds to the loss. The whole blow is counted, not just the part that
    // gets through.
    lostLately -= hp;
    if (-hp > worstBlow) worstBlow = -hp, worstFoe = lastHitBy;
    if (-hp < left) return hp;
    Moments::current().hurtsHeroBadly(worstFoe);
    lostLately = worstBlow = 0.0f;
    // hurt may have raised the shield for this very hit; its longer time must not be cut down to
    // the breath.
    beSafe(std::max(m_HurtlessTime, sparing().breath));
    return -left;
}

// In the hand that holds the phone, in the ears, and in front of the eyes.
void playerCtrl::feelHit() {
    SdkMng::CallShake(hitShake);
    SoundManager::Instance().PlaySound(sounds::heroHurt);
    Moments::shakeView(viewShake, viewShakeSeconds);
}

float playerCtrl::healed(float hp) const {
    // 100 points with 0.2 on top, on a day that takes 50 percent, give 100 * 1.2 * 0.5 = 60.
    return hp * (1.0f + InitAttr[healing]) * (1.0f - percentOf(badDays::coldTea));
}

void playerCtrl::beSafe(float seconds) {
    // Replaces the time that is left, even by a shorter one. A caller who must not shorten it has
    // to compare first, as spared does.
    m_HurtlessTime = seconds;
    wudiObj->setActive(true);
}

void playerCtrl::showHealth() {
    const float share = maxHp > 0.0f ? curHp / maxHp : 0.0f;
    hpSlider->setValue(share);
    // Two limits keep the warning from flickering: it starts below 30 percent and ends only at 40,
    // so at 35 it stays as it was. With no health left he is not faint but down.
    const bool isNow = share > 0.0f && share < (isFaint ? recovered : faint);
    // The animation and the event are for changes only, though this is called after hits and
    // healings alike.
    if (std::exchange(isFaint, isNow) == isNow) return;
    vitals->setBool("Faint", isNow);
    if (Instance == this) fire(events::heroIsFaint, isNow);
}

void playerCtrl::slowDown(float rate, float seconds) {
    // The stronger rate and the longer time win separately: 0.3 for 2 seconds joined by 0.5 for 1
    // second becomes 0.5 for 2 seconds. Once he is free, the old rate no longer counts.
    slowRate = slowTime > 0.0f ? std::max(slowRate, rate) : rate;
    slowTime = std::max(slowTime, seconds);
    if (slowEffect || IsDead) return;
    slowEffect = PoolMng::Instance().Spawn(AssetMng::LoadUIAsset("slowed"), offset, 0.0f, &object());
}

void playerCtrl::runFreely() {
    slowTime = slowRate = 0.0f;
    if (slowEffect) PoolMng::Instance().Despawn(*slowEffect);
}

void playerCtrl::countDown(float seconds) {
    m_HurtlessCD -= seconds;
    hitPause -= seconds;
    // The loss is forgotten evenly: with 1000 health and the values for all, 330 fade in 6
    // seconds, 55 a second.
    lostLately = std::max(lostLately - sparing().most * maxHp * seconds / sparing().forgottenAfter, 0.0f);
    // Else an old blow would still be named as the worst when a new series of hits begins.
    if (lostLately == 0.0f) worstBlow = 0.0f;
    thrownSeconds -= seconds;
    // Asking for a time above 0 first makes the end happen once, in the frame in which the time
    // runs out.
    if (slowTime > 0.0f && (slowTime -= seconds) <= 0.0f) runFreely();
    if (m_HurtlessTime > 0.0f && (m_HurtlessTime -= seconds) <= 0.0f) wudiObj->setActive(false);
}

void playerCtrl::KeepInovke() {
    // Both the start and Revive come here; a second routine beside the old one would heal him
    // twice a second.
    stop(regeneration);
    regeneration = every(1.0f, [this] {
        const float share = InitAttr[healthASecond];
        if (BaseGameCtrl::isPlaying() && !IsDead && share > 0.0f && curHp < maxHp) addHp(maxHp * share);
    });
}

// ---- death ----

void playerCtrl::dispear() {
    touchingEnemys.clear();
    // Lives may be a fraction, which is then the share of health he gets back. With 1.5 he first
    // rises with all of it, the next time with half, and then he stays down.
    if (const float life = std::min(InitAttr[attributes::lives], 1.0f); life > 0.0f) {
        InitAttr.add(attributes::lives, -life);
        Revive(life, false);
        if (BaseGameCtrl* const battle = PoolMng::GetGameCtrl())
            battle->BombAllEnemies(reviveBlast, InTeam1());
        if (InTeam1()) Moments::current().standsUp(position());
        return;
    }
    // Time frozen is not counted down while he is dead, so he would get up with the rest of it.
    m_FreezingTime = 0.0f;
    runFreely();
    sitDown();
    object().setActive(false);
    fire(events::roleDied, uid);
    if (PoolMng::battle.is(Fight::Debate)) return;
    Moments::current().heroFalls(position());
    // The wait hangs on the battle, not on the object just switched off. Instance is asked again
    // when it is over, because he may be up again by then, and the view must stay with him.
    PoolMng::GetGameCtrl()->after(lookBack, [] {
        if (Instance && Instance->IsDead) Instance->lookToKettle();
    });
}

int playerCtrl::secondsDown() {
    if (PoolMng::battle.is(Fight::First)) return secondsDownAtFirst;
    return PoolMng::battle.isForNewcomers() ? secondsDownEarly : Config::RoleRecoverTime;
}

// Whom all others go for now.
void playerCtrl::lookToKettle() {
    const DragonCtrl* const dragon = BaseGameCtrl::m_DragonCtrl;
    showToCamera(dragon ? &dragon->object() : nullptr);
}

void playerCtrl::Revive(float hpRecoverRate, bool resetPosition) {
    object().setActive(true);
    getUp();
    // Until IsDead is cleared, the physics step, the frame and the regeneration do nothing for
    // him.
    IsDead = despawned = false;
    mRig->setSimulated(true);
    KeepInovke();
    SetColorNormal();
    curHp = maxHp * hpRecoverRate;
    showHealth();
    const DragonCtrl* const dragon = BaseGameCtrl::m_DragonCtrl;
    if (resetPosition)
        setPosition((dragon ? dragon->position() : position()) + wayFromBosses() * reviveDistance);
    beSafe(Config::RoleHurtlessTime);
    showToCamera(&object());
    for (DropObject* drop : object().findAllInChildren<DropObject>(true))
        PoolMng::Instance().Despawn(drop->object());
    touchingEnemys.clear();
    SetRoleWeaponAni(GameCtrl::isTrialStage());
}

// ---- whoever touches him ----

void playerCtrl::onCollisionEnter(Collider& other) {
    enemyCtrl* const enemy = other.findOwner<enemyCtrl>();
    if (enemy && enemy->curHp > 0.0f && !IsDead) touch(*enemy);
}

void playerCtrl::onCollisionExit(Collider& other) {
    const enemyCtrl* const enemy = other.findOwner<enemyCtrl>();
    // One that is already dead is left in the list: AttackBy passes over it, and the next removal
    // clears away empty references.
    if (enemy && enemy->curHp > 0.0f) RemoveTouchingEnemy(enemy->InsId);
}

void playerCtrl::touch(enemyCtrl& enemy) {
    // A jar breaks at his touch: it neither hurts him nor gets into the list.
    if (enemy.m_EnemyId == enemies::jar) {
        enemy.addHp(-enemy.curHp);
        return enemy.DieAction();
    }
    // Taken out first, so that an enemy that meets him anew is listed once and does not strike
    // twice a frame.
    RemoveTouchingEnemy(enemy.InsId);
    touchingEnemys.push_back(&enemy);
    AttackBy(enemy);
    // While he stands still, he pushes nobody away.
    if (enemy.m_Mass >= heavy || GetVelocity() == Vec2{}) return;
    enemy.AttackKoockback(Util::GetNormalDir(getCenterPos(), enemy.getCenterPos(), m_Direction));
}

void playerCtrl::RemoveTouchingEnemy(int insId) {
    std::erase_if(touchingEnemys,
                  [insId](const LifeRef<enemyCtrl>& enemy) { return !enemy || enemy->InsId == insId; });
}

void playerCtrl::sufferTouches() {
    // Goes backwards by index, because a blow can kill him and dispear empties the list in the
    // middle of the loop; an iterator would be left hanging.
    for (std::size_t i = touchingEnemys.size(); i-- > 0;) {
        if (i >= touchingEnemys.size()) continue;  // a death has shortened the list
        if (enemyCtrl* const enemy = touchingEnemys[i]) AttackBy(*enemy);
    }
}

void playerCtrl::AttackBy(enemyCtrl& enemy) {
    // Asked in every frame of a touch, so CanAttack, together with ResetAttack below, sets the
    // pace of the blows.
    if (!enemy.object().isActive() || enemy.curHp <= 0.0f || !enemy.CanAttack()) return;
    // In a stage an attack of 400 on 1000 health is cut to 250 before armour and sparing have
    // their turn. Elsewhere the limit is the attack itself and changes nothing.
    const float most = PoolMng::battle.isStage() ? hardestTouch * maxHp : enemy.Atk;
    addHp(-std::min(enemy.Atk, most), damageSources::monster(enemy.m_EnemyId));
    if (enemy.HasParalysisEffect()) SetFreeze(shockSeconds);
    enemy.ResetAttack();
    if (InitAttr[thorns] > 0.0f) {
        // Goes by the full attack, not by what he really lost: 400 with thorns of 0.5 throws back
        // 200, even while he is safe.
        enemy.addHp(-enemy.Atk * InitAttr[thorns]);
        if (enemy.curHp <= 0.0f) enemy.AttackShake();
    }
    enemy.StopDrag();
    if (enemy.isBoss() && PoolMng::battle.isForNewcomers()) beThrownBy(enemy);
}

// Else a newcomer stands in him until she falls, and doesn't know why.
void playerCtrl::beThrownBy(const enemyCtrl& boss) {
    constexpr float speed = 11.0f, flight = 0.22f, size = 0.4f;
    constexpr int dust = 174;
    const Vec2 away = (position() - boss.position()).normalised();
    // If both stand on the same spot there is no way between them, so he flies back against his
    // last direction. walk uses this velocity until countDown has used up the flight, about 11 *
    // 0.22 = 2.4 units.
    thrown = (away == Vec2{} ? -m_Direction : away) * speed;
    thrownSeconds = flight;
    SpawnSkill<Particles>(dust, position(), 0.0f, size);
}
