#include <gtest/gtest.h>

#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "engine/storage/TemporaryFolder.h"
#include "game/configdb/taskTables.h"
#include "game/core/App.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/stats/battles.h"
#include "game/growth/EquipManager.h"
#include "game/life/MachinePlayer.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/tasks/firstWeek.h"

namespace {
struct Life : testing::Test {
    Life() {
        Settings::load("quillmarch.toml");
        Settings::put("phone.asks", "false");
        App::useFolders(device.path());
        ExcelDB::Instance().LoadExcelDB(*Files::packagePath("excel.ldb"));
        constexpr int day = 86400;
        TimeMng::SetServerTime(20'000 * day + day / 2);  // a day more is not the end of the one before
    }
    const TemporaryFolder device;
    const World world;
};
}  // namespace

// What the road pays has to reach Wren, Kettle and the towers, or nobody gets any further.
TEST_F(Life, MakesAPlayerStrongerFromDayToDay) {
    liveTo(5);
    EXPECT_GT(SettingMng::Get(settings::highestStage), 6);
    EXPECT_GT(SettingMng::Get(settings::dragonLevel), 1);
    for (int slot = 1; slot <= EquipManager::slots; ++slot) {
        EXPECT_TRUE(EquipManager::wornIn(slot)) << slot;
        EXPECT_GT(EquipManager::GetEquipLevelOfType(slot), 0) << slot;
    }
}

// Whoever comes each day can do what that day asks for.
TEST_F(Life, ReachesTheTasksOfTheFirstWeekOnTheirDays) {
    // Machines never go there, and their first day is over sooner than anybody's.
    const auto isLeftOut = [](const SevenDayServiceTable& task) {
        return task.StatId == stats::difficultyBattles || task.StatId == stats::patternRuns || task.Day == 1;
    };
    MachinePlayer::Habits habits = MachinePlayer::kinds[1];
    habits.comes = 1.0f;
    MachinePlayer player(habits, 3);  // one in six is out of luck, and a step short of a task
    while (player.day < firstWeek::days) {
        player.liveDay();
        for (const SevenDayServiceTable* task : firstWeek::tasksOf(player.day)) {
            if (!isLeftOut(*task))
                EXPECT_GE(firstWeek::reached(*task), firstWeek::target(*task)) << player.day << task->Des;
        }
    }
    EXPECT_TRUE(firstWeek::isOpened(firstWeek::chests - 1));
}
