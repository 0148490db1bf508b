/*
 * Runs two attacks of one build, told apart by their effects. OnTwinSkill1Cb starts the first, and
 * OnTwinSkill1End sets the animator to Skill2 for the second. Both go through TwinSkill, which
 * sends an orb to the foe's present place and puts a warning there; when the warning is over, a
 * damage zone opens on the spot.
 */
#include "engine/animation/Tween.h"
#include "game/battle/enemies/BossSkills.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/warnings/warnings.h"
#include "game/battle/zones/BulletFixedCtrl.h"
#include "game/battle/zones/damageZoneCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"

// She weeps, and then she laughs: each of it comes down where the hero stood.
class BigDrama final : public BossSkills {
public:
    OPERATIONS(OnTwinSkill1Cb, OnTwinSkill1End, OnTwinSkill2Cb)

private:
    static constexpr int drama = 65;                                                    // skill
    static constexpr int tear = 234, tearBursts = 235, laugh = 236, laughBursts = 237;  // effects

    // Meant for facing right. TwinSkill mirrors x, so facing left the orb starts 2.54 to the left.
    static constexpr Vec2 aboveHand{2.54f, 3.0f};
    static constexpr float flies = 1.5f, stays = 3.2f, hurts = 1.2f;  // seconds
    static constexpr float radius = 1.5f;

    void OnTwinSkill1Cb() { TwinSkill(tear, tearBursts); }
    void OnTwinSkill1End() {
        if (canAct()) enemy->SetAnimatorState(EnemyAnimatorState::Skill2);
    }
    void OnTwinSkill2Cb() { TwinSkill(laugh, laughBursts); }

    void TwinSkill(int bulletEffect, int explodeEffect);
};
COMPONENT(BigDrama);

void BigDrama::TwinSkill(int bulletEffect, int explodeEffect) {
    if (!canAct() || !enemy->foe()) return;
    const Vec2 hand = aboveHand * Vec2{enemy->IsFacingLeft() ? -1.0f : 1.0f, 1.0f};
    // The goal is read once and doesn't follow the foe, who has the 1.5 seconds of the flight to
    // walk out of it.
    const Vec2 from = enemy->position() + hand, goal = enemy->foe()->getCenterPos();
    BulletFixedCtrl* const orb =
        SpawnSkill<BulletFixedCtrl>(bulletEffect, from, Util::getAngle2D(from, goal));
    if (!orb) return;
    const Strike does = strikeOf(drama);
    orb->init(enemy->inTeam1, does);
    // Flight and warning both last flies, so that the orb vanishes just as the zone opens. Change
    // them together.
    tween(*orb).moveTo(goal, flies).then([orb] { PoolMng::Instance().Despawn(orb->object()); });
    // Takes copies and not this, so the zone can open even if the boss is gone by then.
    warnings::CircleAlert2(flies, goal, radius, [does, explodeEffect, isOurs = enemy->inTeam1](Vec2 place) {
        damageZoneCtrl* const zone = SpawnSkill<damageZoneCtrl>(explodeEffect, place);
        if (!zone) return;
        zone->init(isOurs, does, stays);
        // The collider gets 1.2 of the zone's 3.2 seconds, so the picture outlasts the harm.
        zone->SetColliderTime(0.0f, hurts);
    });
}
