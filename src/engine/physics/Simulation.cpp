/*
 * Runs a Box2D world next to the scene and carries changes both ways. A Body, or a collider
 * without one, gets a mount, whose index is kept in the b2Body. Colliders wait in a list until
 * takeIn() attaches them as fixtures and chains them to their mount. Before a step, settle()
 * closes holes and brings moves, sizes and layers of the objects into the world; step() then
 * simulates and writes the new places back. Removing a body only leaves a hole, so the indices
 * hold until the next settle().
 */
#include "engine/physics/Simulation.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/shapes.h"

namespace {
// Mirrored counts as left and right swapped, so that a figure that turns round doesn't stand on its head.
float turnOf(const Matrix& matrix) {
    // A figure with an x scale of -1 has right at (-1, 0) and a negative determinant: right
    // becomes (1, 0) and the turn 0 instead of 180 degrees. The mirroring stays in stretchOf().
    const Vec2 right = matrix.determinant() < 0.0f ? -matrix.right : matrix.right;
    return right.y == 0.0f && right.x >= 0.0f ? 0.0f : std::atan2(right.y, right.x);
}

// What the matrix does besides moving and turning.
Matrix stretchOf(const Matrix& matrix, float turn) {
    if (turn == 0.0f) return {matrix.right, matrix.up, {}};
    // Turning both axes back by the angle leaves scale and mirroring, which a b2Body can't hold
    // and which go into the shapes of the fixtures instead.
    const Matrix back = Matrix::of({}, -degrees(turn), {1.0f, 1.0f});
    return {back.turn(matrix.right), back.turn(matrix.up), {}};
}

// Turning leaves some noise in the last digits. That is no new size.
bool isNearly(const Matrix& one, const Matrix& other) {
    // Compared with squared lengths, so it allows a difference of 0.0001 in each axis and in the
    // origin.
    constexpr float noise = 1e-8f;
    return (one.right - other.right).squaredLength() < noise && (one.up - other.up).squaredLength() < noise &&
           (one.origin - other.origin).squaredLength() < noise;
}

b2BodyType typeOf(BodyKind kind) {
    if (kind == BodyKind::Static) return b2_staticBody;
    return kind == BodyKind::Kinematic ? b2_kinematicBody : b2_dynamicBody;
}

// Moved on the spot, a body meets others with the next step instead of the one after it.
void lookAgain(b2Body& body) { body.SetTransform(body.GetPosition(), body.GetAngle()); }

bool isSound(const Outline& outline, const Collider& collider) {
    if (outline.isSound()) return true;
    Log::errorOnce(collider.name() + ": its " + collider.type().name.text() + " has no sound size");
    return false;
}

template <class Visit>
void forEachCollider(Object& top, const Visit& visit) {
    for (Component* component : top.components()) {
        if (Collider* const collider = dynamic_cast<Collider*>(component)) visit(*collider);
    }
    for (Object* part : top.children()) forEachCollider(*part, visit);
}

// Enough for a crowd that pushes; more only costs time.
constexpr int velocityRounds = 4;
constexpr int positionRounds = 2;
}  // namespace

Simulation::Simulation(b2ContactFilter& filter, b2ContactListener& listener)
    : filter(filter), listener(listener) {
    makeWorld();
}

Simulation& Simulation::current() { return Physics::current().simulation(); }

void Simulation::makeWorld() {
    world = std::make_unique<b2World>(b2Vec2(0.0f, -9.81f));
    world->SetAllowSleeping(false);      // what sleeps misses a trigger that is set upon it
    world->SetContinuousPhysics(false);  // nothing here is fast enough to need it
    world->SetContactFilter(&filter);
    world->SetContactListener(&listener);
}

// ---- coming and going ----

Simulation::Mount& Simulation::mount(Object& object, Body* owner) {
    const Matrix& matrix = object.matrix();
    b2BodyDef wanted;
    wanted.position = toBox(matrix.origin);
    wanted.angle = turnOf(matrix);
    // mountOf() finds the mount by this index, so it must be the place that push_back() fills
    // next.
    wanted.userData.pointer = mounts.size();
    wanted.type = owner ? b2_dynamicBody : b2_staticBody;
    mounts.push_back({&object, owner, world->CreateBody(&wanted), nullptr, object.moveCount(), matrix.origin,
                      stretchOf(matrix, wanted.angle)});
    return mounts.back();
}

