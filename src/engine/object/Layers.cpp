/*
 * A layer's number is its index in one table of 64 names, where an empty name marks a free number.
 * Names are added but not removed, so a number keeps its meaning.
 */
#include "engine/object/Layers.h"

#include <algorithm>
#include <array>

#include "engine/base/Log.h"

namespace {
std::array<Name, Layers::most>& names() {
    static std::array<Name, Layers::most> all{"default", {}, {}, {}, {}, "UI"};
    return all;
}
}  // namespace

int Layers::number(Name name) {
    const auto found = std::find(names().begin(), names().end(), name);
    // An empty name would match a free entry, hence the second check.
    if (found != names().end() && !name.empty()) return static_cast<int>(found - names().begin());
    // New names get 1 to 4, then 6, since "UI" holds 5. With none free, the caller gets the
    // default layer.
    const auto free = std::find(names().begin(), names().end(), Name());
    if (name.empty() || free == names().end()) {
        Log::errorOnce("no layer left for '" + name.text() + "'");
        return standard;
    }
    *free = name;
    return static_cast<int>(free - names().begin());
}

Name Layers::name(int number) { return number >= 0 && number < most ? names()[number] : Name(); }

LayerMask LayerMask::all() {
    LayerMask mask;
    mask.bits = ~std::uint64_t{0};
    return mask;
}
