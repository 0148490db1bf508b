#include "game/ui/guide/PanelFingerCtrl.h"

#include "engine/ui/Button.h"
#include "game/core/PanelMng.h"

COMPONENT(PanelFingerCtrl);

// Beside the stack of panels, so that the way out of the one below closes that one.
void PanelFingerCtrl::pointAt(Button& target, Vec2 offset) {
    PanelMng::ShowPanelNoAdd(
        panels::finger,
        {&target, [&target, offset](Object& panel) { panel.find<PanelFingerCtrl>()->Init(target, offset); }},
        panels::finger.order);
}

void PanelFingerCtrl::onCreated() {
    hitArea->onClick([this] {
        const Ref<Button> pressed = btn;
        destroy(&object());
        if (pressed) pressed->click();
    });
}

void PanelFingerCtrl::Init(Button& target, Vec2 offset, const std::function<void()>& opencb) {
    btn = &target;
    away = offset;
    follow();
    if (opencb) opencb();
}

// Dialogs pop up, and are left.
void PanelFingerCtrl::follow() {
    if (!btn || !btn->object().isActive()) return destroy(&object());
    const Vec2 place = btn->rect().centre() + away;
    hitEffect->setPosition(place);
    hitArea->object().setPosition(place);
    hitArea->rect().setSize(btn->rect().size());
}
