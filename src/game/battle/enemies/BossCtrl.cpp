#include "game/battle/enemies/BossCtrl.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/battle.h"

COMPONENT(BossCtrl);

namespace {
// What a boss needs around his feet to be seen from hat to boots.
constexpr Vec2 lowerLeft{1.2f, 0.4f}, upperRight{1.2f, 2.4f};
constexpr float barsAtTheTop = 0.145f;  // share of the view's height

constexpr float eagerness = 2.0f;  // more of his speed until then, or everybody would wait for him

constexpr float secondsForQuarter = 8.0f;  // of his health; whoever is as fast sees no cover
constexpr int guardedQuarters = 3;
constexpr float shortestCover = 2.5f;
float quarterBelow(int lost) { return 0.75f - 0.25f * static_cast<float>(lost); }
}  // namespace

void BossCtrl::onCreated() { animator = find<Animator>(); }

void BossCtrl::onStarted() { enemy = find<enemyCtrl>(); }

void BossCtrl::onEnabled() {
    isArriving = true;
    isHalfBeaten = false;
    fought = 0.0f;
    quarters = 0;
    animator->setBool("Action", true);
}

void BossCtrl::onPhysicsStep(float seconds) {
    if (!BaseGameCtrl::isPlaying() || !enemy || enemy->IsDead) return;
    // Else he naps, or is within a skill: the marks of its clip would never come.
    const bool isFree = enemy->state() == EnemyAnimatorState::Run;
    if (isArriving && isFree && isInFullView()) {
        isArriving = false;
        enemy->hurryBy(0.0f);
        animator->setBool("Action", false);
        animator->trigger("ready");
    }
    if (isArriving) {
        if (isToLast()) enemy->holdOut(quarterBelow(0) * enemy->maxHp);
        enemy->hurryBy(eagerness);
        enemy->useNoSkill(2.0f * seconds);  // nobody is hit by whom he cannot see
    }
    if (!isArriving && isToLast()) pace(seconds);
    if (!isHalfBeaten && isFree && enemy->curHp < 0.5f * enemy->maxHp) {
        isHalfBeaten = true;
        animator->setBool("Half", true);
    }
    static const Name entering("enter"), raging("half");
    const Name state = animator->state();
    if (state == entering || state == raging) enemy->pose(2.0f * seconds);
}

bool BossCtrl::isToLast() const {
    return enemy->m_IsEnd && PoolMng::battle.isStage() && !PoolMng::battle.isForNewcomers();
}

void BossCtrl::pace(float seconds) {
    fought += seconds;
    if (quarters == guardedQuarters) return;
    const float due = quarterBelow(quarters) * enemy->maxHp;
    const bool isEarly = fought < secondsForQuarter * static_cast<float>(quarters + 1);
    enemy->holdOut(isEarly ? due : 0.0f);
    if (enemy->curHp > due) return;
    ++quarters;
    enemy->holdOut(0.0f);
    if (isEarly) takeCover();
}

void BossCtrl::takeCover() {
    const float left = secondsForQuarter * static_cast<float>(quarters) - fought;
    enemy->shakeOff();
    enemy->takeCover(std::clamp(left, shortestCover, secondsForQuarter));
    enemy->Speak(LocalLanguage::GetTips(tips::bossTakesCover(quarters - 1)));
}

bool BossCtrl::isInFullView() const {
    const Rect& view = BaseGameCtrl::viewRect();
    const Vec2 bars{0.0f, barsAtTheTop * view.height()};
    return Rect{view.min + lowerLeft, view.max - upperRight - bars}.contains(position());
}
