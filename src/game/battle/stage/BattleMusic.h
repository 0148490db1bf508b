#pragma once
#include "engine/object/Component.h"

// The music of a battle: each region has its piece, and it grows with the danger. Bosses bring their own.
class BattleMusic : public Component {
private:
    void onCreated() override;
    void onStarted() override;
    float danger() const;
    void greetBosses();

    bool isBossThere = false;
    double hugeWaveUntil = 0.0;  // second of the world
};
