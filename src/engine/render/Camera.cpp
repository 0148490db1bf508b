#include "engine/render/Camera.h"

#include <cmath>

#include "engine/input/Input.h"

COMPONENT(Camera);

namespace {
struct MainCamera : WorldPart {
    Ref<Camera> camera;
};
Ref<Camera>& mainCamera() { return World::current().part<MainCamera>().camera; }
}  // namespace

Camera* Camera::main() {
    Camera* const camera = mainCamera();
    return camera && camera->isWorking() ? camera : nullptr;
}

Matrix Camera::view(const Screen& screen) {
    const Camera* const camera = main();
    return camera ? camera->matrix(screen) : Matrix::of({}, 0.0f, {100.0f, 100.0f});
}

const Screen& Camera::currentScreen() { return Input::current().screen(); }

void Camera::setSize(float size) {
    if (std::isfinite(size)) halfHeight = std::max(size, 0.01f);
}

Vec2 Camera::withinBounds(Vec2 place) const {
    if (confines.width() <= 0.0f || confines.height() <= 0.0f) return place;
    const Vec2 seen = visible().size() - Vec2{0.0f, 2.0f * beyond};
    const Vec2 room = larger((confines.size() - seen) / 2.0f, {});
    return Rect{confines.centre() - room, confines.centre() + room}.clamp(place);
}

void Camera::shake(float strength, float seconds) {
    if (shakeLeft > 0.0f && strength < shakeStrength * shakeLeft / shakeLength)
        return;  // the stronger one goes on
    shakeStrength = strength;
    shakeLength = shakeLeft = std::max(seconds, 0.01f);
}

Rect Camera::visible() const {
    const Vec2 canvas = currentScreen().canvasSize();
    return Rect::around(position(), canvas * (2.0f * halfHeight / canvas.y));
}

Matrix Camera::matrix(const Screen& screen) const {
    const float scale = screen.canvasSize().y / (2.0f * halfHeight);
    return {{scale, 0.0f}, {0.0f, scale}, (position() + shaken) * -scale};
}

void Camera::visitFields(FieldVisitor& visitor) {
    visitor.value("size", halfHeight);
    visitor.value("boundsMin", confines.min);
    visitor.value("boundsMax", confines.max);
    visitor.value("beyond", beyond);
    visitor.value("above", above);
    visitor.value("pace", pace);
    visitor.value("sortsByHeight", sortsCreatures);
}

void Camera::onEnabled() { mainCamera() = this; }

void Camera::onLateFrame(float seconds) {
    if (const Object* const target = followed) {
        const Vec2 way = withinBounds(target->position() + Vec2{0.0f, above}) - position();
        setPosition(position() + way * (pace > 0.0f ? 1.0f - std::exp(-pace * seconds) : 1.0f));
    }
    shakeLeft = std::max(shakeLeft - seconds, 0.0f);
    const float strength = shakeLeft > 0.0f ? shakeStrength * shakeLeft / shakeLength : 0.0f;
    shaken = Vec2{std::sin(shakeLeft * 83.0f), std::sin(shakeLeft * 67.0f)} * strength;
}
