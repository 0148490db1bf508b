#pragma once
#include "engine/animation/Tween.h"

// How much of a battle is seen. While it lasts the view only grows, and one step after the other.
class CameraZoom {
public:
    static void beginWith(float size);
    void ScaleCamera(float seconds, float size);
    void comeTo(float size, float seconds);  // near or far, whatever it does now
    static constexpr float GetCameraSize(int enemyCount) {
        return enemyCount < 500 ? 12.0f : enemyCount < 1000 ? 15.0f : 18.0f;
    }

private:
    Tween cameraScaling;
};
