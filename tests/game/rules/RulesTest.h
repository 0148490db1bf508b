/*
 * Prepares the ground for the rule tests: a data folder for each test, a fixed server time, three
 * panel files and small game tables. The constructor names the folder first, has the tables loaded
 * if this is the first test, then sets the clock and writes the panels. The tables are written
 * from the SQL below into a database file and read back through ExcelDB. Many expected numbers in
 * the tests are worked out from these rows, so a changed row can break tests in several files.
 */
#pragma once
#include "engine/platform/Settings.h"
#include "engine/storage/Database.h"
#include "engine/storage/TemporaryFolder.h"
#include "engine/template/Package.h"
#include "game/configdb/ExcelDB.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"

// A player with an empty save, at noon. All tests share these tables and panels, which are read once a run.
class RulesTest : public PackageTest {
protected:
    RulesTest() {
        Files::setDataFolder(data.path());
        [[maybe_unused]] static const bool isLoaded = loadTables();
        // The test before may have moved the clock, so it is set back to the same second.
        TimeMng::SetServerTime(now);
        write("Assets/prefabs/UIPanel/Panel_AwardsPopup.prefab", R"(<Panel controller="GetItemPopupPanelCtrl">
            <Text name="title"/><Text name="hint"/><Button name="btnBack"/><Panel name="petInfo" active="false"/>
            <ScrollView name="list"><GridLayout name="content"/></ScrollView>
            <Template name="cell"><Image/></Template></Panel>)");
        // Tests find txtTip, btnCancel and btnConfirm by these names, so they must be changed
        // together.
        write("Assets/prefabs/UIPanel/Panel_MsgBox.prefab", R"(<Panel controller="PanelMsgBoxCtrl">
            <Text name="txtTip"/><Button name="btnBack"/><Button name="btnCancel"><Text name="txtNo"/></Button>
            <Button name="btnConfirm"><Text name="txtYes"/></Button></Panel>)");
        write("Assets/prefabs/UIPanel/Panel_AdsTip.prefab", R"(<Panel controller="AdsTipCtrl">
            <Text name="desText"/><Text name="countText"/><Toggle name="tog"/>
            <Button name="btnConfirm"/><Button name="btnBack"/><Button name="btnWatchAd"/></Panel>)");
    }

    // Noon of day 1000 is second 86443200. With twelve hours left until midnight, now + 7200 and
    // now + 10000 are still today, and now + n x 86400 is noon n days later.
    static constexpr int now = 1000 * 86400 + 43200;
    const TemporaryFolder data;

private:
    static bool loadTables() {
        // Static, so that the folder with the database outlasts the test that happened to load it.
        static const TemporaryFolder folder;
        // This must match the key the file is written with, and be set before the file is loaded.
        Settings::put("secrets.database_key", "key");
        // The Database is a temporary and gone at the end of this statement, before the file is
        // opened for reading.
        Database(folder.path("rules.ldb"), Database::Mode::Write, "key").run(tables);
        return ExcelDB::Instance().LoadExcelDB(folder.path("rules.ldb"));
    }
    // Row 72 of RedDotTable is its own parent and stage 902 leads back to stage 2, so code that
    // follows ParentId or Next must be able to stop by itself. An offer finds its price by
    // PriceId, which need not equal its Id: offer 45 uses price 17, and offers 1, 64, 93 and 106
    // share price 1.
    static constexpr const char* tables = R"(
        create table ItemTable (Id integer primary key, Icon, Quality);
        create table TipsTable (Id integer primary key, Name);
        insert into TipsTable values (1, 'Fine'), (1201, 'Blocked: {0}'), (1433, '{0} {1}');
        create table UnlockFuncTable (Id integer primary key, UnlockLevel, Unlockrolelv);
        insert into UnlockFuncTable values (2, 5, 0), (5, 0, 0), (7, 10, 0), (45, 1, 0), (50, 0, 20), (90, 0, 16);
        create table RedDotTable (Id integer primary key, ParentId);
        insert into RedDotTable values (5, 0), (7, 5), (25, 7), (71, 5), (72, 72), (90, 5);
        create table AchievementTable (Id integer primary key, Type, StatId, Value);
        insert into AchievementTable values (1, 16, 24, 4);
        create table SevenDayServiceTable (Id integer primary key, Day, StatId, SetId, Value);
        insert into SevenDayServiceTable values (1, 2, 31, 0, 3);
        create table TaskRewardTable (Id integer primary key, TaskType, StatId, StatType, Value);
        insert into TaskRewardTable values (1, 1, 1, 1, 1), (25, 4, 0, 0, 50);
        create table ReportRewardTable (Id integer primary key, Day);
        insert into ReportRewardTable values (1, 1), (2, 2), (3, 3), (4, 4), (5, 5), (6, 6), (7, 7), (8, 7);
        create table SgininRewardTable (Id integer primary key, TimeValue);
        insert into SgininRewardTable values (1, 0), (8, 2);
        create table StageTable (Id integer primary key, 'Order', Before, Next, GoldReward, Name);
        insert into StageTable values (1, 1, 0, 2, 0.1, 'Gate'), (2, 10, 1, 901, 1, 'Hill'),
            (901, 11, 2, 902, 1, 'Lost Key'), (902, 12, 901, 2, 1, 'Found Key');
        create table IapTable (Id integer primary key, Type, PriceId, Item, PetId, DailyItem, SetId, BuyCount);
        insert into IapTable values (1, 1, 1, '1|1|100', 0, '', 0, 0), (2, 1, 2, '1|1|500', 0, '', 0, 0),
            (9, 3, 9, '1|2|700', 0, '', 0, 0), (45, 4, 17, '1|1|60', 0, '1|1|20', 0, 0),
            (46, 4, 46, '', 3, '1|1|30', 0, 1), (64, 12, 1, '', 0, '', 0, 0), (93, 13, 1, '', 0, '1|1|5', 0, 0),
            (106, 14, 1, '1|2|50', 0, '', 0, 0), (117, 13, 2, '', 0, '1|1|7', 0, 0);
        create table IapPriceTable (Id integer primary key, Price, Cents, Name);
        insert into IapPriceTable values (1, '$0.99', 99, 'Hic'), (2, '$4.99', 499, 'Burp'), (6, '¥60', 999, ''),
            (9, '$1.99', 199, ''), (17, '$4.99', 499, ''), (46, '$9.99', 999, '');)";
};
