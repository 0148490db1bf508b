#pragma once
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
