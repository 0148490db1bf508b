#pragma once
#include "game/ui/battle/cards/TowerCard.h"

class PressArea;

// One of the towers for a free ground. A finger that stays on it is told more.
class TowerDisplayItemCtrl : public TowerCard {
public:
    FIELDS_AFTER(TowerCard, press, des, txtDes)
    void Init(int towerId, int towerIndex) override;

private:
    void onCreated() override;

    PressArea* press = nullptr;
    Object* des = nullptr;
    Text* txtDes = nullptr;
};
