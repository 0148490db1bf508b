/*
 * Follows a player's save on its ways in and out. SaveReport compares the tables with what it last
 * wrote and returns just the difference. SetTableData and TransferData fill tables from JSON and
 * must put up with nonsense, and UserData keeps the saves of other players for a while.
 */
#include "game/configdb/PlayerSave.h"

#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "engine/storage/TemporaryFolder.h"
#include "game/player/TimeMng.h"
#include "game/player/UserData.h"

namespace {
// A report as it travels, without blanks.
std::string reported(SaveReport& report, PlayerSave& save) {
    std::string text = report.write(save, "");
    std::erase(text, ' ');
    return text;
}
// The device must be the one that the test puts in the settings.
std::string upload(const std::string& tables) {
    return "{" + tables + R"(,"userId":"","deviceId":"linux-dev-1"})";
}
}  // namespace

TEST(SaveReport, TellsTheServerWhatHasChanged) {
    Settings::put("phone.device", "linux-dev-1");
    PlayerSave save;
    SaveReport report;
    save.saveItemTable.Insert({3, 5});
    save.saveItemTable.Insert({9, 1});
    save.saveStrTable.Insert({1, "stays here"});
    // Writing also remembers what was reported, so a second call right after gives nothing. The
    // row in saveStrTable is left out.
    EXPECT_EQ(reported(report, save), upload(R"("item":"{\n\"upd\":[\n\"3,5\",\n\"9,1\"\n]\n}")"));
    EXPECT_EQ(report.write(save, ""), "");

    save.saveItemTable.find(3)->Count = 7;
    save.saveItemTable.Delete(9);
    EXPECT_EQ(report.write(save, ""),
              upload(R"("item":"{\n  \"rmv\": [\n    9\n  ],\n  \"upd\": [\n    \"3,7\"\n  ]\n}")"));
    // Rows are compared by what they hold, so deleting one and inserting its equal is no change.
    save.saveItemTable.Delete(3);
    save.saveItemTable.Insert({3, 7});
    EXPECT_EQ(report.write(save, ""), "") << "all is as it was";

    // The text with commas comes out in single quotes, which keeps its parts from looking like
    // columns.
    save.saveArtiTable.Insert({12, 105, 3, 6, 4, "101|2|3.5,104|1|12", 1700000000, 2, 0});
    save.saveSettingTable.Insert({40, -3});
    EXPECT_EQ(reported(report, save),
              upload(R"("arti":"{\n\"upd\":[\n\"12,105,3,6,4,'101|2|3.5,104|1|12',1700000000,2,0\"\n]\n}",)"
                     R"("setting":"{\n\"upd\":[\n\"40,-3\"\n]\n}")"));
}

TEST(SaveTable, TakesOnWhatSomebodyElseHasWritten) {
    const World world;
    ExcelDB& db = ExcelDB::Instance();
    db.SaveItemTable().Insert({3, 5});
    db.SaveItemTable().Insert({9, 1});
    // Text that can't be read leaves the rows alone, and so does another table's name. Good text
    // replaces the whole table, so row 9 goes.
    db.SetTableData("SaveItemTable", "half a file");
    db.SetTableData("SaveGoldTable", R"({"3":{"Id":3,"Count":7}})");
    EXPECT_EQ(db.SaveItemTable().size(), 2u);
    db.SetTableData("SaveItemTable", R"({"3":{"Id":3,"Count":7}})");
    EXPECT_EQ(db.SaveItemTable(3)->Count, 7);
    EXPECT_EQ(db.SaveItemTable(9), nullptr);
}

TEST(SaveTable, CanBeChangedWhileItIsWalked) {
    SaveTable<SaveItemTable> items;
    for (int id = 1; id <= 3; ++id) items.Insert({id, id});
    int sum = 0;
    // The walk sees changes made on the way: 1, then 3 because 2 is gone, then the new 300, which
    // makes 304. Deleting 2 again does no harm.
    for (SaveItemTable& item : items) {
        sum += item.Id;
        items.Delete(2);
        if (item.Id == 1) items.Insert({300, 1});
    }
    EXPECT_EQ(sum, 304);
    EXPECT_EQ(items.size(), 3u);
    EXPECT_EQ(items.Insert({-1, 5}), nullptr);
    EXPECT_EQ(items.Insert({2147483647, 5}), nullptr);
}

TEST(UserData, ReadsASaveAndLeavesOutWhatCannotBe) {
    const Log::Catcher log;
    PlayerSave save;
    // Of the items just id 2 survives. Short rows, negative numbers, texts, numbers beyond an int
    // and things that aren't rows are dropped one by one, without losing the rest.
    UserData::TransferData(Json::parse(R"({
        "item": [[2, 50], [3], [4, -1], ["x", 1], [5, 99999999999], 7, null, [-6, 1], [2, 60], [4000000000, 1]],
        "role": [[3, 41]], "set": "none", "stat": [[1, 2, 3, 4, 5]], "artiTower": [[24, 9, 15]],
        "equip": [[1, 424242, 1, 1]], "arti": {"a": 1}
    })"),
                           save);
    EXPECT_EQ(save.saveItemTable.size(), 1u);
    EXPECT_EQ(save.saveItemTable.find(2)->Count, 60) << "the last one wins";
    EXPECT_EQ(save.saveRole1Table.size(), 6u);
    EXPECT_EQ(save.saveRole1Table.find(3)->Value, 41);
    EXPECT_EQ(save.saveStatTable.find(1)->Total, 5);
    EXPECT_EQ(save.save2TowerArtiTable.find(24)->Value, 15);
    EXPECT_TRUE(save.saveEquipTable.isEmpty()) << "no such equipment";
    EXPECT_EQ(log.count("make no sense"), 2);
}

TEST(UserData, KeepsOthersForTwoMinutes) {
    const World world;
    const TemporaryFolder folder;
    Files::setDataFolder(folder.path());
    TimeMng::SetServerTime(1000);
    UserData::SaveUserData(8, "Finch", Json::parse(R"({"set": [[5, 12]]})"));
    EXPECT_EQ(UserData::GetUserData(8)->saveSettingTable.find(5)->Value, 12);
    // This shifts the clock but not the time at which the save was stored. It is static, so it is
    // put back at the end for the tests that follow.
    TimeMng::deltaSeconds = 115;
    EXPECT_TRUE(UserData::UserDataValid(8));
    TimeMng::deltaSeconds = 125;
    EXPECT_FALSE(UserData::UserDataValid(8));
    EXPECT_EQ(UserData::GetUserData(9), nullptr);
    TimeMng::deltaSeconds = 0;
}
