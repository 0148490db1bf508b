#include "game/ui/guide/PanelFingerCtrl.h"

#include "engine/ui/Button.h"
#include "game/rules/GameMng.h"

COMPONENT(PanelFingerCtrl);

void PanelFingerCtrl::onCreated() {
    hitArea->onClick([this] {
        const Ref<Button> pressed = btn;
        GameMng::GoBack(panels::finger);  // first, since the button may close what lies on top
        if (pressed) pressed->click();
    });
}

void PanelFingerCtrl::Init(Button& target, Vec2 offset, const std::function<void()>& opencb) {
    btn = &target;
    const Vec2 place = target.rect().centre() + offset;
    hitEffect->setPosition(place);
    hitArea->object().setPosition(place);
    hitArea->rect().setSize(target.rect().size());
    if (opencb) opencb();
}
