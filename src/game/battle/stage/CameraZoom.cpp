#include "game/battle/stage/CameraZoom.h"

#include "engine/render/Camera.h"

void CameraZoom::ScaleCamera(float seconds, float size) {
    const Camera* const camera = Camera::main();
    if (camera && !cameraScaling.isRunning() && size > camera->size()) comeTo(size, seconds);
}

void CameraZoom::comeTo(float size, float seconds) {
    Camera* const camera = Camera::main();
    if (!camera) return;
    cameraScaling.kill();
    // What hangs in front of it grows along.
    const float unscaled = camera->size() / camera->object().scale().x;
    cameraScaling = tween(*camera).count(camera->size(), size, seconds, [camera, unscaled](float now) {
        camera->setSize(now);
        camera->object().setScale(now / unscaled);
    });
}
