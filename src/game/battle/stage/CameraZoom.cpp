/*
 * Sets the size of the main camera, at once or by a tween, and scales its object by the same
 * factor.
 */
#include "game/battle/stage/CameraZoom.h"

#include "engine/render/Camera.h"

namespace {
// What hangs in front of it grows along.
void resize(Camera& camera, float size, float unscaled) {
    camera.setSize(size);
    camera.object().setScale(size / unscaled);
}
// The size at scale 1, which resize() leaves unchanged: 15 at a scale of 1.25 gives 12.
float unscaledSize(const Camera& camera) { return camera.size() / camera.object().scale().x; }
}  // namespace

void CameraZoom::beginWith(float size) {
    if (Camera* const camera = Camera::main()) resize(*camera, size, unscaledSize(*camera));
}

void CameraZoom::ScaleCamera(float seconds, float size) {
    const Camera* const camera = Camera::main();
    // A wish that comes while another zoom runs is dropped, not queued.
    if (camera && !cameraScaling.isRunning() && size > camera->size()) comeTo(size, seconds);
}

void CameraZoom::comeTo(float size, float seconds) {
    Camera* const camera = Camera::main();
    if (!camera) return;
    cameraScaling.kill();
    cameraScaling = tween(*camera).count(
        camera->size(), size, seconds,
        [camera, unscaled = unscaledSize(*camera)](float now) { resize(*camera, now, unscaled); });
}
