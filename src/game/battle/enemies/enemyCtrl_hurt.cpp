/*
 * Takes a change of health from addHp to its consequences. A blow may be swallowed by a shield;
 * otherwise judge collects its bonuses, EnemyHit strengthens it, bear cuts it, and the final
 * number is recorded and shown before the base class applies it. Then flinch or countKill follows,
 * by whether the monster still lives. preStatus has to come before the blow it belongs to, since
 * addHp uses up its mark. SetEstimateHp keeps a second count of health for shots that are still
 * flying.
 */
#include <array>

#include "engine/base/numbers.h"
#include "engine/render/DrawList.h"
#include "game/battle/CheatSwitches.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/Moments.h"
#include "game/battle/damageSources.h"
#include "game/battle/enemies/EnemyHit.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/attributes/elements.h"
#include "game/core/names/badDays.h"
#include "game/core/names/enemies.h"
#include "game/core/names/sounds/battle.h"
#include "game/core/names/tips/battle.h"
namespace {
constexpr float throughCover = 0.2f;
constexpr float hitPause = 0.3f;  // seconds from one hit that is shown on it to the next

// Of the side that fights it.
TowerStatistics* towerStatistics(const enemyCtrl& enemy) {
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    return !battle ? nullptr : enemy.inTeam1 ? &battle->opponents : &battle->statistics;
}

// So that one sees what a tower is worth.
void praiseTower(int source, int kills) {
    constexpr int first = 10, worthTelling = 50;  // soon, too, so that everybody sees what building is for
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    // Told at 10, 50, 100, 150 kills and so on. The battle exists here: countKill calls this only
    // with statistics, which come from it.
    if ((kills != first && kills % worthTelling != 0) || !PoolMng::battle.isStage()) return;
    if (const TowerCtrl* const tower = battle->side().GetTower(damageSources::statisticsKey(source)))
        battle->ShowNews(LocalLanguage::GetTipsFormat(tips::towerHasAnswered, kills), tower->getCenterPos());
}

// hit.hp is negative here. This has to run before the base class lowers curHp: a hit of 80 on 30
// left counts as 30.
void record(const EnemyHit& hit, const enemyCtrl& enemy, playerCtrl* hero) {
    TowerStatistics* const statistics = towerStatistics(enemy);
    const float size = std::min(-hit.hp, enemy.curHp);  // what was there to be taken
    if (damageSources::isHeroSkill(hit.source)) {
        if (hero) hero->RecordDamage(hit.source, size);
    } else if (hit.source > damageSources::nobody && statistics) {
        statistics->RecordTowerDamage(hit.source, size);
    }
}
}  // namespace

void enemyCtrl::addHp(float hp, int damageSource, bool isCrit, int damageType) {
    // Without this a blow on a falling body would count the kill again.
    if (curHp <= 0.0f) return;
    if (hp < 0.0f && specialShieldCount > 0) return absorb(hp);
    const float light = statuses.damageRate();  // healing shines in it, too
    if (hp < 0.0f) {
        EnemyHit hit{hp, damageSource, isCrit, m_PreStatus};
        judge(hit, damageType);
        hit.strengthen(*this);
        // The effect of the day is in percent: 25 makes 1.25.
        hit.hp *=
            light * (1.0f + static_cast<float>(GameCtrl::GetSpecialEffect(badDays::softSpots)) / 100.0f);
        // Last, so that no later factor takes it below leastHealth.
        hit.hp = bear(hit.hp);
        record(hit, *this, hero);
        showHit(hit, damageType);
        if (Config::Testing) CheatSwitches::damage += roundHalfEven(-hit.hp);
        hp = hit.hp;
        isCrit = hit.isGreat;
    } else {
        hp *= light;
    }
    m_PreStatus = false;
    creatureCtrl::addHp(hp, damageSource, isCrit);
    curHp > 0.0f ? flinch() : countKill(damageSource);
}

void enemyCtrl::takeCover(float seconds) {
    coverTime = seconds;
    m_SkillInterval = 0.0f;
    hang(coverEffect, AssetMng::LoadUIAsset("cover"), 0.0f, girth());
}

// What a hit does to who has taken cover, or holds out.
float enemyCtrl::bear(float hp) const {
    if (coverTime > 0.0f) hp *= throughCover;
    // With 100 health and a floor of 80, a hit of -50 becomes -20; with 60 health, already below
    // the floor, it becomes 0.
    return leastHealth > 0.0f ? std::max(hp, std::min(leastHealth - curHp, 0.0f)) : hp;
}

