/*
 * Sends beams of light through whoever stands in their way, each aimed at a different enemy.
 * valueRefresh() puts into waveHit what attributes alone decide; shoot() completes it with the
 * damage of the moment and hands it to the beam. When the tower breaks, monsters near it are told
 * to look for another target.
 */
#include "game/battle/towers/skills/TowerSkill6.h"

#include <cmath>
#include <limits>

#include "engine/base/numbers.h"
#include "game/battle/damageSources.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/towers/skills/LightWaveBulletCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/towers.h"

COMPONENT(TowerSkill6);

namespace {
// Attributes that only this tower has.
constexpr int slowRate = 77, slowSeconds = 105;
constexpr int taunted = 37;                     // how far its light draws monsters to it, in units
constexpr int markRate = 88, markSeconds = 89;  // those who were lit suffer more
constexpr int againstHeld = 101;
constexpr int stunSeconds = 51, gemStunRate = 130;
constexpr int gemBurntLife = 129, gemFlash = 158;

constexpr int wave = 106, strongerWave = 107;  // effects
constexpr int everybody = std::numeric_limits<int>::max();
constexpr float heldByLight = 0.1f, gemStunSeconds = 2.0f;
constexpr Vec2 flashSize{4.0f, 4.0f};
}  // namespace

void TowerSkill6::valueRefresh() {
    TowerSkillBase::valueRefresh();
    m_additionInterval = 0.6f;
    isUpgrade = Attr(strongerForm) > 0.0f;
    Scale = 1.0f + Attr(wider);
    BurnDamageRate = Attr(attributes::burnDamage);
    GemBombDmg = m_BaseAttack * Attr(gemFlash);
    // Replaced as a whole, so nothing of an earlier refresh stays. The slow rate may come with
    // either sign, and abs() makes -0.3 count as 0.3.
    waveHit = {.source = damageSources::tower(6),
               .suit = GetArti4(),
               .bonus = Attr(againstHeld),
               .against = Strike::Held,
               .knockBack = Attr(push),
               .slow = {std::abs(Attr(slowRate)), Attr(slowSeconds)},
               .lightWave = {Attr(markRate), Attr(markSeconds)},
               .burn = {.interval = 1.0f, .times = roundUp(Attr(attributes::burnSeconds))}};
}

bool TowerSkill6::act() {
    Enemies targets = enemyList();
    if (targets.isEmpty()) return false;
    // takeAny() removes its pick: with three beams and two enemies, two beams leave.
    for (int idx = 0; idx < bulletCount && !targets.isEmpty(); ++idx)
        shootLater(idx, targets.takeAny()->getCenterPos());
    return true;
}

// Whoever goes for it looks for somebody else.
void TowerSkill6::OnBroken() {
    TowerSkillBase::OnBroken();
    for (enemyCtrl* enemy : Enemies::ArroundCreatures(position(), Attr(taunted), enemyLayerName()))
        enemy->TargetDie(object());
}

void TowerSkill6::shoot(Vec2 targetPos) {
    LightWaveBulletCtrl* const made =
        SpawnSkill<LightWaveBulletCtrl>(isUpgrade ? strongerWave : wave, shootStartPos, 0.0f, Scale);
    if (!made) return;
    waveHit.damage = GetDamage();
    // Needs the line above first, as the burn is a share of this hit: 0.3 of 50 gives 15.
    waveHit.burn.damage = BurnDamageRate * waveHit.damage;
    // The limit is the largest int, so in practice no number of victims stops the beam.
    made->init(InTeam1(), targetPos - shootStartPos, waveHit, bulletSpeed, everybody,
               GemBombDmg > 0.0f ? burst : 0);
    made->SetParalysis({heldByLight, Attr(stunSeconds)}, {Attr(gemStunRate), gemStunSeconds});
    made->SetGemBurnDmg(Attr(gemBurntLife));
    // Tied to the burst effect that init() got under the same condition; the two belong together.
    if (GemBombDmg > 0.0f) made->SetExplode(1.0f, flashSize, GemBombDmg);
}
