/*
 * Hurts all enemies in a capsule of ground around the aimed point, most of it at once and the rest
 * as a short burn. shoot() calls bake() for the whole tray and, where attributes ask for it, again
 * for a smaller middle; crumbs follow later. The count that the first call returns decides whether
 * an event goes out, and the listener set up in onCreated() turns it into a higher m_SpeedUpRate
 * for its side.
 */
#include "game/battle/towers/skills/TowerSkill4.h"

#include "engine/base/numbers.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/attributes/towers.h"

COMPONENT(TowerSkill4);

namespace {
// Attributes that only this tower has.
constexpr int damageInTheMiddle = 99;  // times that of the rest
constexpr int coldInTheMiddle = 100;   // percent longer
constexpr int againstBurning = 128;
constexpr int fasterForOne = 153;

constexpr int hotTray = 102, crumb = 103;  // effects
constexpr int traySource = 9941;
constexpr Vec2 trayWidth{2.5f, 3.0f}, trayMiddle{0.0f, 0.5f};
constexpr float middleShare = 0.5f;
constexpr float atOnce = 0.8f, withEachBite = 0.1f;  // shares of the damage
constexpr int bites = 2;
constexpr float latestTray = 0.2f, crumbsAfter = 1.5f;  // seconds

constexpr Event<bool> towerSkill4SpeedUp{"TowerSkill4SpeedUp"};  // for that side
}  // namespace

void TowerSkill4::onCreated() {
    TowerSkillBase::onCreated();
    // Assigned, not multiplied: with 0.25 the rate is 1.25 however often the event comes.
    listen(towerSkill4SpeedUp, [this](bool isOurs) {
        if (isOurs == InTeam1()) m_SpeedUpRate = 1.0f + Attr(fasterForOne);
    });
}

void TowerSkill4::valueRefresh() {
    TowerSkillBase::valueRefresh();
    m_additionInterval = 0.5f;
    m_ExplodeRange = Attr(attributes::size);
    m_subCount = roundDown(Attr(attributes::furtherShots));
    m_subDamage = m_BaseAttack * (1.0f + Attr(attributes::furtherDamage));
    m_vertigo = Attr(attributes::freezeSeconds);
    m_dmgCenterTimes = roundDown(Attr(damageInTheMiddle));
    // With 50 percent and a freeze of 2 seconds the middle freezes for 3; at 0 percent it adds no
    // freeze of its own.
    const float longer = 0.01f * Attr(coldInTheMiddle);
    m_CenterFreezeTimes = longer > 0.0f ? (1.0f + longer) * m_vertigo : 0.0f;
    dmg_lifeRate = Attr(burntLife);
    m_BurnExtraDmg = Attr(againstBurning);
}

float TowerSkill4::secondsUntilShot(int) const { return BaseGameCtrl::chance().between(0.0f, latestTray); }

void TowerSkill4::shoot(Vec2 targetPos) {
    Object* const effect = PoolMng::Instance().SpawnSkill(hotTray, targetPos);
    if (!effect) return;
    effect->setScale(m_ExplodeRange);
    const float damage = GetDamage(), inTheMiddle = damage * static_cast<float>(m_dmgCenterTimes);
    const int baked = bake(targetPos, {.size = m_ExplodeRange,
                                       .damage = damage,
                                       .damageToBurning = damage * (1.0f + m_BurnExtraDmg),
                                       .suit = GetArti4(),
                                       .freeze = m_vertigo});
    if (baked == 1) fire(towerSkill4SpeedUp, InTeam1());
    // Comes on top of the first bake, which has already hit the middle: with a factor of 3 whoever
    // stands there takes 1 + 3 times the damage. Burning victims get no bonus from this second
    // one, as both its damages are equal.
    if (inTheMiddle > 0.0f || m_CenterFreezeTimes > 0.0f)
        bake(targetPos, {.size = middleShare * m_ExplodeRange,
                         .damage = inTheMiddle,
                         .damageToBurning = inTheMiddle,
                         .freeze = m_CenterFreezeTimes});
    if (m_subCount > 0) after(crumbsAfter, [this, targetPos] { OnSubBullet(targetPos); });
}

// Returns how many were there.
int TowerSkill4::bake(Vec2 place, const Tray& tray) const {
    // tray.size widens the capsule but does not move its middle, which stays 0.5 along y from the
    // place.
    const Enemies all = Enemies::inCapsule(place + trayMiddle, trayWidth * tray.size, enemyLayerName());
    for (enemyCtrl* enemy : all) {
        // Take 100 damage and a bonus of 0.2: someone not yet burning gets 80 at once and two
        // bites of 12, someone burning 96 and the same bites. Zero damage leaves the freeze
        // without bites.
        const float damage = enemy->HasBurn() ? tray.damageToBurning : tray.damage;
        const Strike heat{.damage = atOnce * damage,
                          .source = traySource,
                          .suit = tray.suit,
                          .freeze = tray.freeze,
                          .freezesAnew = true,
                          .burn = {.damage = withEachBite * tray.damageToBurning,  // by then they do
                                   .times = damage > 0.0f ? bites : 0,
                                   .kind = Strike::Fire::Unseen,
                                   .lifeRate = dmg_lifeRate}};
        heat.hit(*enemy);
    }
    return all.count();
}

void TowerSkill4::OnSubBullet(Vec2 startPos) {
    answer(m_subCount, startPos,
           {.effect = crumb,
            .strike = {.damage = m_subDamage, .source = traySource, .paralysis = 1.0f},
            .hitPrefab = plainHit});
}
