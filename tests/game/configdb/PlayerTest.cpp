/*
 * Checks how long data kept per player lives when one player is forgotten, when the player leaves
 * and when the world ends. Purse counts its destructions, which tells data that is merely out of
 * reach from data that is gone.
 */
#include "game/configdb/PlayerValue.h"

#include <gtest/gtest.h>

#include "engine/object/World.h"

namespace {
struct Purse {
    ~Purse() { ++burnt; }
    int gold = 0;
    static inline int burnt = 0;
};
PlayerValue<int> hats{3};
}  // namespace

TEST(Player, LeavesNothingToTheNextOne) {
    const int finch = 7;
    {
        World world;
        Purse& ours = Player::part<Purse>();
        ours.gold = 5;
        Player::part<Purse>(finch).gold = 9;
        hats = 4;
        Player::forget(finch);
        EXPECT_EQ(Player::part<Purse>(finch).gold, 0);
        EXPECT_EQ(Player::part<Purse>().gold, 5);

        Player::part<Purse>(finch).gold = 9;
        Player::leave();
        for (const int uid : {0, finch}) EXPECT_EQ(Player::part<Purse>(uid).gold, 0) << uid;
        EXPECT_EQ(hats, 3);
        EXPECT_EQ(ours.gold, 5) << "the scene that he leaves may still show it";
        EXPECT_EQ(Purse::burnt, 0);
        world.changeScene(world.prepareScene("StartScene"));
        world.run(World::stepSeconds);
        // Ours, the forgotten one of finch and the one that replaced it. The two that the loop
        // above made are still in use.
        EXPECT_EQ(Purse::burnt, 3);
        Player::part<Purse>().gold = 6;
    }
    const World next;
    EXPECT_EQ(Player::part<Purse>().gold, 0);
}
