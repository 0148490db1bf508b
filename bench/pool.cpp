// What it costs to send a monster of the game back to its pool and to have it again.
#include <chrono>
#include <cstdio>
#include <filesystem>

#include "allocations.h"
#include "engine/object/World.h"
#include "engine/storage/Files.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"

namespace {
constexpr int monsterCount = 300;
constexpr int rounds = 200;

// Sends all monsters back before it asks for the first new one, so the pool gets the whole crowd
// at once. The old pointers are overwritten by index, which needs a vector of at least
// monsterCount.
void replaceAll(std::vector<Object*>& monsters, const Template* original) {
    for (Object* monster : monsters) PoolMng::Instance().Despawn(*monster);
    for (int i = 0; i < monsterCount; ++i) {
        monsters[i] = PoolMng::Instance().Spawn(original, direction(static_cast<float>(i)) * 8.0f);
    }
}
}  // namespace

int main() {
    // Found from the place of the program itself, so it may be started from any folder.
    Files::setPackageFolder(
        (std::filesystem::canonical("/proc/self/exe").parent_path() / "../package").string());
    World world;
    const Template* const original = AssetMng::LoadMonsterAsset("grumbler");
    std::vector<Object*> monsters;
    for (int i = 0; i < monsterCount; ++i) monsters.push_back(PoolMng::Instance().Spawn(original));

    std::chrono::duration<double, std::micro> passed{};
    long warmAllocations = 0;
    // Rounds -200 to -1 do the same work but are not counted, so the costs of the first rounds
    // stay out of the figures.
    for (int round = -rounds; round < rounds; ++round) {
        const long before = allocations;
        const auto start = std::chrono::steady_clock::now();
        replaceAll(monsters, original);
        if (round >= 0) passed += std::chrono::steady_clock::now() - start;
        if (round >= 0) warmAllocations += allocations - before;
        // The world takes its step after both readings, so its time and its allocations are left
        // out.
        world.advance(World::stepSeconds);
    }
    // 300 monsters in 200 rounds are 60000 exchanges: 120000 us in all would print as 2.00 us for
    // one despawn and one spawn together.
    constexpr double times = monsterCount * rounds;
    std::printf("despawn_and_spawn %.2f us\n", passed.count() / times);
    std::printf("allocations %.3f allocations\n", static_cast<double>(warmAllocations) / times);
}
