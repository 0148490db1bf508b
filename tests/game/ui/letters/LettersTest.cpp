/*
 * Fills the mailbox, the notices and the publisher's events by hand, as if a server had sent them,
 * and checks which texts and buttons the panels then show. The mails are added while their panel
 * is open, so it has to follow the change. Notices and events are set before the panel that shows
 * them.
 */
#include "engine/ui/Text.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/people.h"
#include "game/core/names/panels/letters.h"
#include "game/core/names/tips/serverLetters.h"
#include "game/net/MailMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/PanelTest.h"

namespace {
MailItemData mail(int number, const char* item, int state) {
    return {number, "Title", "Text", item, state, 1'700'000'000 + number, 0};
}

class Letters : public PanelTest {
protected:
    // The notices and the event text are kept outside the fixture, so they are emptied here and do
    // not reach the next test.
    ~Letters() override {
        MailMng::Instance().GetNotice2lst().clear();
        GameMng::HuodongString.clear();
    }
    std::string shownText(std::string_view name) {
        // An object that is not to be seen gives an empty text instead of a null access.
        return seen(name) ? seen(name)->findInChildren<Text>()->text() : "";
    }
};
}  // namespace

TEST_F(Letters, OfferWhatCanStillBeDoneWithThem) {
    show(panels::mails);
    EXPECT_TRUE(seen("nothing"));
    MailMng& box = MailMng::Instance();
    TimeMng::SetServerTime(1'700'000'000);
    MailItemData first = mail(1, "1|1|50", MailMng::New);
    // One hour is left, and a day that has begun counts as a whole one, hence 1 and not 0.
    first.expiretime = TimeMng::Now() + TimeMng::hourSeconds;
    box.AddMails({first, mail(2, "1|2|5,1|3|5,1|1|5", MailMng::Read)});
    world.run(0.1f);
    EXPECT_EQ(shownText("expiry"), "Days left: 1");
    EXPECT_FALSE(seen("nothing"));
    // Counts letters, not things: the first holds one gift and the second three.
    EXPECT_EQ(shownText("gifts"), "2");
    EXPECT_FALSE(seen("btnDeleteAll")) << "both still hold something";

    MailMng::act({1, 2}, MailMng::Claimed);
    // A claimed letter must not fall back to Read, or its gifts would be offered a second time.
    MailMng::act({1, 2}, MailMng::Read);  // the late answer to an earlier tap
    world.run(0.1f);
    EXPECT_FALSE(box.CanGetRewards());
    EXPECT_FALSE(seen("btnGetAll"));
    EXPECT_TRUE(seen("btnDeleteAll"));
}

TEST_F(Letters, KeepNoticesOnTheirPages) {
    show(panels::notices);
    EXPECT_TRUE(seen("nothing")) << "the server has not answered";
    EXPECT_FALSE(seen("link"));
    GameMng::ClearPanels();

    std::vector<NoticeItem2Data>& pages = MailMng::Instance().GetNotice2lst();
    pages.resize(3);
    // Not a number, unlike the ids 7 and 8 that the tab events carry; the pages after it must
    // still open.
    pages[0].contentid = "broken";
    pages[1].contentid = "7", pages[1].type = 2, pages[1].content = "Read me.";
    // The third field is a word where its neighbours are numbers. The picture is shown all the
    // same, and only the link is left out.
    pages[2].contentid = "8", pages[2].type = 1, pages[2].content = "Look|0|wide|280|94|https://example.com";
    show(panels::notice, {"1", "Today", "At the door."});
    EXPECT_EQ(shownText("content"), "Today");
    fire(events::noticeTabTouched, 7);
    EXPECT_EQ(seen("content")->findAllInChildren<Text>()[1]->text(), "Read me.");
    fire(events::noticeTabTouched, 8);
    EXPECT_FALSE(seen("content"));
    EXPECT_TRUE(seen("picture"));
    EXPECT_FALSE(seen("link")) << "nobody can place it";
    GameMng::ClearPanels();

    // A known tip number replaces the title that was sent. There is no text for 99'999, so the
    // words that were sent stay.
    show(panels::notice, {"1", "Today", "At the door.", tips::noticeTitle, 99'999});
    EXPECT_EQ(shownText("content"), LocalLanguage::GetTips(tips::noticeTitle)) << "in the player's language";
    EXPECT_EQ(seen("content")->findAllInChildren<Text>()[1]->text(), "At the door.")
        << "only the server knows it";
}

TEST_F(Letters, ShowPublishersEventsThatCanBeRead) {
    const std::tuple<const char*, const char*, bool, bool> cases[] = {
        {"no JSON", "<html>", false, false},
        {"one that leads nowhere", R"({"list":[{"title":"Tea"}]})", true, false},
        {"one with an address", R"({"list":[{"title":"Tea","jumpUrl":"https://example.com"}]})", true, true},
    };
    for (const auto& [why, text, isThere, canJump] : cases) {
        GameMng::HuodongString = text;
        show(panels::publisherEvents);
        EXPECT_EQ(seen("page") != nullptr, isThere) << why;
        EXPECT_EQ(seen("btnJump") != nullptr, canJump) << why;
        GameMng::ClearPanels();
        world.run(0.1f);
    }
}
