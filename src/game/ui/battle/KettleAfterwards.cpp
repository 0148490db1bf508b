#include "engine/animation/Animator.h"
#include "engine/object/Object.h"
#include "game/battle/GameCtrl.h"
#include "game/core/PoolMng.h"

// Kettle when a battle is over. The first stage is the one that he hatches after; the battle before it only
// finds his egg.
class KettleAfterwards : public Component {
public:
    FIELDS(kettle, egg, hatches)

private:
    void onStarted() override;

    Object* kettle = nullptr;
    Animator* egg = nullptr;
    bool hatches = false;  // now, if he has not yet
};
COMPONENT(KettleAfterwards);

void KettleAfterwards::onStarted() {
    constexpr float untilSeen = 0.8f;
    const bool isEgg = GameCtrl::Instance && BaseGameCtrl::stage == 1;
    kettle->setActive(!isEgg);
    egg->object().setActive(isEgg);
    if (isEgg && hatches && !PoolMng::battle.is(BattleMode::Guide))
        after(untilSeen, [this] { egg->trigger("hatch"); });
}
