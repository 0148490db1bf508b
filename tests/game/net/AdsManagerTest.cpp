/*
 * Checks that an advert, however it ends, calls just one of its two callbacks, and calls it once.
 */
#include "game/net/AdsManager.h"

#include "PlayerTest.h"

TEST_F(PlayerTest, EveryAdvertEndsInOneAnswer) {
    Settings::put("phone.answer_seconds", "0.1");
    for (const auto& [end, answer] :
         {std::pair{"rewarded", "reward"}, {"closed", "none"}, {"unready", "none"}}) {
        Settings::put("phone.advertisement", end);
        std::string answers;
        AdsManager::Instance().ShowAd({noOwner, [&] { answers += "reward"; }},
                                      {noOwner, [&] { answers += "none"; }});
        // Three times the delay of the answer, so that a second one would show up as a longer
        // text.
        world.run(0.3f);
        EXPECT_EQ(answers, answer) << end;
    }
}
