#pragma once
#include <memory>
#include <span>
#include <utility>
#include <vector>

#include "engine/object/ComponentType.h"
#include "engine/object/Layers.h"
#include "engine/object/World.h"
#include "engine/physics/Collider.h"
#include "engine/physics/ColliderRows.h"

class b2Body;
class b2World;
class Body;
class ContactQueue;
class LayerPairs;

// Moves all bodies after the hooks of a step, then tells the components who met whom: first who has parted,
// then who still touches, then who has met, each in the order in which the colliders came into play.
class Physics final : public WorldPart {
public:
    Physics();
    ~Physics() override;
    static Physics& current() { return World::current().part<Physics>(); }

    // While play is stopped nothing moves and nobody meets. What a body's own switch says stays as it is.
    bool isPlaying() const { return playing; }
    void setPlaying(bool isOn) { playing = isOn; }

    // Only these layers meet from now on. Before the first call all do.
    void setMeetings(std::span<const std::pair<Name, Name>> pairs);
    void setMeeting(Name layer, Name otherLayer, bool doMeet);

    // ---- who is where ----
    // As of the last step, but what has come since counts, too. Answers stand in the order in which they came
    // into play; they replace what the list held, so keep one list for many questions.
    using Colliders = std::vector<Collider*>;
    void overlapCircle(Vec2 centre, float radius, LayerMask layers, Colliders& found);
    void overlapBox(Vec2 centre, Vec2 size, LayerMask layers, Colliders& found, float degrees = 0.0f);
    void overlapCapsule(Vec2 centre, Vec2 size, LayerMask layers, Colliders& found, float degrees = 0.0f);
    Collider* castRay(Vec2 from, Vec2 to, LayerMask layers);  // the first in its way
    // What `match` makes of the nearest collider that it accepts. See findNearest below.
    void* nearest(Vec2 position, float radius, LayerMask layers, void* (*match)(const Collider&));

private:
    friend class Body;
    friend class Collider;

    // A body of the simulation and what it moves: a Body's object, or the one of a collider that stands by
    // itself.
    struct Mount {
        Object* object;
        Body* owner;
        b2Body* body;
        Collider* colliders;
        unsigned moves;  // the object's, when both stood at the same place
        Vec2 place;
        Matrix stretch;  // what the object's matrix does besides turning and moving
    };

    void onStep(float seconds) override;
    void onSceneEnd() override;
    void beforeRelease() override;

    // ---- for bodies and colliders ----
    void add(Body& body);
    void remove(Body& body);
    void refresh(Body& body);
    void welcome(Collider& collider);  // it takes part from the next step on
    void remove(Collider& collider);
    void reshape(Collider& collider);

    void beginWorld();
    void filterAgain();
    static void filterAgain(Collider& collider);
    Mount& mountOf(b2Body& body);
    Mount& mount(Object& object, Body* owner);
    void unmount(Mount& mount);
    static bool isSolid(const Mount& mount);
    static void refresh(const Mount& mount);
    void forget(Collider& collider);
    static void measure(Collider& collider);
    static Matrix poseOn(const Mount& mount, const Collider& collider);
    void overlap(const Outline& area, const Matrix& pose, LayerMask layers, Colliders& found);
    void settle();
    void takeIn();
    void attach(Collider& collider);
    void follow(Mount& mount);
    void changeLayer(Collider& collider);
    void moveTo(Mount& mount, const Matrix& matrix);
    void track(const Mount& mount);
    void writeBack(Mount& mount);

    bool playing = true;
    unsigned lastNumber = 0;
    std::unique_ptr<LayerPairs> pairs;
    std::unique_ptr<ContactQueue> contacts;
    std::unique_ptr<b2World> world;
    std::vector<Mount> mounts;  // in the order in which they came; holes are closed before the next step
    bool hasHoles = false;
    std::size_t settled = 0;  // how many of them stood there at the last step
    ColliderRows rows;
    std::vector<Ref<Collider>> waiting;
};

// The nearest object with such a component whose collider lies at least partly within the radius.
template <class T>
T* findNearest(Vec2 position, float radius, LayerMask layers = LayerMask::all()) {
    const auto match = [](const Collider& collider) -> void* { return collider.findOwner<T>(); };
    return static_cast<T*>(Physics::current().nearest(position, radius, layers, match));
}
