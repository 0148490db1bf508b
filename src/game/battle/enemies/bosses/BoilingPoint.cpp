/*
 * Runs a blast, a dash with a trail, and a sweep of fire that ends in a landing. The blast is
 * split into a warning in OnFierySkill1Cb and the harm in OnFierySkill1Cb2. The dash is begun by
 * OnFierySkill2Cb, stopped by OnFierySkill2Cb2 and followed by playAgain. For the last,
 * OnFierySkill3End puts a warning across the foe, the warning starts sweep, and sweep sets Skill4
 * for the landing in OnFierySkill4Cb.
 */
#include "engine/animation/Tween.h"
#include "game/battle/enemies/BossSkills.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/warnings/warnings.h"
#include "game/core/PoolMng.h"

// A kettle that boils over, lets his steam drive him, and comes down in flames.
class BoilingPoint final : public BossSkills {
public:
    OPERATIONS(OnFierySkill1Cb, OnFierySkill1Cb2, OnFierySkill2Cb, OnFierySkill2Cb2, OnFierySkill2End,
               OnFierySkill3End, OnFierySkill4Cb)

private:
    static constexpr int boilsOver = 59, dashes = 57, sweeps = 61;  // skills
    static constexpr int bang = 223, trail = 224, steamOnBack = 225, firewall = 226,
                         landsInFlames = 227;  // effects

    static constexpr float bangRadius = 8.0f;
    static constexpr float dashSeconds = 0.33f, dashWidth = 1.6f;
    static constexpr float sweepSeconds = 0.66f, sweepWidth = 2.2f;
    static constexpr Vec2 halfSweep{9.0f, 0.0f};
    static constexpr Vec2 back{0.0f, 1.4f};

    // ---- boils over ----
    void OnFierySkill1Cb() {
        // The empty action means that this only warns. The harm comes from OnFierySkill1Cb2, so
        // both have to use the same radius.
        if (canAct()) warnings::CircleAlert2(1.0f, enemy->position(), bangRadius, {});
    }
    void OnFierySkill1Cb2() {
        if (!canAct()) return;
        PoolMng::Instance().SpawnSkill(bang, enemy->position());
        explode(enemy->position(), bangRadius, 1.0f, boilsOver);
    }

    // ---- three dashes, each with a burning trail ----
    void OnFierySkill2Cb();
    // Doesn't ask canAct, so that a dash also ends when he can no longer act.
    void OnFierySkill2Cb2() { stopDash(); }
    void OnFierySkill2End() { playAgain(); }

    // ---- off the picture; fire sweeps the field, and he lands ----
    void OnFierySkill3End();
    Routine sweep(Vec2 from, Vec2 to);
    void OnFierySkill4Cb();
};
COMPONENT(BoilingPoint);

void BoilingPoint::OnFierySkill2Cb() {
    if (!canAct()) return;
    carry(steamOnBack, back);
    dashWithTrail(dashes, dashSeconds, trail, dashWidth);
}

void BoilingPoint::OnFierySkill3End() {
    if (!canAct() || !enemy->foe()) return;
    // The line has its middle at the foe: with the foe at x = 4 it runs from -5 to 13. It is fixed
    // here, so warning and fire share it.
    const Vec2 from = enemy->foe()->getCenterPos() - halfSweep, to = from + halfSweep * 2.0f;
    warnings::LineAlert2(0.3f, from, to, sweepWidth, 2.0f * halfSweep.x,
                         [this, boss = LifeRef<BossSkills>(this), from, to](Vec2) {
                             if (boss && canAct()) start(sweep(from, to));
                         });
}

Routine BoilingPoint::sweep(Vec2 from, Vec2 to) {
    // The strike goes to the trail. The firewall runs along the same line in the same time but
    // gets no strike, so it is the picture to that harm.
    start(leaveTrail(trail, from, to, sweepSeconds, sweepWidth, strikeOf(sweeps)));
    Object* const fire = PoolMng::Instance().SpawnSkill(firewall, from);
    if (fire) tween(*fire).moveTo(to, sweepSeconds).then([fire] { PoolMng::Instance().Despawn(*fire); });
    co_await waitSeconds(sweepSeconds);
    // Set only after the wait, so that he lands when the fire has crossed the field.
    enemy->SetAnimatorState(EnemyAnimatorState::Skill4);
}

void BoilingPoint::OnFierySkill4Cb() {
    // Not tied to canAct, so that he is back in the simulation whatever state he lands in.
    enemy->SetSimulated(true);
    PoolMng::Instance().SpawnSkill(landsInFlames, enemy->position());
}
