#pragma once
#include <vector>

#include "engine/base/Vec2.h"
#include "engine/object/Layers.h"

class enemyCtrl;

// Living monsters that a search has found, in the order in which they came into play. Its list is lent, so
// that nothing is allocated, and ends with its scope: whoever is struck meanwhile may search, too.
//     for (enemyCtrl* one : Enemies::ArroundCreatures(place, 3.0f, layers::targets(inTeam1))) hit(*one);
class Enemies {
public:
    Enemies(Enemies&&) noexcept = default;
    Enemies& operator=(Enemies&&) = delete;
    ~Enemies();

    // ---- searches: whoever is touched by it ----
    static Enemies ArroundCreatures(Vec2 place, float radius, LayerMask layers,
                                    const enemyCtrl* except = nullptr);
    static Enemies inBox(Vec2 centre, Vec2 size, LayerMask layers);
    static Enemies inCapsule(Vec2 place, Vec2 size, LayerMask layers, float degrees = 0.0f);
    // All in the first of the circles with the radiuses 1, 3, 5 ... up to `reach` that holds anybody.
    static Enemies nearest(Vec2 place, float reach, LayerMask layers, const enemyCtrl* except = nullptr);
    Enemies inView() &&;            // only those that stand in it
    Enemies without(int insId) &&;  // but for this one

    // ---- the answer ----
    bool isEmpty() const { return found.empty(); }
    int count() const { return static_cast<int>(found.size()); }
    enemyCtrl& operator[](int place) const { return *found[static_cast<std::size_t>(place)]; }
    auto begin() const { return found.begin(); }
    auto end() const { return found.end(); }
    enemyCtrl* first() const { return isEmpty() ? nullptr : found.front(); }
    enemyCtrl* any() const;  // by chance
    // For the shots of a volley: one after the other, then any of them.
    enemyCtrl* inTurn(int shot) const { return shot < count() ? &(*this)[shot] : any(); }
    enemyCtrl* takeAny();  // the same one never again

private:
    Enemies();

    std::vector<enemyCtrl*> found;
};
