#pragma once
#include "game/battle/skills/SkillBase.h"

// A cloud that floats beside the hero. With each cast its lightning goes once around it.
class StormSkill : public SkillBase {
public:
    void act() override;

protected:
    struct Lightning {
        int light = 0, ground = 0;  // effects: from the cloud, and where it strikes
    };
    static constexpr int callLight = 24, replyLight = 28,
                         replyStrike = 29;  // of the right cloud and the left one

    void onStarted() override;
    void onDestroyed() override { destroy(cloud); }
    void onPhysicsStep(float seconds) override;

    virtual Vec2 placeOfCloud() const = 0;  // from the hero's feet
    virtual bool isEndless() const { return false; }
    virtual void shootFlash(float turned) = 0;  // degrees since the cast
    void strikeAround(float turned, Lightning lightning);

private:
    Routine strike(Vec2 place, Lightning lightning);

    LifeRef<Object> cloud;
    float first = 0.0f, turned = 0.0f;    // degrees
    float untilNext = 0.0f, rest = 0.0f;  // seconds: to the next flash, and of this cast
};
