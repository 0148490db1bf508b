#pragma once
#include "game/battle/LivingObject.h"

class Animator;
class Sprite;
struct Look;

// What stands and is attacked: towers and the dragon.
class CollideObject : public LivingObject {
public:
    FIELDS_AFTER(LivingObject, fixDirection)

    bool inTeam1 = true;  // what it fires is on the same side

    void ToLeft(bool isLeft);
    bool isLeft() const { return m_ToLeft; }

protected:
    void onCreated() override;
    void onEnabled() override;
    void flash();                 // it has been hit
    void show(Name movement);     // a trigger of its machine; of several in one frame the last one counts
    void showAtOnce(Name state);  // whatever else comes in this frame

private:
    void setLooks(const Look& look);

    bool fixDirection = false;
    float m_InitScale = 1.0f;
    bool m_ToLeft = true;
    bool isFlashing = false;
    Animator* animator = nullptr;
    std::vector<Sprite*> sprites;
    Name lastMovement;
};
