#include "engine/object/Object.h"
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
    Object* egg = nullptr;
    bool isWon = false;
};
COMPONENT(KettleAfterwards);

void KettleAfterwards::onStarted() {
    const bool hasHatched = isWon && !PoolMng::battle.is(Fight::First);
    const bool isEgg = GameCtrl::Instance && BaseGameCtrl::stage() == 1 && !hasHatched;
    kettle->setActive(!isEgg);
    egg->setActive(isEgg);
}
