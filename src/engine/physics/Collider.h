#pragma once
#include "engine/object/Object.h"
#include "engine/physics/Outline.h"

class b2Fixture;
class Body;

// The form with which an object meets others. It moves with the nearest body at or above its object; without
// one it stands where its object stands. Its size follows the object's scale.
class Collider : public Component {
public:
    FIELDS(trigger, offset)

    // A trigger notices others and lets them pass.
    bool isTrigger() const { return trigger; }
    void setTrigger(bool isOn);
    Body* body() const { return carrier; }  // none for one that stands by itself
    Vec2 middle() const { return object().toWorld(offset); }
    float distanceTo(Vec2 place) const;  // from its edge, as of the last step; 0 inside
    // On its object, or on the one whose body carries it.
    template <class T>
    T* findOwner() const;
    Object* carrierObject() const;  // none when it is the collider's own object

protected:
    virtual Outline outline() const = 0;
    // To be called after a change of size.
    void reshape();

    Vec2 offset;

private:
    friend class ColliderRows;
    friend class ContactQueue;
    friend class LayerPairs;
    friend class Physics;
    friend class Simulation;

    void onEnabled() override;
    void onDisabled() override;
    void onRegrouped(bool keepsPlace) override;

    bool trigger = false;

    // ---- what the physics knows of it ----
    bool isWaiting = false;  // to be taken in before the next step
    unsigned number = 0;     // counts all that came into play; 0 while it takes no part
    int layer = 0;
    int place = -1;  // in the row of its layer
    b2Fixture* fixture = nullptr;
    Body* carrier = nullptr;
    Collider* next = nullptr;  // on the same body
    Matrix pose;               // from its own space to the body's
    Vec2 centre;               // of its bounds, in the body's space
    float reach = 0.0f;
    bool isRound = false;
};

template <class T>
T* Collider::findOwner() const {
    if (T* const found = find<T>()) return found;
    Object* const other = carrierObject();
    return other ? other->find<T>() : nullptr;
}
