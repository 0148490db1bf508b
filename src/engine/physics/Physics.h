#pragma once
#include <memory>
#include <span>
#include <utility>
#include <vector>

#include "engine/object/Layers.h"
#include "engine/object/World.h"
#include "engine/physics/Collider.h"

class ContactQueue;
class LayerPairs;
class Simulation;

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

    Simulation& simulation() { return *bodies; }  // for bodies and colliders

private:
    void onStep(float seconds) override;
    void beforeRelease() override;
    void onSceneEnd() override;
    void overlap(const Outline& area, const Matrix& pose, LayerMask layers, Colliders& found);

    bool playing = true;
    std::unique_ptr<LayerPairs> pairs;
    std::unique_ptr<ContactQueue> contacts;
    std::unique_ptr<Simulation> bodies;
};

// The nearest object with such a component whose collider lies at least partly within the radius.
template <class T>
T* findNearest(Vec2 position, float radius, LayerMask layers = LayerMask::all()) {
    const auto match = [](const Collider& collider) -> void* { return collider.findOwner<T>(); };
    return static_cast<T*>(Physics::current().nearest(position, radius, layers, match));
}
