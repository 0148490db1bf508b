#include <algorithm>

#include "engine/input/Input.h"
#include "engine/ui/Button.h"
#include "game/core/names/panels/guide.h"
#include "game/rules/GameMng.h"

// A finger on a button. A tap there presses it; one beside it sends the finger away and does what it always
// does.
class PanelFingerCtrl : public Component {
public:
    FIELDS(hitEffect, hitArea)
    void Init(Ref<Button> target);

private:
    void onCreated() override;
    void onFrame(float) override;

    Ref<Button> btn;
    Object* hitEffect = nullptr;
    Button* hitArea = nullptr;
};
COMPONENT(PanelFingerCtrl);
PANEL(panels::finger, &PanelFingerCtrl::Init);

void PanelFingerCtrl::onCreated() {
    hitArea->onClick([this] {
        const Ref<Button> pressed = btn;
        GameMng::GoBack(panels::finger);  // first, since the button may close what lies on top
        if (pressed) pressed->click();
    });
}

void PanelFingerCtrl::onFrame(float) {
    const Rect aim = hitArea->rect().bounds();
    const auto isBeside = [&aim](const InputEvent& event) {
        return event.kind == InputEvent::Press && !aim.contains(event.place);
    };
    if (std::ranges::any_of(Input::current().events(), isBeside)) GameMng::GoBack(panels::finger);
}

void PanelFingerCtrl::Init(Ref<Button> target) {
    btn = target;
    if (!btn) return;
    const Vec2 place = btn->rect().centre(), size = btn->rect().size();
    hitEffect->setPosition(place + Vec2{0.0f, -0.4f * size.y});  // below what it says
    hitArea->object().setPosition(place);
    hitArea->rect().setSize(size);
}
