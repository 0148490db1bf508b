#pragma once
#include <array>
#include <vector>

#include "game/battle/shots/bulletCtrl.h"

// Light that flies through everybody, and holds some of them.
class LightWaveBulletCtrl : public bulletCtrl {
public:
    // Each time it is fired. Both tell how many are held, and for how long.
    void SetParalysis(Strike::Rate plain, Strike::Rate gem) {
        stuns = {plain, gem};
        lit.clear();
    }
    void SetGemBurnDmg(float shareOfHealth) { m_SetGemBurnDmg = shareOfHealth; }  // with each burning

private:
    void touch(LivingObject& victim) override;

    std::array<Strike::Rate, 2> stuns;
    std::vector<const LivingObject*> lit;  // whom it has hit: pushed along, they come into it again
    float m_SetGemBurnDmg = 0.0f;
};