// One hit is much like the next: a crowd in a storm of them shows some.
void enemyCtrl::showHit(const EnemyHit& hit, int damageType) {
    // Fire is never shown here; a great hit is, even during the pause, which it starts anew.
    if (isFireHurting || (hitShownCd > 0.0f && !hit.isGreat)) return;
    hitShownCd = hitPause;
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    const std::vector<int>* const types =
        battle ? battle->damageTypes.GetDamageTypeFormSource(hit.source) : nullptr;
    const int element = damageType == 0 && types && !types->empty() ? types->front() : damageType;
    Moments::current().hit(getCenterPos(), element, hit.isGreat);
}

void enemyCtrl::flash() {
    if (isFireHurting) return;
    if (!isCommon()) return creatureCtrl::flash();
    SetColor(Hurt, IsDead ? 0.0f : hurtSeconds);  // who is answered stays white until he pops
}

const Look& enemyCtrl::lookOf(Material material) const {
    if (material == Hurt && isCommon()) return looks::hit;
    return material == Normal && isAlight ? looks::warm : creatureCtrl::lookOf(material);
}

void enemyCtrl::preStatus(float freeze, float vertigo, float paralysis) {
    m_PreStatus = freeze > 0.0f || vertigo > 0.0f || paralysis > 0.0f;
}

// hp is a change, negative for a shot. False means that it needs no more shots: 30 left and a shot
// of -40 give 0. At 0 it stays, whatever is added here, until something else sets it.
bool enemyCtrl::SetEstimateHp(float hp) {
    if (curHp <= 0.0f) return false;
    if (estimateHp > 0.0f) estimateHp = std::clamp(estimateHp + hp, 0.0f, maxHp);
    return estimateHp > 0.0f;
}

void enemyCtrl::absorb(float hp) {
    popBubble();
    if (Config::Testing) CheatSwitches::damage += roundHalfEven(-hp);
    if (BaseGameCtrl* const battle = PoolMng::GetGameCtrl()) battle->ShowLabel("-0", getCenterPos(), {});
}

// What its marks and the stage make of the damage.
void enemyCtrl::judge(EnemyHit& hit, int damageType) const {
    // Bonuses are shares that add up: a mark of 0.3 on a frozen one gives 1.3.
    hit.bonus = statuses.buff(BuffType::AdditionDamage) + (hasFrozen ? 1.0f : 0.0f);
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (!battle) return;
    const DamageTypes& known = battle->damageTypes;
    const auto judgeType = [&](int type) {
        // Each type of the blow adds its own share less what is resisted, and one resisted type is
        // enough to mark the whole blow.
        const float* const less = known.EnemyResistanceDic.find(attributes::resisted(type));
        hit.bonus += known.EnemyResistance(attributes::damageOf(type)) - (less ? *less : 0.0f);
        hit.isResisted |= less != nullptr;
    };
    // A given type replaces those of the source; otherwise all of them count, while showHit shows
    // the first alone.
    if (damageType != 0) return judgeType(damageType);
    const std::vector<int>* const types = known.GetDamageTypeFormSource(hit.source);
    if (types) std::for_each(types->begin(), types->end(), judgeType);
}

void enemyCtrl::countKill(int damageSource) const {
    TowerStatistics* const statistics = towerStatistics(*this);
    if (damageSources::isHeroSkill(damageSource)) {
        if (hero) hero->RecordKill(damageSource);
    } else if (damageSource > damageSources::nobody && statistics) {
        praiseTower(damageSource, statistics->RecordTowerKill(damageSource));
    }
    if (m_EnemyId == enemies::jar) SoundManager::Instance().PlaySound(sounds::jarBreaks);
}

void enemyCtrl::flinch() {
    // The flag is set only if a skill came off, so the next hit tries again. Skills under way have
    // higher states than Death and are not interrupted.
    if (curHp / maxHp < 0.5f && !actSpecialHalfHp && m_State < EnemyAnimatorState::Death)
        actSpecialHalfHp = SkillActSpecial(SkillActTime::HalfHp);
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (isBoss() && battle && !PoolMng::battle.is(Fight::Debate)) battle->BossHpChange(InsId, curHp / maxHp);
    // walk() lets it stand until the end of the clip sets Run again.
    if (isCommon()) SetAnimatorState(EnemyAnimatorState::Hurt);
}
