// Who is where.
#include <box2d/b2_distance.h>
#include <box2d/box2d.h>

#include <algorithm>
#include <bit>
#include <limits>

#include "engine/physics/Physics.h"
#include "engine/physics/Simulation.h"
#include "engine/physics/shapes.h"

namespace {
// Visits the row of each set bit, lowest first; left & (left - 1) clears the bit just used. Bits
// 1010 visit row 1, then row 3.
template <class Visit>
void forEachRow(const ColliderRows& rows, LayerMask layers, const Visit& visit) {
    for (std::uint64_t left = layers.bits; left != 0; left &= left - 1)
        visit(rows.row(std::countr_zero(left)));
}

// Compares squares to save the root: reach 1 and radius 2 allow a squared distance up to 9. The
// spot of a collider that has gone lies so far off that it fails here with an ordinary radius,
// before its null pointer is used.
bool isNear(const ColliderRows::Spot& spot, Vec2 centre, float radius) {
    const float reach = spot.reach + radius;
    return (spot.centre - centre).squaredLength() <= reach * reach;
}

// How much of the way to `step` a point can go before it meets the shape; above 1 when it doesn't.
float shareUntil(const b2Fixture& fixture, Vec2 from, Vec2 step) {
    const b2Transform& where = fixture.GetBody()->GetTransform();
    b2CircleShape point;
    point.m_p = toBox(from);
    point.m_radius = 0.0f;
    b2Transform still;
    still.SetIdentity();
    // b2ShapeCast reports no hit when the shapes overlap from the start, so a ray that begins
    // inside is answered here.
    if (b2TestOverlap(fixture.GetShape(), 0, &point, 0, where, still)) return 0.0f;
    b2ShapeCastInput input;
    input.proxyA.Set(fixture.GetShape(), 0);
    input.proxyB.Set(&point, 0);
    input.transformA = where;
    input.transformB = still;
    // Only the point moves; the fixture stands still during the cast.
    input.translationB = toBox(step);
    b2ShapeCastOutput output;
    return b2ShapeCast(&output, &input) ? output.lambda : 2.0f;
}

// Distance to the stretch between both ends, not to the endless line. From (0, 0) with step (4,
// 0), the point (7, 4) has share 1.75, clamped to 1, so it is measured from (4, 0) and gives 5. A
// step of no length is treated as a point, which avoids dividing by zero.
float distanceToLine(Vec2 point, Vec2 from, Vec2 step) {
    const float length = step.squaredLength();
    const float share = length > 0.0f ? std::clamp((point - from).dot(step) / length, 0.0f, 1.0f) : 0.0f;
    return distance(point, from + step * share);
}
}  // namespace

void Physics::overlapCircle(Vec2 centre, float radius, LayerMask layers, Colliders& found) {
    overlap({{Vec2{}}, 1, radius}, Matrix::of(centre, 0.0f, {1.0f, 1.0f}), layers, found);
}

void Physics::overlapBox(Vec2 centre, Vec2 size, LayerMask layers, Colliders& found, float degrees) {
    overlap(Outline::box(size), Matrix::of(centre, degrees, {1.0f, 1.0f}), layers, found);
}

void Physics::overlapCapsule(Vec2 centre, Vec2 size, LayerMask layers, Colliders& found, float degrees) {
    overlap(Outline::capsule(size), Matrix::of(centre, degrees, {1.0f, 1.0f}), layers, found);
}

void Physics::overlap(const Outline& area, const Matrix& pose, LayerMask layers, Colliders& found) {
    // Colliders that came since the last step must be in the rows before they are searched.
    bodies->takeIn();
    found.clear();
    ShapeRoom room;
    const b2Shape& shape = room.fill(area, pose);
    const Bounds bounds = boundsOf(shape);
    // The pose already went into the shape in fill, so the test must not move it again.
    b2Transform still;
    still.SetIdentity();
    forEachRow(bodies->colliders(), layers, [&](const std::vector<ColliderRows::Spot>& row) {
        for (const ColliderRows::Spot& spot : row) {
            if (!isNear(spot, bounds.centre, bounds.reach)) continue;
            const b2Fixture* const fixture = spot.collider->fixture;
            // Between two circles isNear was already the exact test, so Box2D is asked only for
            // other forms.
            if ((spot.isRound && area.count == 1) ||
                b2TestOverlap(fixture->GetShape(), 0, &shape, 0, fixture->GetBody()->GetTransform(), still)) {
                found.push_back(spot.collider);
            }
        }
    });
    // One row is already in the order of the numbers; hits from several rows stand layer by layer
    // and need sorting.
    if (std::has_single_bit(layers.bits)) return;
    std::sort(found.begin(), found.end(),
              [](const Collider* one, const Collider* other) { return one->number < other->number; });
}

Collider* Physics::castRay(Vec2 from, Vec2 to, LayerMask layers) {
    bodies->takeIn();
    Collider* first = nullptr;
    // Nothing beyond the end of the ray counts, and the 2 that shareUntil gives for a miss is
    // never accepted.
    float share = 1.0f;
    const Vec2 step = to - from;
    forEachRow(bodies->colliders(), layers, [&](const std::vector<ColliderRows::Spot>& row) {
        for (const ColliderRows::Spot& spot : row) {
            // A cheap test against the circle around the collider spares most shape casts that
            // can't hit.
            if (distanceToLine(spot.centre, from, step) > spot.reach) continue;
            const float until = shareUntil(*spot.collider->fixture, from, step);
            // On a tie the earlier find stays. The second condition lets in a collider met exactly
            // at the end of the ray, where share is still 1.
            if (until < share || (until == share && !first)) {
                share = until;
                first = spot.collider;
            }
        }
    });
    return first;
}

// The radius is measured to the circle around a collider, but the nearest is chosen by its centre.
// With radius 5, a collider 6 away with reach 2 counts, yet loses to one whose centre is 4 away.
void* Physics::nearest(Vec2 position, float radius, LayerMask layers, void* (*match)(const Collider&)) {
    bodies->takeIn();
    void* found = nullptr;
    float least = std::numeric_limits<float>::max();
    forEachRow(bodies->colliders(), layers, [&](const std::vector<ColliderRows::Spot>& row) {
        for (const ColliderRows::Spot& spot : row) {
            const float away = (spot.centre - position).squaredLength();
            if (away >= least || !isNear(spot, position, radius)) continue;
            // Asked only of a collider that would win. A refusal leaves least as it was, so one
            // farther off can still be found.
            if (void* const wanted = match(*spot.collider)) {
                found = wanted;
                least = away;
            }
        }
    });
    return found;
}

float Collider::distanceTo(Vec2 place) const {
    // Without a fixture there is no shape to measure, and infinity loses every comparison for the
    // nearest.
    if (!fixture) return std::numeric_limits<float>::infinity();
    b2CircleShape point;
    point.m_p = toBox(place);
    point.m_radius = 0.0f;
    b2DistanceInput input;
    input.proxyA.Set(fixture->GetShape(), 0);
    input.proxyB.Set(&point, 0);
    input.transformA = fixture->GetBody()->GetTransform();
    input.transformB.SetIdentity();
    // Without the radii a circle would be measured from its middle and a capsule from its inner
    // line.
    input.useRadii = true;
    b2SimplexCache cache;
    // b2Distance reads the cache as a starting guess; a count of 0 says there is none.
    cache.count = 0;
    b2DistanceOutput output;
    b2Distance(&output, &cache, &input);
    return output.distance;
}
