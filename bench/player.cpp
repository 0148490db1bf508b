// What it costs to tell the server of changes, which happens several times a second, and to read a setting.
#include "engine/object/World.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/saveTables.h"
#include "game/player/SettingMng.h"
#include "report.h"

namespace {
// The settings' first values go up in fours, 4, 8 and so on to 20000, with gaps between them.
void fill(ExcelDB& db) {
    for (int id = 1; id <= 5000; ++id) db.SaveSettingTable().Insert({id * 4, id});
    for (int id = 1; id <= 2000; ++id) {
        db.SaveItemTable().Insert({id, 5});
        db.SaveArtiTable().Insert({id, 105, 3, 6, 4, "101|2|3.5,104|1|12,107|3|0.25", 1700000000, 2, 0});
    }
}
}  // namespace

int main() {
    const World world;
    ExcelDB& db = ExcelDB::Instance();
    fill(db);
    // Asked once before the timing starts, so that the first measured round does not pay for
    // telling of the rows just filled in.
    db.GetAllDbChangeData("");
    // Three values are changed before each question, so the time covers both the changing and the
    // gathering.
    report("change-set", milliseconds, 2000, [&db](int i) {
        db.SaveItemTable(3)->Count = i;
        db.SaveArtiTable(1500)->SLevel = i;
        SettingMng::Set(400, i);
        return db.GetAllDbChangeData("").size();
    });
    report("no-change", milliseconds, 2000, [&db](int) { return db.GetAllDbChangeData("").size(); });
    const std::vector<int> bare(20000, 1);
    report("bare-array", nanoseconds, 10'000'000, [&bare](int i) { return bare[i % 400]; });
    // Goes through the same 400 numbers as the bare array, so that the two figures can be
    // compared.
    report("get-setting", nanoseconds, 10'000'000, [](int i) { return SettingMng::Get(i % 400); });
}
