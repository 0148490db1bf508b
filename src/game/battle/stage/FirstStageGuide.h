#pragma once
#include "engine/object/Object.h"

class GameCtrl;

// The first stage shows where cards come from: ink brings those for towers, and sentences those for the hero.
// Then it lets the player draw two towers himself.
class FirstStageGuide : public Component {
private:
    void onStarted() override;
    void onPhysicsStep(float seconds) override;
    void StartNewGuide();
    void NextSkillGuide();
    void QuitNewGuide();
    Routine bringInkpots();

    void say(int tip);
    void pointAt(Object* thing);
    Object* firstPickup(int itemId) const;

    GameCtrl* battle = nullptr;
    bool isCanFinishGuide = false;
    bool isPointing = false;
    int towersDrawn = 0;
    LifeRef<Object> target;
};
