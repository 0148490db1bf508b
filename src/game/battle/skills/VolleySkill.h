#pragma once
#include "game/battle/skills/SkillBase.h"

class bulletCtrl;

// Shots that are aimed ahead of whom they are meant for, and leave one after the other. A skill without a
// pause of its own casts at every second interval.
class VolleySkill : public SkillBase {
protected:
    bool castsAgain() const override { return true; }
    float firstPause() const override;
    float pause() const override;
    virtual float firstInterval() const { return 1.0f; }  // of a skill without a pause

    Vec2 aimAt(const enemyCtrl& enemy) const;  // where a shot meets it
    Vec2 anywhere() const;                     // beside the hero, to a random side
    void shoot(int idx, Vec2 targetPos) { start(fly(idx, targetPos)); }
    // One more shot has left. Tell it how to hit.
    virtual void load(bulletCtrl& shot, Vec2 way) = 0;

private:
    Routine fly(int idx, Vec2 targetPos);
};
