#include <gtest/gtest.h>

#include <filesystem>

#include "engine/TemporaryFolder.h"
#include "engine/object/World.h"
#include "engine/storage/Files.h"
#include "engine/ui/Button.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"

TEST(PiggyBankTest, PaysWhatItHoldsOnceAndMakesRoomForTheNext) {
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    const TemporaryFolder device;
    const std::string package = std::filesystem::canonical("/proc/self/exe").parent_path() / "package";
    Files::setPackageFolder(package);
    Files::setDataFolder(device.path());
    ASSERT_TRUE(ExcelDB::Instance().LoadExcelDB(package + "/excel.ldb"));
    World world;
    ExcelDB::Instance().LoadDataDB();
    const IapTable* const bank = GameMng::currentPiggyBank();
    ASSERT_TRUE(bank);
    SettingMng::Set(settings::piggyBank, 1600);
    SettingMng::AddIapCount(bank->Id);

    open(panels::piggyBank);
    world.run(0.04f);
    sceneRoot().descendant("btnConfirm")->find<Button>()->click();
    EXPECT_EQ(ItemMng::ItemCount(items::diamonds), 1500);
    EXPECT_EQ(SettingMng::Get(settings::piggyBank), 0);
    EXPECT_NE(GameMng::currentPiggyBank(), bank);
}
