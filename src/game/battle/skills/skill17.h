#pragma once
#include "game/battle/shots/bulletCtrl.h"
#include "game/battle/skills/VolleySkill.h"

// Snowballs that leave a cold spot where they end.
class skill17 : public VolleySkill {
public:
    void act() override;

protected:
    virtual void sendOn(bulletCtrl& shot) const { shot.SetRange(10.0f); }

private:
    void load(bulletCtrl& shot, Vec2 way) override;
    float strength() const;
    void leaveCold(Vec2 place) const;

    float m_damge = 0.0f;  // of the volley under way
};
