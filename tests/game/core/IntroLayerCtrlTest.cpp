/*
 * Clicks links in a text and checks what each opens: a page of the agreement panel, an outside
 * address, or nothing. Each case clears the panels at its end, so the next one starts without any.
 * A second test reads the built-in texts, which need no tables.
 */
#include "game/core/panels/IntroLayerCtrl.h"

#include "engine/input/Input.h"
#include "engine/platform/Device.h"
#include "engine/template/Package.h"
#include "engine/ui/Text.h"
#include "game/core/Config.h"
#include "game/core/language/EmbedLanguageManager.h"
#include "game/core/names/panels/account.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/panels/orders.h"

using IntroLayerCtrlTest = PackageTest;

TEST_F(IntroLayerCtrlTest, OpensFromLinks) {
    write("Assets/prefabs/UIPanel/Panel_IntroLayer.prefab", R"(
        <Panel controller="IntroLayerCtrl">
          <Panel name="objs" repeat="0 1 2"><Button name="btnBack"/></Panel>
        </Panel>)");
    Text& text = Object::create("text", &PanelMng::GetCanvas(orders::page)).add<Text>();
    // Large enough for the link to lie under the default position, which is where press({}) and
    // release({}) click.
    text.rect().setSize({300.0f, 60.0f});
    text.object().add(Name("HyperlinkHandler"));
    // The page is the index of the panel's child that must be active, and -1 means that no panel
    // may open. When a link names both pages, the agreement wins.
    const std::tuple<const char*, int, std::vector<std::string>> cases[] = {
        {"myagreement", IntroLayerCtrl::Agreement, {}},
        {"myprivacy", IntroLayerCtrl::Privacy, {}},
        {"myprivacy-and-myagreement", IntroLayerCtrl::Agreement, {}},
        {"https://example.org", -1, {"open https://example.org:443/"}},
        {"file:///etc/passwd", -1, {}},
    };
    for (const auto& [link, page, opened] : cases) {
        const Device::Diary diary;
        text.setText("<link=" + std::string(link) + ">MMMMMM</link>");
        Input::current().press({});
        Input::current().release({});
        world.run(0.06f);
        EXPECT_EQ(diary.lines, opened) << link;
        const Object* const panel = PanelMng::GetPanel(panels::agreement);
        EXPECT_EQ(panel != nullptr, page >= 0) << link;
        if (panel) EXPECT_TRUE(panel->child(page)->isActive()) << link;
        PanelMng::ClearPanels();
        world.run(0.02f);
    }
}

TEST(EmbedLanguageManager, SpeaksWithoutTables) {
    // 22 is no known language and falls back to English; an unknown key comes back as its own
    // text.
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"zh", "tip_checkfile", "确认下载文件"},
        {"22", "tip_checkfile", "Check download file"},
        {"en", "tip_unknown", "tip_unknown"},
    };
    for (const auto& [language, key, text] : cases) {
        Config::Language = language;
        EXPECT_EQ(EmbedLanguageManager::Instance().GetLanguageStr(key), text);
    }
    Config::Language = "en";
}
