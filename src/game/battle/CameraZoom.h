#pragma once
#include "engine/animation/Tween.h"

// How much of a battle is seen. The view only grows, and one step after the other.
class CameraZoom {
public:
    void ScaleCamera(float seconds, float size);
    static constexpr float GetCameraSize(int enemyCount) {
        return enemyCount < 500 ? 12.0f : enemyCount < 1000 ? 15.0f : 18.0f;
    }

private:
    Tween cameraScaling;
};
