/*
 * Asks for adverts whose end is fixed in the settings and checks the answer, the tickets used and
 * the adverts counted. A player with tickets is asked whether to spend one, unless an earlier
 * choice was to be remembered.
 */
#include "RulesTest.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "game/core/Config.h"
#include "game/core/names/panels/payments.h"
#include "game/core/names/settings/adverts.h"
#include "game/core/names/stats/shop.h"
#include "game/core/names/tickets.h"
#include "game/rules/GameMng.h"

namespace {
// Asks for an advert and answers with what came of it: "reward", "nothing", or both, which must not be.
class AdvertsTest : public RulesTest {
protected:
    std::string watch(const char* tapped = nullptr, bool asksAgain = true) {
        std::string end;
        GameMng::WatchAds({noOwner, [&] { end += "reward"; }}, "test", true, true,
                          {noOwner, [&] { end += "nothing"; }});
        world.run(0.1f);
        // When the prompt comes up, tapped has to name one of its buttons, so calls without a name
        // expect no prompt. Switching the toggle on means not to ask again.
        if (Object* const prompt = GameMng::GetPanel(panels::advertPrompt)) {
            prompt->descendant("tog")->find<Toggle>()->setOn(!asksAgain);
            prompt->child(tapped)->find<Button>()->click();
        }
        world.run(2.0f);
        return end;
    }
    int watched() const { return StatMng::Get(stats::advertsWatched, StatType::Day); }
};
}  // namespace

TEST_F(AdvertsTest, EndInExactlyOneWay) {
    const std::pair<const char*, const char*> cases[] = {
        {"rewarded", "reward"}, {"closed", "nothing"}, {"unready", "nothing"}};
    for (const auto& [outcome, end] : cases) {
        Settings::put("phone.advertisement", outcome);
        EXPECT_EQ(watch(), end) << outcome;
    }
    // Of the three only the rewarded one counts. A whole day's number on top of it then bars the
    // next.
    EXPECT_EQ(watched(), 1);
    StatMng::Record(stats::advertsWatched, Config::DailyAdsCount);
    EXPECT_EQ(watch(), "nothing") << "too many today";
}

TEST_F(AdvertsTest, CanBeSkipped) {
    Settings::put("phone.advertisement", "closed");
    ItemMng::SetItem(items::adTicket, 3, false);
    // The advert would end without a reward, so this one comes from a ticket: 3 - 1 = 2.
    EXPECT_EQ(watch("btnConfirm"), "reward");
    EXPECT_EQ(watch("btnWatchAd"), "nothing");
    EXPECT_EQ(watch("btnBack"), "nothing");
    EXPECT_EQ(watch("btnWatchAd", false), "nothing");
    EXPECT_EQ(watch(), "nothing") << "he wants to keep his tickets";
    EXPECT_EQ(ItemMng::ItemCount(items::adTicket), 2);
    // Setting this to 0 brings the prompt back. The next choice is remembered, so the last ticket
    // goes unasked.
    SettingMng::Set(settings::ticketsUnasked, 0);
    EXPECT_EQ(watch("btnConfirm", false), "reward");
    EXPECT_EQ(watch(), "reward");
    EXPECT_EQ(ItemMng::ItemCount(items::adTicket), 0);
    ItemMng::SetItem(items::adTicket, 1, false);
    ItemMng::SetItem(items::adFree, 1, false);
    EXPECT_EQ(watch(), "reward");
    EXPECT_EQ(ItemMng::ItemCount(items::adTicket), 1);
    // Three tickets and the one reward through adFree count as watched, though no advert paid for
    // them.
    EXPECT_EQ(watched(), 4);
}
