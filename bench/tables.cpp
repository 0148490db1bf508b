// How long the game waits for its tables.
#include <benchmark/benchmark.h>

#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <new>

#include "game/configdb/ExcelDB.h"

namespace {
long allocations = 0;

template <class Work>
double microseconds(int times, Work work) {
    using Clock = std::chrono::steady_clock;
    const auto start = Clock::now();
    for (int i = 0; i < times; ++i) work(i);
    return std::chrono::duration<double, std::micro>(Clock::now() - start).count() / times;
}

template <class Find>
void reportFind(const char* name, Find find) {
    constexpr int times = 1000000;
    const long before = allocations;
    std::printf("%s %.1f ns\n", name,
                1000.0 * microseconds(times, [&](int i) { benchmark::DoNotOptimize(find(i)); }));
    std::printf("%s-allocations %ld\n", name, allocations - before);
}
}  // namespace

void* operator new(std::size_t size) {
    ++allocations;
    if (void* const memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

// The package stands beside the programs of the build; quillmarch.toml in the current folder has its key.
int main(int count, char** arguments) {
    const char* const file = count > 1 ? arguments[1] : "build/release/package/excel.ldb";
    ExcelDB db;
    bool isOpen = false;
    std::printf("open %.1f ms\n", microseconds(1, [&](int) { isOpen = db.LoadExcelDB(file); }) / 1000.0);
    if (!isOpen) return 1;
    std::printf("load-tips %.1f ms\n", microseconds(1, [&](int) { db.TipsTable(); }) / 1000.0);
    std::printf("load-stages %.1f ms\n", microseconds(1, [&](int) { db.StageTable(); }) / 1000.0);
    std::printf("load-waves %.1f ms\n", microseconds(1, [&](int) { db.InitStage(310); }) / 1000.0);
    std::printf("change-language %.1f ms\n", microseconds(1, [&](int) { db.SetLanguage("zh"); }) / 1000.0);
    db.TMEnemyTable();
    reportFind("find-by-id", [&](int i) { return db.StageTable(1 + i % 310); });
    reportFind("find-by-two-numbers", [&](int i) { return db.TMEnemyTable(1 + i % 15, 40); });
    reportFind("find-by-text", [&](int) { return db.TMEnemyTable("1|40"); });
}