void Simulation::unmount(Mount& mount) {
    world->DestroyBody(mount.body);  // notes the exits: its colliders still need their numbers
    for (Collider* collider = mount.colliders; collider; collider = collider->next) forget(*collider);
    // The entry stays as a hole, since taking it out would shift the places that other bodies
    // point to. Its chain of colliders stays too: remove(Body&) walks it afterwards, so forget()
    // leaves next alone.
    mount.body = nullptr;
    hasHoles = true;
}

void Simulation::add(Body& body) {
    if (body.body) return;
    Mount& made = mount(body.object(), &body);
    body.body = made.body;
    refresh(body);
    body.body->SetLinearVelocity(toBox(body.keptVelocity));
    forEachCollider(body.object(), [this](Collider& collider) {
        if (!collider.isWorking()) return;
        remove(collider);  // it may have stood by itself until now
        add(collider);
    });
}

void Simulation::remove(Body& body) {
    if (!body.body) return;
    // add(Body&) hands it to the next b2Body, so the movement goes on after a remove and add, as
    // in beginAgain().
    body.keptVelocity = body.velocity();
    Mount& mount = mountOf(*body.body);
    body.body = nullptr;
    unmount(mount);
    for (Collider* collider = mount.colliders; collider; collider = collider->next) add(*collider);
}

bool Simulation::isSolid(const Mount& mount) {
    // A body with no colliders yet counts as solid and keeps its own kind; one with triggers alone
    // doesn't.
    bool isSolid = mount.owner && !mount.colliders;
    for (const Collider* collider = mount.colliders; collider; collider = collider->next) {
        isSolid = isSolid || !collider->isTrigger();
    }
    return isSolid;
}

// Box2D forgets the mass with nearly every change.
void Simulation::refresh(const Mount& mount) {
    b2Body& body = *mount.body;
    const Body* const owner = mount.owner;
    body.SetFixedRotation(!owner || !owner->turns);
    // In Box2D only dynamic bodies meet standing ones, but a trigger shall notice everybody.
    const BodyKind kind = owner ? owner->kind : BodyKind::Static;
    const b2BodyType type = isSolid(mount) ? typeOf(kind) : b2_dynamicBody;
    if (type != body.GetType()) body.SetType(type);
    body.SetGravityScale(kind == BodyKind::Dynamic ? owner->gravity : 0.0f);
    const float mass = owner ? owner->soundMass() : 1.0f;
    // The head of the chain, the collider attached last, sets the reach. The inertia is that of a
    // disc: mass 2 and reach 0.5 give 2 * 0.25 / 2 = 0.25. The centre of mass lies on the object's
    // origin, wherever the colliders sit.
    const float reach = mount.colliders ? mount.colliders->reach : 0.5f;
    const b2MassData weight{mass, b2Vec2_zero, mass * reach * reach / 2.0f};
    // Comes last, since SetFixedRotation() and SetType() work out the mass anew from the fixtures.
    body.SetMassData(&weight);
}

void Simulation::refresh(Body& body) { refresh(mountOf(*body.body)); }

void Simulation::add(Collider& collider) {
    if (std::exchange(collider.isWaiting, true)) return;
    waiting.emplace_back(&collider);
}

void Simulation::forget(Collider& collider) {
    rows.remove(collider);
    collider.fixture = nullptr;
    collider.carrier = nullptr;
    collider.number = 0;
}

void Simulation::remove(Collider& collider) {
    if (!collider.fixture) return;
    Mount& mount = mountOf(*collider.fixture->GetBody());
    // Without a Body the mount was made for this one collider, so the whole b2Body goes with it.
    if (!mount.owner) return unmount(mount);
    mount.body->DestroyFixture(collider.fixture);
    forget(collider);
    Collider** link = &mount.colliders;
    while (*link != &collider) link = &(*link)->next;
    *link = collider.next;
    refresh(mount);
}

