#include <gtest/gtest.h>

#include <filesystem>

#include "engine/TemporaryFolder.h"
#include "engine/object/World.h"
#include "engine/storage/Files.h"
#include "engine/ui/Button.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/MyScrollView.h"
#include "game/core/names/items.h"
#include "game/growth/GemMng.h"
#include "game/player/ItemMng.h"
#include "game/rules/GameMng.h"

namespace {
constexpr int hat = 2;

struct GemPanelsTest : testing::Test {
    GemPanelsTest() {
        setenv("SDL_AUDIODRIVER", "dummy", 0);
        const std::string package = std::filesystem::canonical("/proc/self/exe").parent_path() / "package";
        Files::setPackageFolder(package);
        Files::setDataFolder(device.path());
        EXPECT_TRUE(db.LoadExcelDB(package + "/excel.ldb"));
        world.emplace();
        db.LoadDataDB();
    }
    int own(int quality) {
        GemMng::AddGems(GemMng::GetRandomGem(1, hat, quality), 0);
        int last = 0;
        for (const SaveGemTable& gem : db.SaveGemTable()) last = gem.Id;
        return last;
    }
    template <class... Facts>
    void show(const Panel<Facts...>& panel, std::type_identity_t<Facts>... facts) {
        open(panel, facts...);
        world->run(0.04f);
    }
    static void tap(const char* button) { sceneRoot().descendant(button)->find<Button>()->click(); }

    const TemporaryFolder device;
    ExcelDB& db = ExcelDB::Instance();
    std::optional<World> world;
};
}  // namespace

TEST_F(GemPanelsTest, SetsAGemOnceAndTakesItOut) {
    const int gem = own(4);
    show(panels::gem, gem, 0);
    tap("btnMosaic");
    tap("btnMosaic");
    EXPECT_EQ(GemMng::gemIn(hat, 1)->Id, gem);
    EXPECT_EQ(GemMng::gemIn(hat, 2), nullptr);
    world->run(0.04f);
    tap("btnQuickUnequip");
    EXPECT_FALSE(GemMng::IsGemWeared(gem));
}

TEST_F(GemPanelsTest, PaysForEachIdeaAndKeepsTheOneThatIsChosen) {
    const int gem = own(4), before = db.SaveGemTable(gem)->Entry;
    ItemMng::SetItem(items::gemReroll, 7, false);
    show(panels::gemReroll, gem);
    for (int i = 0; i < 3; ++i) tap("btnClear");
    EXPECT_EQ(ItemMng::ItemCount(items::gemReroll), 1);
    EXPECT_EQ(db.SaveGemTable(gem)->Entry, before);
    tap("btnReplace");
    EXPECT_NE(db.SaveGemTable(gem)->Entry, before);
}

TEST_F(GemPanelsTest, FusesTheFiveThatAreChosenAndNoOthers) {
    for (int i = 0; i < 9; ++i) own(1);
    show(panels::gemMerge);
    const MyScrollView* const gems = sceneRoot().descendant("gems")->find<MyScrollView>();
    for (int i = 0; i < 6; ++i) gems->GetItemByIdx(i)->child("GemItem")->find<Button>()->click();
    tap("btnMerge");
    tap("btnMerge");
    EXPECT_EQ(db.SaveGemTable().size(), 5u);
}
