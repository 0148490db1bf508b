// What it costs to tell the server of changes, which happens several times a second, and to read a setting.
#include <benchmark/benchmark.h>

#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <new>

#include "game/player/SettingMng.h"

namespace {
long allocations = 0;

template <class Work>
void report(const char* name, int times, double unitsInSecond, const char* unit, Work work) {
    using Clock = std::chrono::steady_clock;
    work(0);
    const long before = allocations;
    const auto start = Clock::now();
    for (int i = 1; i <= times; ++i) work(i);
    const double seconds = std::chrono::duration<double>(Clock::now() - start).count();
    std::printf("%s %.4f %s\n", name, seconds * unitsInSecond / times, unit);
    std::printf("%s-allocations %ld\n", name, allocations - before);
}

void fill(ExcelDB& db) {
    for (int id = 1; id <= 5000; ++id) db.SaveSettingTable().Insert({id * 4, id});
    for (int id = 1; id <= 2000; ++id) {
        db.SaveItemTable().Insert({id, 5});
        db.SaveArtiTable().Insert({id, 105, 3, 6, 4, "101|2|3.5,104|1|12,107|3|0.25", 1700000000, 2, 0});
    }
}
}  // namespace

void* operator new(std::size_t size) {
    ++allocations;
    if (void* const memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

int main() {
    ExcelDB& db = ExcelDB::Instance();
    fill(db);
    db.GetAllDbChangeData("");
    report("change-set", 2000, 1e3, "ms", [&db](int i) {
        db.SaveItemTable(3)->Count = i;
        db.SaveArtiTable(1500)->SLevel = i;
        SettingMng::Set(400, i);
        benchmark::DoNotOptimize(db.GetAllDbChangeData("").size());
    });
    report("no-change", 2000, 1e3, "ms",
           [&db](int) { benchmark::DoNotOptimize(db.GetAllDbChangeData("").size()); });
    const std::vector<int> bare(20000, 1);
    report("bare-array", 10'000'000, 1e9, "ns",
           [&bare](int i) { benchmark::DoNotOptimize(bare[static_cast<std::size_t>(i % 400)]); });
    report("get-setting", 10'000'000, 1e9, "ns",
           [](int i) { benchmark::DoNotOptimize(SettingMng::Get(i % 400)); });
}
