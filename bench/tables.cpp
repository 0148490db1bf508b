// How long the game waits for its tables.
#include "game/configdb/ExcelDB.h"
#include "report.h"

namespace {
template <class Work>
void reportOnce(const char* name, Work work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    std::printf("%s %.1f ms\n", name, millisecondsSince(start));
}
}  // namespace

// The package stands beside the programs of the build; quillmarch.toml in the current folder has its key.
int main(int count, char** arguments) {
    const char* const file = count > 1 ? arguments[1] : "build/release/package/excel.ldb";
    ExcelDB db;
    bool isOpen = false;
    reportOnce("open", [&] { isOpen = db.LoadExcelDB(file); });
    if (!isOpen) return 1;
    reportOnce("load-tips", [&] { db.TipsTable(); });
    reportOnce("load-stages", [&] { db.StageTable(); });
    reportOnce("load-waves", [&] { db.InitStage(310); });
    reportOnce("change-language", [&] { db.SetLanguage("zh"); });
    db.TMEnemyTable();
    constexpr int times = 1'000'000;
    report("find-by-id", nanoseconds, times, [&](int i) { return db.StageTable(1 + i % 310); });
    report("find-by-two-numbers", nanoseconds, times, [&](int i) { return db.TMEnemyTable(1 + i % 15, 40); });
    report("find-by-text", nanoseconds, times, [&](int) { return db.TMEnemyTable("1|40"); });
}
