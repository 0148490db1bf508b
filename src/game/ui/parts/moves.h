#pragma once
#include <string>
#include <string_view>
#include <vector>

class Object;

// What moves when something has been done on a panel: a line each.
namespace moves {

// Gives the player what a cell or a chest holds. The cell pops, and copies fly to where such things are
// counted; if one of them has no counter, a panel shows them all.
struct Gain {
    Object* cell;
    std::string rewards;  // see player/rewards.h
    int source;           // one of names/sources.h
};
void claim(const std::vector<Gain>& gains);
inline void claim(Object& cell, std::string_view rewards, int source) {
    claim({{&cell, std::string(rewards), source}});
}

// The next level: the thing is squashed for a moment, and flashes.
void upgraded(Object& thing);

// The same for somebody who grows: without the flash.
void squash(Object& figure);

// A copy of the thing's picture flies to its place, and whoever wears it hops.
void putOn(const Object& thing, const Object& place, Object* wearer = nullptr);

}  // namespace moves
