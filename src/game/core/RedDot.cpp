/*
 * Keeps one rule for each id and asks it on demand.
 */
#include "game/core/RedDot.h"

#include <functional>
#include <unordered_map>

namespace {
std::unordered_map<int, std::function<bool(int key)>>& rules() {
    // Made at the first call, so that rules can be added from static initialisers in whatever
    // order these run.
    static std::unordered_map<int, std::function<bool(int key)>> all;
    return all;
}
}  // namespace

bool RedDot::add(int id, bool (*rule)()) {
    // A second rule for the same id is dropped, and the result is then false.
    return rules().emplace(id, [rule](int) { return rule(); }).second;
}

bool RedDot::add(int id, bool (*rule)(int key)) { return rules().emplace(id, rule).second; }

bool RedDot::isOn(int id, int key) {
    const auto found = rules().find(id);
    return found != rules().end() && found->second(key);
}
