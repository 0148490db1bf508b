/*
 * Checks when a warning lets its blow land, and where. The callback given to a warning stores the
 * place in an optional, which stays empty until then. The hero moves in between, which shows
 * whether a warning follows him or keeps to its first place.
 */
#include "game/battle/warnings/AlertCtrl.h"
#include "game/battle/warnings/warnings.h"

#include "../BattleTest.h"

namespace {
class AlertCtrlTest : public BattleTest {};
}  // namespace

TEST_F(AlertCtrlTest, TellsWhereTheBlowLands) {
    beginEmpty(7);
    playerCtrl& hero = *playerCtrl::Instance;
    const Vec2 start{0.0f, 5.0f};
    const struct {
        const char* why;
        std::function<void(warnings::Landing)> warn;
        // The middle of the hero is at (5, 5) in the end. A line from (0, 5) towards him that is 2
        // long therefore lands at (2, 5).
        Vec2 wanted;
    } cases[] = {
        {"a place",
         [&](auto landing) { warnings::CircleAlert2(1.0f, {3.0f, 4.0f}, 2.75f, std::move(landing)); },
         {3.0f, 4.0f}},
        {"below the hero",
         [&](auto landing) { warnings::CircleAlert(1.0f, hero, 1.0f, std::move(landing)); },
         {5.0f, 5.0f}},
        {"towards him",
         [&](auto landing) { warnings::LineAlert(1.0f, start, hero, 1.0f, 2.0f, std::move(landing)); },
         {2.0f, 5.0f}},
        {"between two points",
         [&](auto landing) {
             warnings::LineAlert2(1.0f, start, {0.0f, 9.0f}, 1.0f, 20.0f, std::move(landing));
         },
         {0.0f, 9.0f}},
    };
    for (const auto& [why, warn, wanted] : cases) {
        hero.setPosition({-3.0f, 0.0f});
        std::optional<Vec2> landed;
        warn([&landed](Vec2 place) { landed = place; });
        world.run(0.5f);
        EXPECT_FALSE(landed) << why;
        hero.setPosition({5.0f, 4.5f});  // his middle is half a unit higher
        // Together 1.2 seconds, past the 1 second of the warning.
        world.run(0.7f);
        ASSERT_TRUE(landed) << why;
        EXPECT_LT(distance(*landed, wanted), 0.05f) << why;
    }
}

TEST_F(AlertCtrlTest, ShowsNewcomersLongEnoughWhereTheyHaveToLeave) {
    beginEmpty();
    playerCtrl& hero = *playerCtrl::Instance;
    const Vec2 before = hero.getCenterPos();
    std::optional<Vec2> landed;
    warnings::CircleAlert(0.3f, hero, 1.0f, [&landed](Vec2 place) { landed = place; });
    world.run(0.1f);
    hero.setPosition({5.0f, 4.5f});
    world.run(0.6f);
    // The warning asked for 0.3 seconds, but after 0.7 nothing has landed; after 0.9 it has.
    EXPECT_FALSE(landed);
    world.run(0.2f);
    ASSERT_TRUE(landed);
    EXPECT_LT(distance(*landed, before), 0.1f);
}
