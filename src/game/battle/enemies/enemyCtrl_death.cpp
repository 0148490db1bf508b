#include <algorithm>
#include <array>

#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/Moments.h"
#include "game/battle/damageSources.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/BossSkills.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/enemies/skills/EnemySkill.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/stage/loot.h"
#include "game/battle/zones/CapsuleExplode.h"
#include "game/core/PoolMng.h"
#include "game/core/names/enemies.h"
#include "game/core/names/grades.h"
#include "game/core/names/pickups.h"
#include "game/core/names/stats/battles.h"
#include "game/player/StatMng.h"

namespace {
constexpr float longestStand = 0.3f;                          // seconds
constexpr int smallExplosion = 89, spreadingExplosion = 202;  // effects
constexpr int lastWord = 35;                                  // skill

// Loot groups that a tower's aura raises: experience, ink and gold.
constexpr std::array ExpUp{1, 2, 3, 9, 10, 11, 12, 13, 14};
}  // namespace

void enemyCtrl::endDeeds() {
    if (animator) animator->setSpeed(1.0f);
    killMoves(object());
    if (hero) hero->RemoveTouchingEnemy(InsId);
    endEffects();
    stopRoutines();
    if (BossSkills* const skills = find<BossSkills>()) skills->fall();
}

// Its health is gone: everybody is told at once, while the body still stands for a moment.
void enemyCtrl::dispear() {
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (DragonCtrl* const dragon = battle ? battle->GetDragonCtrl(!inTeam1) : nullptr) {
        dragon->CountEnemy(m_EnemyGrade);
    }
    if (statuses.buff(BuffType::EnemyDeadBoom) > 0.0f) explode();
    endDeeds();
    dropLoot();
    if (!inTeam1) StatMng::Record(stats::killsOf(m_EnemyGrade), 1);
    isBoss() ? Moments::current().bossAnswered(position()) : Moments::current().answered(getCenterPos());
    SkillActSpecial(SkillActTime::Death);
    if (m_EnemyId == enemies::partingShot && hero) EnemySkill::use(*this, lastWord, SkillActTime::Anytime);
    // Whoever has killed it lets it fall, after a shake or a slide. If nobody does, it falls by itself.
    after(longestStand, [this] { DieAction(); });
    if (battle) battle->EnemyDie(*this);
}

// It hurts those of its own side.
void enemyCtrl::explode() const {
    if (Object* const picture = PoolMng::Instance().SpawnSkill(smallExplosion, getCenterPos()))
        picture->setScale(m_ExplodeRadius);
    CapsuleExplode* const explosion = SpawnSkill<CapsuleExplode>(spreadingExplosion, getCenterPos());
    if (!explosion) return;
    const float damage = statuses.buff(BuffType::EnemyDeadBoom);
    explosion->init(!inTeam1, {.damage = damage, .source = damageSources::hotCorn}, m_ExplodeSize, 0.3f,
                    m_ExplodeRadius * 5.7f, this, true);
}

// With the one who ends the stage nobody has time for a page any more. The sneeze that sends his crowd home
// comes even if another one lies about.
void enemyCtrl::dropLoot() const {
    const bool areSeveral = m_DropObjects.find('|') != std::string::npos;
    const float more = statuses.buff(BuffType::ExpGoldUp);
    forEachPart(m_DropObjects, '|', [&](std::string_view text) {
        const int group = parseInt(text).value_or(0);
        Loot loot = GetDropItem(group, BaseGameCtrl::chance());
        if (loot.item <= 0 || loot.item == items::nothing) return;
        if (m_IsEnd && loot.item == items::skillScroll) return;
        if (m_IsEnd) PoolMng::GetGameCtrl()->PickSpecialItem(loot.item);
        if (more != 0.0f && std::ranges::count(ExpUp, group) > 0)
            loot.count = roundHalfEven((more + 1.0f) * static_cast<float>(loot.count));
        PoolMng::GetGameCtrl()->DropItem(
            loot.item, position(), loot.count,
            {.isScattered = areSeveral, .isFromElite = m_EnemyGrade == grades::elite});
    });
}

void enemyCtrl::DieAction() {
    SetColorNormal();  // the cloud has its own colours
    SetAnimatorState(EnemyAnimatorState::Death);
}

void enemyCtrl::SetAnimatorState(EnemyAnimatorState state) {
    if (m_State == EnemyAnimatorState::Death || m_State == state) return;
    m_State = state;
    if (animator) {
        animator->dropTriggers();  // a butt or a blow would cut its clip short, whose end nobody would tell
        animator->setInt("State", static_cast<int>(state));
    } else if (state == EnemyAnimatorState::Death) {
        AfterDispear();
    }
}