void Simulation::attach(Collider& collider) {
    Body* const carrier = collider.object().findInParents<Body>();
    // A collider under a Body that has no b2Body stays out: add(Body&) puts it on the waiting list
    // again once there is one.
    if (collider.fixture || (carrier && !carrier->body)) return;
    const Outline outline = collider.outline();
    if (!isSound(outline, collider)) return;
    Mount& mount = carrier ? mountOf(*carrier->body) : this->mount(collider.object(), nullptr);
    follow(mount);  // first, so that Box2D never hears of the place where a pooled object had its last life
    collider.number = ++lastNumber;
    collider.carrier = carrier;
    collider.layer = collider.object().layer();
    collider.pose = poseOn(mount, collider);
    ShapeRoom room;
    b2FixtureDef wanted;
    wanted.shape = &room.fill(outline, collider.pose);
    wanted.isSensor = collider.isTrigger();
    wanted.friction = 0.0f;  // a crowd flows around what stands in its way
    wanted.userData.pointer = reinterpret_cast<std::uintptr_t>(&collider);
    collider.next = std::exchange(mount.colliders, &collider);
    collider.fixture = mount.body->CreateFixture(&wanted);
    // Needs the fixture, and comes before refresh(), which reads the reach, and track(), which
    // reads the centre.
    measure(collider);
    refresh(mount);
    rows.add(collider);
    track(mount);
}

// ---- before a step: what the game has moved, scaled and switched ----

void Simulation::settle() {
    if (std::exchange(hasHoles, false)) {
        std::erase_if(mounts, [](const Mount& mount) { return !mount.body; });
        // Closing a hole moves the later mounts up: with a hole at 1, number 2 becomes number 1,
        // and its body must say so before mountOf() is used again.
        for (std::size_t i = 0; i < mounts.size(); ++i) mounts[i].body->GetUserData().pointer = i;
    }
    takeIn();
    for (Mount& mount : mounts) follow(mount);
    rows.tidy();
    settled = mounts.size();
}

// Newcomers are often moved after they have been switched on: they are looked at again with each question.
void Simulation::takeIn() {
    for (const Ref<Collider>& newcomer : waiting) {
        if (!newcomer) continue;
        newcomer->isWaiting = false;
        if (newcomer->isWorking()) attach(*newcomer);
    }
    waiting.clear();
    // Looks only at mounts added since the last settle(): with 5 settled and 7 in all, numbers 5
    // and 6. There may be holes among them here.
    for (std::size_t i = settled; i < mounts.size(); ++i) {
        if (mounts[i].body) follow(mounts[i]);
    }
}

void Simulation::follow(Mount& mount) {
    const unsigned moves = mount.object->moveCount();
    if (moves != mount.moves) {
        mount.moves = moves;
        moveTo(mount, mount.object->matrix());
    }
    for (Collider* collider = mount.colliders; collider; collider = collider->next) {
        const Object& object = collider->object();
        if (object.layer() != collider->layer) changeLayer(*collider);
        // The move count speaks for the mount's own object, so a collider further down is checked
        // by its pose. One on the object itself changes only with the stretch, which moveTo()
        // handles.
        if (&object != mount.object && !isNearly(collider->pose, poseOn(mount, *collider)))
            reshape(*collider);
    }
}

void Simulation::moveTo(Mount& mount, const Matrix& matrix) {
    const float turn = turnOf(matrix);
    const Matrix stretch = stretchOf(matrix, turn);
    // Noted here so that writeBack() takes only the step's own movement for a change.
    mount.place = matrix.origin;
    mount.body->SetTransform(toBox(matrix.origin), turn);
    if (!isNearly(stretch, mount.stretch)) {
        mount.stretch = stretch;
        for (Collider* collider = mount.colliders; collider; collider = collider->next) reshape(*collider);
    }
    track(mount);
}

void Simulation::changeLayer(Collider& collider) {
    rows.remove(collider);
    collider.layer = collider.object().layer();
    rows.add(collider);
    rows.move(collider, fromBox(collider.fixture->GetBody()->GetWorldPoint(toBox(collider.centre))));
    collider.fixture->Refilter();
    lookAgain(*collider.fixture->GetBody());
}

