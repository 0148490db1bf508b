#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/ui/UiPart.h"
#include "game/battle/BaseGameCtrl.h"

// Lets the player look from one end of the arena to the other.
class PvpCameraCtrl : public UiPart {
    void onStarted() override;
    void onPointerDown(const Pointer&) override {}  // or no drag would begin here
    void onDrag(const Pointer& pointer) override;
};
COMPONENT(PvpCameraCtrl);

namespace {
constexpr float dragSpeed = 0.03f;  // units for each of the canvas's
}

// All of the field's width is seen, from our end on.
void PvpCameraCtrl::onStarted() {
    Camera* const camera = Camera::main();
    if (!camera) return;
    const Rect seen = camera->visible(), field = camera->bounds();
    camera->setSize(0.5f * field.width() * seen.height() / seen.width());
    camera->setPosition(camera->withinBounds(field.min));
}

void PvpCameraCtrl::onDrag(const Pointer& pointer) {
    Camera* const camera = Camera::main();
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (!camera || !battle || battle->isEnding()) return;
    camera->setPosition(camera->withinBounds(camera->position() - Vec2{0.0f, dragSpeed * pointer.moved.y}));
}
