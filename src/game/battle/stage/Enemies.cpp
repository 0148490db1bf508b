/*
 * Turns overlap queries of the physics world into lists of living monsters. A search leaves its
 * colliders in the shared `touched`, choose() throws out those without a living owner and notes
 * the owners of the rest, and nearest() then thins that list by distance. The list itself is
 * borrowed from `lists` and handed back by the destructor, so a search made while another result
 * is being walked overwrites the scratch data but not that result.
 */
#include "game/battle/stage/Enemies.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/physics/Physics.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"

namespace {
std::vector<std::vector<enemyCtrl*>> lists;  // that nobody needs now

// Of the running search only; kept so that none of them is made anew.
Physics::Colliders touched;
std::vector<float> distances;

// Who they belong to. What is left in `touched` stands in the same order.
void choose(std::vector<enemyCtrl*>& found, const enemyCtrl* except = nullptr) {
    std::erase_if(touched, [&](const Collider* collider) {
        enemyCtrl* const enemy = collider->findOwner<enemyCtrl>();
        const bool isMeant = enemy && enemy != except && enemy->curHp > 0.0f;
        if (isMeant) found.push_back(enemy);
        return !isMeant;
    });
}
}  // namespace

Enemies::Enemies() {
    if (lists.empty()) return;
    found = std::move(lists.back());
    lists.pop_back();
}

Enemies::~Enemies() {
    // A list that was moved on, as inView() does, or that never grew has no memory worth keeping.
    if (found.capacity() == 0) return;
    found.clear();
    lists.push_back(std::move(found));
}

Enemies Enemies::ArroundCreatures(Vec2 place, float radius, LayerMask layers, const enemyCtrl* except) {
    Enemies all;
    Physics::current().overlapCircle(place, radius, layers, touched);
    choose(all.found, except);
    return all;
}

Enemies Enemies::inBox(Vec2 centre, Vec2 size, LayerMask layers) {
    Enemies all;
    Physics::current().overlapBox(centre, size, layers, touched);
    choose(all.found);
    return all;
}

Enemies Enemies::inCapsule(Vec2 place, Vec2 size, LayerMask layers, float degrees) {
    Enemies all;
    Physics::current().overlapCapsule(place, size, layers, touched, degrees);
    choose(all.found);
    return all;
}

// One question for the largest circle; who stands in which is told by the distance.
Enemies Enemies::nearest(Vec2 place, float reach, LayerMask layers, const enemyCtrl* except) {
    if (reach < 1.0f) return {};
    // Rounds down to the largest odd radius within reach: 6.5 gives 5, and 7 gives 7.
    Enemies ring = ArroundCreatures(place, 2.0f * std::floor(0.5f * (reach - 1.0f)) + 1.0f, layers, except);
    if (ring.isEmpty()) return ring;
    distances.clear();
    for (const Collider* collider : touched) distances.push_back(collider->distanceTo(place));
    const float least = *std::min_element(distances.begin(), distances.end());
    // Rounds the least distance up to the same steps: 3.4 gives 5, and anything up to 1 gives 1.
    const float radius = 2.0f * std::ceil(0.5f * std::max(least - 1.0f, 0.0f)) + 1.0f;
    // Works because `found` and `touched` still match entry for entry; `next` moves along
    // `distances` with each monster tested.
    std::size_t next = 0;
    std::erase_if(ring.found, [&](const enemyCtrl*) { return distances[next++] > radius; });
    return ring;
}

Enemies Enemies::inView() && {
    std::erase_if(
        found, [](const enemyCtrl* enemy) { return !BaseGameCtrl::viewRect().contains(enemy->position()); });
    return std::move(*this);
}

Enemies Enemies::without(int insId) && {
    std::erase_if(found, [insId](const enemyCtrl* enemy) { return enemy->InsId == insId; });
    return std::move(*this);
}

enemyCtrl* Enemies::any() const {
    return isEmpty() ? nullptr : found[static_cast<std::size_t>(BaseGameCtrl::chance().below(count()))];
}

enemyCtrl* Enemies::takeAny() {
    if (isEmpty()) return nullptr;
    // Swapping with the last one makes the removal cheap, but the others lose their order.
    std::swap(found[static_cast<std::size_t>(BaseGameCtrl::chance().below(count()))], found.back());
    enemyCtrl* const taken = found.back();
    found.pop_back();
    return taken;
}
