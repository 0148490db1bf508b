#pragma once
#include <vector>

#include "game/battle/DamageSource.h"

class Body;
class Sprite;

// Something heavy that rolls through the whole view. Nobody stops it.
class RockCtrl : public DamageSource {
public:
    static constexpr float margin = 4.4f;  // as far beyond the view it ends

    void init(bool isOurs, const Strike& does, float moveSpeed, bool towardRight);

private:
    void onCreated() override;
    void onPhysicsStep(float seconds) override;
    bool coversSomebody() const;
    void touch(LivingObject& victim) override { strike.hit(victim, victim.getCenterPos() - position()); }

    float m_MoveSpeed = 0.0f;
    bool m_towardRight = true;
    Body* body = nullptr;
    std::vector<Sprite*> looks;
};
