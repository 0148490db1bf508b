/*
 * Drives a tower from waiting to firing. Each physics step runs down one clock; when it is out,
 * act() looks for targets and starts a coroutine for each shot, which waits its turn, aims the
 * tower and calls shoot(), where heirs put what leaves it. The values behind this come from the
 * attribute table and are worked out anew in valueRefresh() after cards, the dragon or gems have
 * changed something. init() has to run first, since it sets the table that Attr() reads.
 */
#include "game/battle/towers/skills/TowerSkillBase.h"

#include "engine/base/numbers.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/aim.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/stageTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/attributes/towers.h"
#include "game/core/names/sounds/growth.h"
#include "game/core/names/suits.h"

namespace {
constexpr int furtherAttacks = 61;  // attribute
constexpr float eachGemOver = 0.5f;

// Gives 1 when this is no stage, when the stage has no row or when its rate isn't above zero, so
// the attack never gets multiplied by nothing.
float rateOfStage() {
    const StageTable* const stage =
        PoolMng::battle.isStage() ? ExcelDB::Instance().StageTable(BaseGameCtrl::stage()) : nullptr;
    return stage && stage->TowerRate > 0.0f ? stage->TowerRate : 1.0f;
}
}  // namespace

void TowerSkillBase::onCreated() { towerCtrl = find<TowerCtrl>(); }

// The order matters: the table must be there before the first Attr(), and the suit and the flags
// before refresh(), because the values are worked out from them. m_initDmg comes last, so that the
// tower's own card already counts in it.
void TowerSkillBase::init(int skillId, int uid) {
    m_TowerId = skillId;
    table = &TowerMng::GetTowerAttr(m_TowerId, uid);
    const TowerInfoTable* const tower = ExcelDB::Instance().TowerInfoTable(m_TowerId);
    const bool isArena = PoolMng::battle.is(Fight::Debate);
    shootStartPos =
        isArena ? layers::placeOf(object()) : position() + Vec2{0.0f, tower ? tower->Height : 0.0f};
    arti4data = {cutToZero(Attr(attributes::suit)), Attr(attributes::suitValue1),
                 Attr(attributes::suitValue2)};
    isDead = IsActing = isDragonOver = false;
    GemOverCount = 0;
    cd = 0.0f;
    refresh(skillId, true);
    m_initDmg = m_BaseAttack;
}

bool TowerSkillBase::InTeam1() const { return towerCtrl->inTeam1; }
Name TowerSkillBase::enemyLayerName() const { return layers::targets(InTeam1()); }

// ---- its values ----

float TowerSkillBase::Attr(int attribute) const { return table->Attr(attribute); }

// Starts from the attributes each time, so a second call changes nothing and a boost that has
// ended simply drops out.
void TowerSkillBase::valueRefresh() {
    m_BaseAttack = Attr(attributes::attack) * rateOfStage();
    m_cd = 1.0f / Attr(attributes::attackSpeed);
    m_range = Attr(attributes::reach);
    bulletSpeed = Attr(attributes::bulletSpeed);
    bulletCount = roundDown(Attr(attributes::shots));
    if (bulletCount < 0) bulletCount = 1;
    m_penetrate = roundDown(Attr(attributes::pierced));
    m_additionAct = roundDown(Attr(furtherAttacks));
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (isDragonOver && battle) {
        const Side& own = battle->side(InTeam1());
        speedUp(1.0f + own.dragon5Atk, 1.0f + own.dragon5AtkSpeed);
    } else if (GemOverCount > 0) {
        // Two gems give 1 + 0.5 * 2 = 2: an attack of 100 becomes 200, and a wait of 1 second
        // becomes 0.5. The dragon's boost goes first, and the two never multiply each other.
        const float factor = 1.0f + eachGemOver * static_cast<float>(GemOverCount);
        speedUp(factor, factor);
    }
    // Stands after speedUp(), so neither a boost nor the stage's rate enlarges this part. A reach
    // of 8, a base attack of 50 and an attrV2 of 0.1 add 40.
    if (arti4data.attrId == suits::farSighted && m_range >= arti4data.attrV1) {
        m_BaseAttack +=
            roundHalfEven(m_range * table->Attr(attributes::attack, Values::Base) * arti4data.attrV2);
    }
}

void TowerSkillBase::speedUp(float attackFactor, float speedFactor) {
    m_BaseAttack *= attackFactor;
    m_cd /= speedFactor;
}

// Shows that it has become another one.
void TowerSkillBase::renew() {
    valueRefresh();
    if (PoolMng::battle.is(Fight::Debate)) return;
    SoundManager::Instance().PlaySound(sounds::levelUp);
    PoolMng::Instance().Spawn(AssetMng::LoadUIAsset("ui_26"), position(), 0.0f, object().parent());
    if (!isDead) towerCtrl->show("grow");
}

