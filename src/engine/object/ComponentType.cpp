/*
 * Component types register themselves by name through add() and are looked up through find(), in
 * one table that is built on first use.
 */
#include "engine/object/ComponentType.h"

#include <unordered_map>

namespace {
// Registrations run as static initializers in no fixed order across sources, so whichever comes
// first builds the map.
std::unordered_map<Name, const ComponentType*>& known() {
    static std::unordered_map<Name, const ComponentType*> types;
    return types;
}
}  // namespace

const ComponentType* ComponentType::find(Name name) {
    const auto found = known().find(name);
    return found == known().end() ? nullptr : found->second;
}

// Keeps the address, so the type must outlive the table. False if the name is taken; the first one
// stays.
bool ComponentType::add(const ComponentType& type) { return known().emplace(type.name, &type).second; }
