#include "engine/animation/Animator.h"
#include "engine/ui/Slider.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/core/names/events/battleScreen.h"

// The dragon's health at the top of the screen, since the battle is lost with him. It throbs when little is
// left.
class DragonHealthBar : public Component {
public:
    FIELDS(health, shown, throbbing)

private:
    void onCreated() override;
    void show(float share);

    Slider* health = nullptr;
    Object* shown = nullptr;  // once there is a dragon
    Animator* throbbing = nullptr;
};
COMPONENT(DragonHealthBar);

void DragonHealthBar::onCreated() {
    listen(events::dragonHealthChanged, [this](float share) { show(share); });
    const DragonCtrl* const dragon = BaseGameCtrl::m_DragonCtrl;
    shown->setActive(false);
    if (dragon && dragon->maxHp > 0.0f) show(dragon->curHp / dragon->maxHp);
}

void DragonHealthBar::show(float share) {
    shown->setActive(true);
    health->setValue(share);
    throbbing->setBool("Weak", share <= DragonCtrl::weak);
}
