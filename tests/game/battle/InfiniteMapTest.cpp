/*
 * Walks the hero to three places on an empty stage and checks that the ground there covers sampled
 * points of the view exactly once, with neither gaps nor overlaps.
 */
#include "game/battle/land/InfiniteMap.h"

#include "BattleTest.h"
#include "engine/render/Camera.h"
#include "engine/render/Sprite.h"
#include "game/core/Util.h"

using InfiniteMapTest = BattleTest;

TEST_F(InfiniteMapTest, CoversTheViewOnceWhereverItGoes) {
    beginEmpty(30);
    const Object& ground = *sceneRoot().descendant("ground");
    // Counts the pieces whose square, MapSize wide and starting at the piece's position, contains
    // the place. Children with another name add nothing.
    const auto layersAt = [&ground](Vec2 place) {
        int layers = 0;
        for (const Sprite* piece : ground.findAllInChildren<Sprite>()) {
            const Vec2 corner = piece->position();
            const bool isPiece = piece->name() == "piece";
            layers +=
                isPiece && Rect{corner, corner + Vec2{1.0f, 1.0f} * InfiniteMap::MapSize}.contains(place);
        }
        return layers;
    };
    int most = 0;
    for (const Vec2 middle : {Vec2{}, Vec2{-17.3f, 20.0f}, Vec2{18.0f, -19.9f}}) {
        playerCtrl::Instance->setPosition(middle);
        world.run(2.0f);
        const Rect view = Util::ViewRect(0.0f);
        for (const Vec2 share :
             {Vec2{0.01f, 0.01f}, Vec2{0.47f, 0.52f}, Vec2{0.99f, 0.01f}, Vec2{0.99f, 0.99f}})
            EXPECT_EQ(layersAt(view.at(share)), 1) << middle.x << " " << share.x;
        const int pieces = ground.childCount();
        // The first place only sets the mark. Later counts may exceed the highest so far by 16, so
        // pieces left behind must not pile up.
        if (most > 0) EXPECT_LE(pieces, most + 16) << "pieces come back";
        most = std::max(most, pieces);
    }
}
