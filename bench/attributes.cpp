// What a hit pays for its attributes, in a battle and outside, beside a bare array; and what a change of
// growth costs.
#include <benchmark/benchmark.h>

#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <new>

#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "engine/template/Scenes.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/towers/TowerMng.h"
#include "game/core/App.h"
#include "game/core/names/attributes.h"
#include "game/player/SettingMng.h"

namespace {
long allocations = 0;

template <class Read>
void report(const char* place, const char* name, int times, Read read) {
    using Clock = std::chrono::steady_clock;
    benchmark::DoNotOptimize(read(0));
    const long before = allocations;
    const auto start = Clock::now();
    for (int i = 0; i < times; ++i) benchmark::DoNotOptimize(read(i));
    const double nanoseconds = std::chrono::duration<double, std::nano>(Clock::now() - start).count();
    std::printf("%s-%s %.1f ns\n", place, name, nanoseconds / times);
    std::printf("%s-%s-allocations %ld\n", place, name, allocations - before);
}

void reportReads(const char* place) {
    constexpr int times = 10'000'000;
    PlayerAttr& hero = PlayerAttr::Instance();
    DragonAttr& dragon = DragonAttr::Instance();
    const TowerAttr& tower = TowerMng::GetTowerAttr(1);
    report(place, "hero-any", times, [&](int i) { return hero.Attr(20 + i % 40); });
    report(place, "hero-attack", times, [&](int) { return hero.Attr(attributes::attack); });
    report(place, "tower-any", times, [&](int i) { return tower.Attr(20 + i % 40); });
    report(place, "tower-attack", times, [&](int) { return tower.Attr(attributes::attack); });
    report(place, "tower-found", times,
           [](int) { return TowerMng::GetTowerAttr(1).Attr(attributes::attack); });
    report(place, "dragon-attack", times, [&](int) { return dragon.Attr(attributes::attack); });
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
    Settings::load("quillmarch.toml");
    App::useFolders((std::filesystem::temp_directory_path() / "quillmarch-bench").string());
    Files::setPackageFolder(
        (std::filesystem::canonical("/proc/self/exe").parent_path() / "../package").string());
    if (!ExcelDB::Instance().LoadExcelDB(*Files::packagePath("excel.ldb"))) return 1;
    World world;
    SettingMng::Set(settings::highestStage, 300);
    for (int stage = 1; stage <= 300; ++stage) {
        for (int difficulty = 0; difficulty < 3; ++difficulty)
            SettingMng::SetStageState(stage, difficulty, 2);
    }
    PlayerAttr::Init();

    const std::vector<float> bare(200, 1.0f);
    report("bare", "array", 10'000'000,
           [&bare](int i) { return bare[static_cast<std::size_t>(20 + i % 40)]; });
    reportReads("city");
    report("city", "change-of-growth", 200, [](int) {
        PlayerAttr::Instance().RefreshAttr();
        return PlayerAttr::Power;
    });
    Scenes::load("GameScene");
    while (!GameCtrl::Instance) world.run(World::stepSeconds);
    reportReads("battle");
}
