#pragma once
#include "engine/TemporaryFolder.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Database.h"
#include "engine/template/Package.h"
#include "game/configdb/ExcelDB.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"

// A player with an empty save, at noon of a day, and the tables that a test writes.
class RulesTest : public PackageTest {
protected:
    explicit RulesTest(const std::string& tables) {
        Files::setDataFolder(data.path());
        Settings::put("secrets.database_key", "key");
        Database(data.path("rules.ldb"), Database::Mode::Write, "key").run(tables);
        ExcelDB::Instance().LoadExcelDB(data.path("rules.ldb"));
        ExcelDB::Instance().ownSave().clear();
        TimeMng::SetServerTime(now);
    }

    static constexpr int now = 1000 * 86400 + 43200;
    const TemporaryFolder data;
};
