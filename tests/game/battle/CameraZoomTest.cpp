/*
 * Checks that a smaller size is ignored and that steps queue up: from 10 the step to 9 changes
 * nothing, then 12 is reached although 15 has been asked for too, and the scale follows as 12 /
 * 10.
 */
#include "game/battle/stage/CameraZoom.h"

#include <gtest/gtest.h>

#include "engine/object/World.h"
#include "engine/render/Camera.h"

TEST(CameraZoom, OnlyGrowsAndOneStepAfterTheOther) {
    World world;
    Camera& camera = Object::create("camera").add<Camera>();
    camera.setSize(10.0f);
    CameraZoom zoom;
    zoom.ScaleCamera(1.0f, 9.0f);
    world.run(1.1f);
    EXPECT_FLOAT_EQ(camera.size(), 10.0f);
    zoom.ScaleCamera(1.0f, 12.0f);
    zoom.ScaleCamera(1.0f, 15.0f);
    world.run(1.1f);
    EXPECT_FLOAT_EQ(camera.size(), 12.0f);
    EXPECT_FLOAT_EQ(camera.object().scale().x, 1.2f) << "what hangs in front of it grows along";
}
