// What it costs to tell an event to a hundred listeners.
#include <chrono>
#include <cstdio>

#include "allocations.h"
#include "engine/object/World.h"

int main() {
    constexpr int listenerCount = 100, rounds = 10000;
    constexpr Event<int> rang{"Rang"};
    World world;
    Component& owner = Object::create("listener").add<Component>();
    long heard = 0;
    // All of them hang on one component and add to the same sum, which main checks at the end.
    for (int i = 0; i < listenerCount; ++i) owner.listen(rang, [&heard](int number) { heard += number; });

    // Count and clock begin after the listening, so that its cost stays out.
    const long before = allocations;
    const auto start = std::chrono::steady_clock::now();
    for (int round = 0; round < rounds; ++round) fire(rang, 1);
    const std::chrono::duration<double, std::micro> passed = std::chrono::steady_clock::now() - start;
    std::printf("fire_to_100 %.2f us\n", passed.count() / rounds);
    std::printf("allocations %ld allocations\n", allocations - before);
    // 100 listeners times 10,000 rounds of 1 make 1,000,000; a call left out fails the run.
    return heard == listenerCount * rounds ? 0 : 1;
}
