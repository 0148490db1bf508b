#include "game/battle/enemies/BossCtrl.h"

#include "engine/animation/Animator.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"

COMPONENT(BossCtrl);

namespace {
// What a boss needs around his feet to be seen from hat to boots.
constexpr Vec2 lowerLeft{1.2f, 0.4f}, upperRight{1.2f, 2.4f};
constexpr float barsAtTheTop = 0.145f;  // share of the view's height

constexpr float eagerness = 2.0f;  // more of his speed until then, or everybody would wait for him
}  // namespace

void BossCtrl::onCreated() { animator = find<Animator>(); }

void BossCtrl::onStarted() { enemy = find<enemyCtrl>(); }

void BossCtrl::onEnabled() {
    isArriving = true;
    isHalfBeaten = false;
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
        enemy->hurryBy(eagerness);
        enemy->useNoSkill(2.0f * seconds);  // nobody is hit by whom he cannot see
    }
    if (!isHalfBeaten && isFree && enemy->curHp < 0.5f * enemy->maxHp) {
        isHalfBeaten = true;
        animator->setBool("Half", true);
    }
    static const Name entering("enter"), raging("half");
    const Name state = animator->state();
    if (state == entering || state == raging) enemy->pose(2.0f * seconds);
}

bool BossCtrl::isInFullView() const {
    const Rect& view = BaseGameCtrl::viewRect();
    const Vec2 bars{0.0f, barsAtTheTop * view.height()};
    return Rect{view.min + lowerLeft, view.max - upperRight - bars}.contains(position());
}