void Simulation::filterAgain() {
    for (const Mount& mount : mounts) {
        if (!mount.body) continue;
        for (Collider* part = mount.colliders; part; part = part->next) part->fixture->Refilter();
        lookAgain(*mount.body);
    }
}

void Simulation::track(const Mount& mount) {
    const b2Transform& where = mount.body->GetTransform();
    for (const Collider* collider = mount.colliders; collider; collider = collider->next) {
        // The centre is kept relative to the body: with the body at (3, 0) and turned by 90
        // degrees, a centre of (1, 0) lands on (3, 1).
        rows.move(*collider, fromBox(b2Mul(where, toBox(collider->centre))));
    }
}

Matrix Simulation::poseOn(const Mount& mount, const Collider& collider) {
    Matrix pose;
    for (const Object* part = &collider.object(); part && part != mount.object; part = part->parent()) {
        // Goes from the collider upwards and multiplies each parent from the left: hand, then arm
        // * hand. The mount's object is left out, since the body already has its place and turn;
        // only its stretch is added at the end.
        pose = part->localMatrix() * pose;
    }
    return mount.stretch * pose;
}

void Simulation::reshape(Collider& collider) {
    const Outline outline = collider.outline();
    if (!isSound(outline, collider)) return;
    b2Body& body = *collider.fixture->GetBody();
    const Mount& mount = mountOf(body);
    collider.pose = poseOn(mount, collider);
    // Overwrites the fixture's shape in place, which Box2D doesn't notice; lookAgain() then makes
    // it work out the fixture's bounds anew.
    fillShape(*collider.fixture->GetShape(), outline, collider.pose);
    measure(collider);
    lookAgain(body);
    track(mount);
}

void Simulation::measure(Collider& collider) {
    const Bounds bounds = boundsOf(*collider.fixture->GetShape());
    collider.centre = bounds.centre;
    collider.reach = bounds.reach;
    collider.isRound = collider.fixture->GetType() == b2Shape::e_circle;
}

// ---- after a step: where the simulation has moved them ----

void Simulation::step(float seconds) {
    // Nothing may be unmounted between settle() and the end of the loop below: writeBack() reads
    // the body of each mount without a check.
    world->Step(seconds, velocityRounds, positionRounds);
    for (Mount& mount : mounts) writeBack(mount);  // what hangs on others comes later, since it came later
}

void Simulation::writeBack(Mount& mount) {
    const Vec2 place = fromBox(mount.body->GetPosition());
    const bool hasTurned = mount.owner && mount.owner->turns && mount.body->GetAngularVelocity() != 0.0f;
    if (place == mount.place && !hasTurned) return;
    mount.place = place;
    mount.object->setPosition(place);
    if (hasTurned) {
        // The step's share of the turn, added to the object's own rotation: 0.5 radians on the
        // body against 0.3 on the object add about 11.5 degrees. Under a mirrored parent turning
        // runs the other way, so they are taken away.
        const float turn = degrees(mount.body->GetAngle() - turnOf(mount.object->matrix()));
        const Object* const parent = mount.object->parent();
        const bool isMirrored = parent && parent->matrix().determinant() < 0.0f;
        mount.object->setRotation(mount.object->rotation() + (isMirrored ? -turn : turn));
    }
    // Read after our own changes, or follow() would take them for the game's and move the body
    // again.
    mount.moves = mount.object->moveCount();
    track(mount);
}

// ---- a new world ----

void Simulation::beginAgain() {
    std::vector<Body*> bodies;
    for (std::size_t i = 0; i < mounts.size(); ++i) {
        if (!mounts[i].body) continue;
        Body* const owner = mounts[i].owner;
        if (owner) bodies.push_back(owner);
        Collider* const lonely = owner ? nullptr : mounts[i].colliders;
        // Taken out one by one, because a b2World that is destroyed as a whole tells its listener
        // of no exits.
        owner ? remove(*owner) : unmount(mounts[i]);
        if (lonely) add(*lonely);
    }
    mounts.clear();
    hasHoles = false;
    settled = 0;
    makeWorld();
    for (Body* body : bodies) add(*body);
}
