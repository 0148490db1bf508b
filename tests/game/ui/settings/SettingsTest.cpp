#include "engine/ui/InputField.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/panels/questions.h"
#include "game/core/names/settings/account.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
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
    const struct {
        const char *why, *trouble, *typed, *name;
        int diamonds;
    } cases[] = {
        {"what the server refuses costs nothing", "", "<b>Wren", "", 500},
        {"two taps are one name", "", " Wren ", "Wren", 400},
        {"the next one is dearer, also when its answer comes late", "badsign", "Finch", "Finch", 200},
    };
    for (const auto& [why, trouble, typed, name, diamonds] : cases) {
        server.spoil("changename", trouble);
        show(panels::rename);
        type(typed);
        tapTwice("btnConfirm");
        EXPECT_TRUE(isAnswered()) << why;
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
    EXPECT_TRUE(confirm.isInteractable());
    type("1");
    EXPECT_FALSE(confirm.isInteractable());
}
