#pragma once
#include <string_view>

#include "engine/object/Object.h"

class Animator;

// A pet in a battle: it runs behind the hero and lends him a skill. One that a stage offers for a try mumbles
// to itself until he comes near.
class BattlePet : public Component {
public:
    // Without a figure there is no pet.
    static BattlePet* create(int petId, Vec2 place, Object& parent);

    int id() const { return petId; }
    void follow();
    bool runsAlong() const { return isFollowing; }

private:
    void onPhysicsStep(float seconds) override;
    void PetMove(Vec2 hero, float seconds);
    void PetSpeak(Vec2 hero, float seconds);
    void SetPetTrigger(std::string_view name);

    int petId = 0;
    bool isFollowing = false;
    float silence = 0.0f;  // seconds since it said something
    std::string_view m_LastTrigger;
    Object* model = nullptr;
    Animator* petAnimator = nullptr;
};
