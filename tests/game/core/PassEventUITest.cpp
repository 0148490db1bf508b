/*
 * Lays two images with PassEventUI over a joystick and checks that press, move and release reach
 * it through both.
 */
#include "engine/ui/Image.h"
#include "engine/ui/Joystick.h"
#include "engine/ui/ScreenTest.h"

using PassEventUITest = ScreenTest;

TEST_F(PassEventUITest, LetsTheJoystickBelowFeelTheFingerUntilItIsGone) {
    const Rect field = Rect::around({}, {400.0f, 400.0f});
    const Joystick& joystick = add<Joystick>("joystick", field);
    for (const char* sheet : {"lower", "upper"}) add<Image>(sheet, field).object().add("PassEventUI");
    press({});
    move({150.0f, 0.0f});
    EXPECT_GT(joystick.direction().x, 0.5f);
    // Far outside the field of 400, where the release must still arrive or the stick would stay
    // pushed.
    move({900.0f, 0.0f});
    release({900.0f, 0.0f});
    EXPECT_EQ(joystick.direction(), Vec2());
}
