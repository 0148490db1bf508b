/*
 * Logs in to a scripted server and then works the account panels through their real buttons. The
 * rename cases share one player, so name, price and diamonds carry over from one case to the next.
 * Text goes into the input field that the scene finds first, so a panel with such a field has to
 * be open before type() is called.
 */
#include "engine/ui/InputField.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/panels/questions.h"
#include "game/core/names/redDots/presents.h"
#include "game/core/names/settings/account.h"
#include "game/core/names/settings/firstDay.h"
#include "game/net/MailMng.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/RedDotManager.h"
#include "game/ui/OnlinePanelTest.h"

namespace {
class SettingsTest : public OnlinePanelTest {
protected:
    static void type(std::string_view text) { sceneRoot().findInChildren<InputField>()->setText(text); }
    bool isAnswered() {
        return playUntil(
            [] { return !GameMng::IsShowingLoading() && GameMng::GetPanel(panels::messageBox); });
    }
};
}  // namespace

TEST_F(SettingsTest, TakesDiamondsForANewNameOnceTheServerAgrees) {
    ASSERT_TRUE(logIn());
    ItemMng::SetItem(items::diamonds, 500, false);
    SettingMng::Set(settings::renameCount, 1);
    // The balance runs on through the rows: 500 stays after the refusal, the first accepted name
    // costs 100 and the next one 200, which leaves 200. Another order of rows needs other sums.
    const struct {
        const char *why, *trouble, *typed, *name;
        int diamonds;
    } cases[] = {
        {"what the server refuses costs nothing", "", "<b>Wren", "", 500},
        {"two taps are one name", "", " Wren ", "Wren", 400},
        {"the next one is dearer, and comes late, but before any other", "badsign", "Finch", "Finch", 200},
    };
    for (const auto& [why, trouble, typed, name, diamonds] : cases) {
        server.spoil("changename", trouble);
        show(panels::rename);
        type(typed);
        tapTwice("btnConfirm");
        EXPECT_TRUE(isAnswered()) << why;
        // The answer to "Finch" is late, so a second name is pressed while the first is still on
        // its way. "Finch" has to win and is paid for once.
        if (*trouble) {
            type("Robin");
            tapTwice("btnConfirm");
        }
        EXPECT_TRUE(playUntil([name] { return *ServerMng::NickName == name; })) << why;
        EXPECT_EQ(ItemMng::ItemCount(items::diamonds), diamonds) << why;
        GameMng::ClearPanels();
    }
}

TEST_F(SettingsTest, DeletesNothingByMistake) {
    ASSERT_TRUE(logIn());
    show(panels::deleteAccount);
    Button& confirm = *seen("btnConfirm")->find<Button>();
    EXPECT_FALSE(confirm.isInteractable());
    type(std::to_string(*ServerMng::Uid));
    // The button follows the text both ways: the whole Uid wakes it, and another text puts it to
    // sleep again.
    EXPECT_TRUE(confirm.isInteractable());
    type("1");
    EXPECT_FALSE(confirm.isInteractable());
}

TEST_F(SettingsTest, CallToNewsUntilItIsRead) {
    ASSERT_TRUE(logIn());
    SettingMng::Set(settings::firstEntry, TimeMng::Now() - 2 * TimeMng::daySeconds);
    MailMng::Instance().ReqNoticelist();
    EXPECT_TRUE(playUntil([] { return RedDotManager::GetRedDot(redDots::notices); }));
    EXPECT_FALSE(GameMng::GetPanel("")) << "it comes to nobody by itself";
    MailMng::openNotices();
    EXPECT_FALSE(RedDotManager::GetRedDot(redDots::notices));
}
