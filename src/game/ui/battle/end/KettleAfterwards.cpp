#include "engine/animation/Animator.h"
#include "game/battle/GameCtrl.h"
#include "game/core/PoolMng.h"

// Kettle when a battle is over. The first stage ends with his hatching; the battle before it only finds his
// egg.
class KettleAfterwards : public Component {
public:
    FIELDS(kettle, egg, isWon)

private:
    void onStarted() override;

    Object* kettle = nullptr;
    Animator* egg = nullptr;
    bool isWon = false;
};
COMPONENT(KettleAfterwards);

void KettleAfterwards::onStarted() {
    const bool isSmall = GameCtrl::Instance && BaseGameCtrl::stage() == 1;
    kettle->setActive(!isSmall);
    egg->object().setActive(isSmall);
    if (isSmall && isWon && !PoolMng::battle.is(Fight::First)) egg->play("glad");
}
