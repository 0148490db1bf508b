#pragma once
#include "game/ui/battle/cards/TowerCard.h"

class Button;

// The tower that has broken on a ground, to be drawn anew.
class TowerUpgradeInGameCtrl : public TowerCard {
public:
    FIELDS_AFTER(TowerCard, btnBg, btnUpgrade)

private:
    void onCreated() override;

    Button* btnBg = nullptr;  // the whole card
    Button* btnUpgrade = nullptr;
};