// Worked out with each call and not kept in m_BaseAttack, so it needs no valueRefresh() to take
// effect. Shares of 0.2 and 0.1 make a factor of 1.3; a sum below zero counts as 0.
float TowerSkillBase::withBonus(float damage) const {
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    const DragonCtrl* const dragon = battle ? battle->GetDragonCtrl(InTeam1()) : nullptr;
    const float bonus = Attr(attributes::attackForNow) + (dragon ? dragon->bonusWhileWeak() : 0.0f);
    return damage * (1.0f + std::max(bonus, 0.0f));
}

bool TowerSkillBase::happens(int chance) const {
    const float share = Attr(chance);
    // A share of 0 is ruled out first, since a draw of exactly 0 would pass the comparison.
    return share > 0.0f && BaseGameCtrl::chance().share() <= share;
}

// ---- its cycle ----

void TowerSkillBase::onPhysicsStep(float seconds) {
    if (!BaseGameCtrl::isPlaying() || IsActing || isDead || m_cd <= 0.0f) return;
    const bool isWaiting = cd > 0.0f;
    if (isWaiting) cd -= seconds * m_SpeedUpRate;
    if (cd <= 0.0f && act()) {
        // These leave the clock alone. Two of them, 0.1 seconds apart, come 0.1 and 0.2 seconds
        // after the first; one that finds nobody is lost.
        for (int i = 1; i <= m_additionAct; ++i)
            after(m_additionInterval * static_cast<float>(i), [this] { act(); });
        // Added and not set, so what the last step overshot shortens the next wait: -0.01 and an
        // m_cd of 1 make 0.99. While nobody is there, cd isn't run down any further, so no more
        // than one step is ever saved up.
        cd += m_cd;
        m_SpeedUpRate = 1.0f;
        towerCtrl->show("fire");
    } else if (!isWaiting) {
        return;
    }
    RefreshCdUi();
}

void TowerSkillBase::RefreshCdUi() const { towerCtrl->showCooldown(1.0f - cd / m_cd); }

// Clears the clock in any case, but ends a lasting attack only if the tower was really dead.
void TowerSkillBase::OnRevive() {
    if (std::exchange(isDead, false)) IsActing = false;
    cd = 0.0f;
}

void TowerSkillBase::TowerOverStart(bool isOn) {
    if (std::exchange(isDragonOver, isOn) != isOn) isOn ? renew() : valueRefresh();
}

void TowerSkillBase::TowerGemOver(int count) {
    // Under the dragon's boost the count is put to 0 without a refresh, because valueRefresh()
    // wouldn't look at it then.
    if (isDragonOver) count = 0;
    if (std::exchange(GemOverCount, count) != count && !isDragonOver) count > 0 ? renew() : valueRefresh();
}

// ---- one attack ----

bool TowerSkillBase::act() {
    const Enemies targets = GetTargetList();
    if (targets.isEmpty()) return false;
    // Each aim is settled now, though the shots leave later: a target may be gone by then, a place
    // can't be.
    for (int idx = 0; idx < bulletCount; ++idx)
        shootLater(idx, aimAhead(shootStartPos, *targets.inTurn(idx), bulletSpeed));
    return true;
}

Routine TowerSkillBase::launch(int idx, Vec2 targetPos) {
    co_await waitSeconds(secondsUntilShot(idx));
    towerCtrl->aimAt(targetPos);
    shoot(targetPos);
}

// Rounds the reach, halves to the even number: 2.5 looks 2 units far and 3.5 looks 4. enemyList()
// takes it unrounded.
Enemies TowerSkillBase::nearestEnemy() const {
    return Enemies::nearest(shootStartPos, static_cast<float>(roundHalfEven(m_range)), enemyLayerName());
}

Enemies TowerSkillBase::enemyList(Vec2 place) const {
    return Enemies::ArroundCreatures(place, m_range, enemyLayerName());
}

// ---- further shots ----

void TowerSkillBase::answer(int count, Vec2 from, const Further& shot) {
    const Enemies others = enemyList(from).without(shot.except);
    for (int idx = 0; idx < count; ++idx) {
        const enemyCtrl* const target = others.inTurn(idx);
        const Vec2 aim = target ? aimAhead(from, *target, bulletSpeed) : anywhereAround(from);
        start(launchFurther(idx, from, aim, shot));
    }
}

// Takes the shot by value, because the coroutine goes on after answer() has returned and a
// reference might outlive what it names.
Routine TowerSkillBase::launchFurther(int idx, Vec2 from, Vec2 to, Further shot) {
    co_await waitSeconds(secondsBetweenShots * static_cast<float>(idx));
    bulletCtrl* const made = SpawnSkill<bulletCtrl>(shot.effect, from, 0.0f, shot.scale);
    if (!made) co_return;
    made->init(InTeam1(), to - from, shot.strike, bulletSpeed, shot.penetrate, shot.hitPrefab);
    made->SetExceptionEnemyId(shot.except);
    if (shot.isAnswered) made->SetCreateSub();
    if (shot.burst > 0.0f) made->SetExplode(shot.burstSize, {1.0f, 1.0f}, shot.burst);
}
