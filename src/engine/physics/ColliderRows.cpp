/*
 * Keeps the colliders of each layer in one row, where a collider's place is its index. Removal
 * only blanks a spot, so the other indices hold until tidy closes the gaps, sorts by number and
 * writes the places anew.
 */
#include "engine/physics/ColliderRows.h"

#include <algorithm>

#include "engine/physics/Collider.h"

void ColliderRows::add(Collider& collider) {
    std::vector<Spot>& row = rows[collider.layer];
    // Whoever comes from another layer stands behind younger ones until the row is tidied.
    if (!row.empty() && row.back().collider && row.back().collider->number > collider.number) {
        isUntidy[collider.layer] = true;
    }
    collider.place = static_cast<int>(row.size());
    // The centre is a placeholder until move sets it.
    row.push_back({{}, collider.reach, collider.isRound, &collider});
}

void ColliderRows::remove(Collider& collider) {
    Spot& spot = rows[collider.layer][collider.place];
    // The square of this distance, about 2e36, still fits a float.
    spot.centre = {1e18f, 1e18f};  // out of everybody's reach
    spot.collider = nullptr;
    isUntidy[collider.layer] = true;
}

void ColliderRows::move(const Collider& collider, Vec2 centre) {
    Spot& spot = rows[collider.layer][collider.place];
    spot.centre = centre;
    spot.reach = collider.reach;
}

void ColliderRows::tidy() {
    for (int layer = 0; layer < Layers::most; ++layer) {
        if (!isUntidy[layer]) continue;
        isUntidy[layer] = false;
        std::vector<Spot>& row = rows[layer];
        // The holes must go first, since isOlder reads the number through the collider pointer.
        std::erase_if(row, [](const Spot& spot) { return !spot.collider; });
        const auto isOlder = [](const Spot& one, const Spot& other) {
            return one.collider->number < other.collider->number;
        };
        if (!std::is_sorted(row.begin(), row.end(), isOlder)) std::sort(row.begin(), row.end(), isOlder);
        // Closing holes or sorting shifts spots, and remove and move find theirs by place alone.
        for (std::size_t i = 0; i < row.size(); ++i) row[i].collider->place = static_cast<int>(i);
    }
}
