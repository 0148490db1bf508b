#pragma once
#include <cstdint>
#include <initializer_list>

#include "engine/base/Name.h"

// Objects belong to numbered layers with names; who meets whom is told to the physics by layer.
namespace Layers {
inline constexpr int standard = 0;
inline constexpr int ui = 5;
inline constexpr int most = 64;

// A new name takes the next free number.
int number(Name name);
Name name(int number);
}  // namespace Layers

// Some layers together, to ask for what is on them: "enemys", or {"enemys", "enemyStatic"}.
struct LayerMask {
    LayerMask() = default;
    LayerMask(Name layer) : bits(std::uint64_t{1} << Layers::number(layer)) {}
    LayerMask(const char* layer) : LayerMask(Name(layer)) {}
    LayerMask(std::initializer_list<Name> layers) {
        for (const Name layer : layers) bits |= LayerMask(layer).bits;
    }
    static LayerMask all();

    std::uint64_t bits = 0;
};
