#pragma once
#include <limits>

#include "engine/object/OwnedCall.h"
#include "game/battle/DamageSource.h"

class Collider;

// A place that hurts: an explosion, a puddle, a ray. Whoever comes into it is hit once, unless it says more.
// It begins anew with each of its lives and stands still while play does.
//     area->arm(inTeam1, {.damage = 20.0f});
//     area->SetColliderTime(0.2f, 0.4f);
class DamageArea : public DamageSource {
public:
    // It hurts only between these seconds from now on. Whoever stands in it by then is hit at once.
    void SetColliderTime(float from, float until = endless);
    void last(float seconds) { ends = age + seconds; }  // from now on; others end with what is seen of them
    void prolong(float seconds) { ends += seconds; }
    void grow(float scale, float seconds);          // then it is gone
    void repeat(float seconds) { rest = seconds; }  // hurts all who stay at once, then waits so long
    void hurtOnce() { rest = once; }                // whoever stays, as most areas do
    void walkWith(LivingObject& somebody) { carrier = &somebody; }

    struct Hit {
        const LivingObject& victim;
        Vec2 centre;  // where it stood
        bool isFirst;
    };
    void tell(OwnedCall<const Hit&> call) { told = std::move(call); }  // of each, right after it was hurt

protected:
    void onCreated() override;
    void onEnabled() override;
    void onPhysicsStep(float seconds) override;
    void onTriggerEnter(Collider& other) override;
    void onTriggerStay(Collider& other) override;
    void touch(LivingObject& victim) override;
    virtual void end();  // its time is over

    // For areas of a kind that hurt a victim only once in so many seconds together. They repeat(0) and ask
    // this.
    static bool isDue(float& pauseOfVictim, float seconds);

private:
    static constexpr float endless = std::numeric_limits<float>::infinity();
    static constexpr float once = -1.0f;

    Collider* area = nullptr;
    LifeRef<LivingObject> carrier;
    float age = 0.0f;  // seconds, like all that follows
    float opens = 0.0f, closes = endless, ends = endless;
    float rest = once;  // from one hit to the next
    float restLeft = 0.0f;
    bool hasHurt = false;  // in this step
    bool hasHit = false;   // in this life
    OwnedCall<const Hit&> told;
};
