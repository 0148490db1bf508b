#include "engine/physics/Physics.h"

#include "engine/physics/ContactQueue.h"
#include "engine/physics/LayerPairs.h"
#include "engine/physics/Simulation.h"

namespace {
struct ContactHook {
    ComponentType::Hook bit;
    void (Component::*call)(Collider&);
    const char* name;
};
// For bodies that collide, then for triggers.
constexpr ContactHook exits[] = {{ComponentType::Collision, &Component::onCollisionExit, "onCollisionExit"},
                                 {ComponentType::Trigger, &Component::onTriggerExit, "onTriggerExit"}};
constexpr ContactHook stays[] = {
    {ComponentType::CollisionStay, &Component::onCollisionStay, "onCollisionStay"},
    {ComponentType::TriggerStay, &Component::onTriggerStay, "onTriggerStay"}};
constexpr ContactHook enters[] = {
    {ComponentType::Collision, &Component::onCollisionEnter, "onCollisionEnter"},
    {ComponentType::Trigger, &Component::onTriggerEnter, "onTriggerEnter"}};

void call(const ContactHook& hook, Object& receiver, Collider& other) {
    if ((receiver.hooks() & hook.bit) == 0) return;
    const std::vector<Component*>& components = receiver.components();
    for (std::size_t i = 0; i < components.size(); ++i) {  // a call may add or remove some
        Component& component = *components[i];
        if (!component.isWorking() || !component.type().has(hook.bit)) continue;
        guarded(component, hook.name, [&] { (component.*hook.call)(other); });
    }
}

// The components of its object, and those of the object whose body carries it.
void call(const ContactHook& hook, Collider& receiver, Collider& other) {
    Object* const carrier = receiver.carrierObject();
    call(hook, receiver.object(), other);
    if (carrier) call(hook, *carrier, other);
}

// Each call may take either of them out of play.
void tellOfEnter(ContactQueue::Touch& touch) {
    touch.oneKnows = touch.isValid();
    if (touch.oneKnows) call(enters[touch.isTrigger], *touch.one, *touch.other);
    touch.otherKnows = touch.isValid();
    if (touch.otherKnows) call(enters[touch.isTrigger], *touch.other, *touch.one);
}

void tellOfStay(const ContactQueue::Touch& touch) {
    if (touch.isValid()) call(stays[touch.isTrigger], *touch.one, *touch.other);
    if (touch.isValid()) call(stays[touch.isTrigger], *touch.other, *touch.one);
}

// Whoever has switched itself off hears nothing, but the other one does.
void tellOfExit(const ContactQueue::Touch& touch) {
    if (touch.oneKnows && touch.isOneThere()) call(exits[touch.isTrigger], *touch.one, *touch.other);
    if (touch.otherKnows && touch.isOtherThere()) call(exits[touch.isTrigger], *touch.other, *touch.one);
}
}  // namespace

Physics::Physics()
    : pairs(std::make_unique<LayerPairs>()),
      contacts(std::make_unique<ContactQueue>()),
      bodies(std::make_unique<Simulation>(*pairs, *contacts)) {}

Physics::~Physics() = default;

// ---- the layers ----

void Physics::setMeetings(std::span<const std::pair<Name, Name>> meetings) {
    pairs->clear();
    for (const auto& [one, other] : meetings) pairs->set(Layers::number(one), Layers::number(other), true);
    bodies->filterAgain();
}

void Physics::setMeeting(Name layer, Name otherLayer, bool doMeet) {
    pairs->set(Layers::number(layer), Layers::number(otherLayer), doMeet);
    bodies->filterAgain();
}

// ---- the step ----

void Physics::onStep(float seconds) {
    bodies->settle();
    if (!playing) return;
    bodies->step(seconds);
    contacts->deliverExits(tellOfExit);
    contacts->deliverStays(tellOfStay);
    contacts->deliverEnters(tellOfEnter);
}

// Whoever leaves by its end must be told of while it can still be looked at. The calls may end others.
void Physics::beforeRelease() {
    while (contacts->hasExits()) contacts->deliverExits(tellOfExit);
}

// Two games agree to the bit only when each begins with a world of its own.
void Physics::onSceneEnd() { bodies->beginAgain(); }
