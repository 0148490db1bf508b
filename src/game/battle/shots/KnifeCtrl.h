#pragma once
#include "game/battle/shots/BouncingShot.h"

struct SkillTable;

// A letter opener: bounces through the view and cuts every monster in its way. Those of the last levels fly
// until the skill takes them back; the very last one throws smaller ones.
class KnifeCtrl : public BouncingShot {
public:
    // 0 for damage, time and speed: what the skill's row and the hero's attributes say.
    void fire(bool isOurs, Vec2 direction, int skillId, float fixDamage = 0.0f, float duration = 0.0f,
              float fixSpeed = 0.0f);
    void setNoBounce(bool value) { bounces = !value; }

private:
    void onPhysicsStep(float seconds) override;
    void touch(LivingObject& victim) override { strike.hit(victim, m_Direction); }
    void throwSmallOne();

    int m_SkillId = 0;
    float m_SubBulletInterval = 0.0f;  // seconds until the next one
    float m_SubBulletRotaiton = 0.0f;  // its direction, degrees
};
