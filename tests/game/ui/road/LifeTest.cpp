#include <gtest/gtest.h>

#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "game/core/App.h"
#include "game/growth/EquipManager.h"
#include "game/life/MachinePlayer.h"
#include "game/player/SettingMng.h"

// What the road pays has to reach Wren, Kettle and the towers, or nobody gets any further.
TEST(Life, MakesAPlayerStrongerFromDayToDay) {
    Settings::load("quillmarch.toml");
    Settings::put("phone.asks", "false");
    App::useFolders(testing::TempDir() + "quillmarch-life");
    ASSERT_TRUE(ExcelDB::Instance().LoadExcelDB(*Files::packagePath("excel.ldb")));
    const World world;
    MachinePlayer player(MachinePlayer::kinds[1], 1);
    while (player.day < 3) player.liveDay();
    EXPECT_GT(SettingMng::Get(settings::highestStage), 6);
    EXPECT_GT(SettingMng::Get(settings::dragonLevel), 1);
    for (int slot = 1; slot <= EquipManager::slots; ++slot) {
        EXPECT_TRUE(EquipManager::wornIn(slot)) << slot;
        EXPECT_GT(EquipManager::GetEquipLevelOfType(slot), 0) << slot;
    }
}
