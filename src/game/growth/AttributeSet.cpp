/*
 * Writes and combines attribute values; every change goes through set, which keeps the value and
 * its presence mark together.
 */
#include "game/growth/AttributeSet.h"

#include "engine/base/Log.h"
#include "game/core/names/attributes/hero.h"

void AttributeSet::set(int id, float value) {
    if (!isId(id)) return Log::errorOnce("There is no attribute " + std::to_string(id));
    values[id] = value;
    isThere.set(static_cast<std::size_t>(id));
}

void AttributeSet::join(int id, float value) {
    // The first factor is taken as it is, since multiplying the 0 of a missing one would wipe it
    // out. After that 0.8 and 0.5 make 0.4.
    const bool isFactor = id == attributes::slowNeighbours && contains(id);
    set(id, isFactor ? (*this)[id] * value : (*this)[id] + value);
}

void AttributeSet::merge(const AttributeSet& others) {
    others.forEach([this](int id, float value) { join(id, value); });
}
