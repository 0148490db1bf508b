#pragma once
#include "game/battle/DamageSource.h"

struct SkillTable;

// A bottle of ink that the hero throws in an arc. It breaks where it lands.
class BottleCtrl : public DamageSource {
public:
    void init(bool isOurs, int skillId, float radians);  // where he throws it

private:
    void onPhysicsStep(float seconds) override;
    void breakOpen();

    const SkillTable* table = nullptr;
    Vec2 originPos, bombPosition;
    float endTime = 0.0f, usedTime = 0.0f;  // seconds
    bool showBomb = false;
};
