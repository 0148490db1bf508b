#pragma once
#include <box2d/box2d.h>

#include <memory>
#include <vector>

#include "engine/object/Object.h"
#include "engine/physics/ColliderRows.h"
#include "engine/physics/Outline.h"

class Body;
class Collider;

// Keeps scene objects and the bodies of Box2D together: what the game moves, scales and switches reaches the
// bodies before each step, and what the step has moved reaches the objects.
class Simulation {
public:
    Simulation(b2ContactFilter& filter, b2ContactListener& listener);
    static Simulation& current();

    void add(Body& body);
    void remove(Body& body);
    void refresh(Body& body);
    void add(Collider& collider);  // it takes part from the next step on
    void remove(Collider& collider);
    void reshape(Collider& collider);

    void settle();  // before a step
    void step(float seconds);
    float boxMilliseconds() const { return world->GetProfile().step; }  // of the last step: Box2D's own share
    void takeIn();                                                      // before a question
    const ColliderRows& colliders() const { return rows; }
    void filterAgain();
    // A new world. What outlives its scene moves over into it.
    void beginAgain();

private:
    // A body of the world and what it moves: a Body's object, or that of a collider that stands by itself.
    struct Mount {
        Object* object;
        Body* owner;
        b2Body* body;
        Collider* colliders;
        unsigned moves;  // the object's, when both stood at the same place
        Vec2 place;
        Matrix stretch;  // what the object's matrix does besides turning and moving
    };

    void makeWorld();
    Mount& mountOf(b2Body& body) { return mounts[body.GetUserData().pointer]; }
    Mount& mount(Object& object, Body* owner);
    void unmount(Mount& mount);
    static void refresh(const Mount& mount);
    static bool isSolid(const Mount& mount);

    void attach(Collider& collider);
    void forget(Collider& collider);
    static void measure(Collider& collider);
    static Matrix poseOn(const Mount& mount, const Collider& collider);

    void follow(Mount& mount);
    void moveTo(Mount& mount, const Matrix& matrix);
    void changeLayer(Collider& collider);
    void track(const Mount& mount);
    void writeBack(Mount& mount);

    b2ContactFilter& filter;
    b2ContactListener& listener;
    std::unique_ptr<b2World> world;
    std::vector<Mount> mounts;  // in the order in which they came; holes are closed before the next step
    bool hasHoles = false;
    std::size_t settled = 0;  // how many of them stood there at the last step
    unsigned lastNumber = 0;
    std::vector<Ref<Collider>> waiting;
    ColliderRows rows;
};
