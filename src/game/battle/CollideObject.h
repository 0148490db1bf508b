#pragma once
#include "game/battle/LivingObject.h"

// What stands and is attacked: towers and the dragon.
class CollideObject : public LivingObject {
public:
    FIELDS_AFTER(LivingObject, fixDirection)

    bool inTeam1 = true;  // what it fires is on the same side

    void ToLeft(bool isLeft);
    bool isLeft() const { return m_ToLeft; }

protected:
    void onCreated() override;

private:
    bool fixDirection = false;
    float m_InitScale = 1.0f;
    bool m_ToLeft = true;
};
