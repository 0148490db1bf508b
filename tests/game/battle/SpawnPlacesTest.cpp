/*
 * Draws many random places and checks that monsters appear outside the view and away from the
 * dragon, and that places chosen ahead of a walker mostly lie in his direction. No world is
 * needed, as the view and the source of chance are passed in.
 */
#include "game/battle/stage/SpawnPlaces.h"

#include <gtest/gtest.h>

TEST(SpawnPlaces, LieOutsideTheViewAndBesideTheDragon) {
    const struct {
        const char* why;
        std::vector<Vec2> named;
        Rect view;
    } cases[] = {
        {"from all sides", {}, Rect::around({30.0f, 30.0f}, {10.0f, 20.0f})},
        {"from all sides, with the dragon in view", {}, Rect::around({}, {20.0f, 30.0f})},
        {"from named places", {{0.0f, 20.0f}, {-20.0f, 0.0f}}, Rect::around({}, {10.0f, 20.0f})},
        {"from a named place in view, far from the dragon",
         {{40.0f, 0.0f}},
         Rect::around({40.0f, 0.0f}, {10.0f, 20.0f})},
    };
    const auto isWithin = [](Vec2 point, const Rect& area) {  // not on the edge
        return Rect{area.min + Vec2{0.01f, 0.01f}, area.max - Vec2{0.01f, 0.01f}}.contains(point);
    };
    constexpr Rect dragon{{-10.0f, -9.0f}, {10.0f, 11.0f}};
    Random chance;
    for (const auto& [why, named, view] : cases) {
        SpawnPlaces places;
        places.setPositions(named);
        // choose draws from the named places as they were prepared for this view, so the update
        // has to come before it. Without named places the points are drawn around the view
        // instead.
        places.UpdateSpawnPosition(view);
        for (int i = 0; i < 200; ++i) {
            const Vec2 point =
                named.empty() ? places.RandomPointArround(view, chance) : places.choose(chance).point;
            EXPECT_FALSE(isWithin(point, view)) << why << ": " << point.x << " " << point.y;
            EXPECT_FALSE(isWithin(point, dragon)) << why << ": " << point.x << " " << point.y;
        }
    }
}

TEST(SpawnPlaces, MeetWhoeverWalksFromAhead) {
    const Rect view = Rect::around({30.0f, 30.0f}, {10.0f, 20.0f});
    const SpawnPlaces places;
    Random chance;
    int beside = 0;  // it is left to chance, and may rarely find none ahead
    for (const float angle : {0.0f, 90.0f, 180.0f, 225.0f, 270.0f}) {
        for (int i = 0; i < 100; ++i) {
            const Vec2 place = places.ahead(view, chance, direction(angle) * 3.0f);
            EXPECT_FALSE(view.contains(place)) << angle;
            // Counts a place that isn't ahead: its offset from the middle of the view has no
            // positive share in the walking direction. Of 500 draws fewer than 25 may do so, which
            // is under 5 percent.
            beside += (place - view.centre()).dot(direction(angle)) <= 0.0f;
        }
    }
    EXPECT_LT(beside, 25);
}
