#pragma once
#include "engine/object/Component.h"

class Image;
class PressArea;
class Text;

// A tower to draw on the spot. A finger that stays on it is told more.
class TowerDisplayItemCtrl : public Component {
public:
    FIELDS(press, icon, txtName, txtCost, cdImage, des, txtDes)
    void Init(int towerId, int towerIndex);

private:
    void onCreated() override;
    void onDragBegin(const Pointer& pointer) override;
    void draw();
    void showCooldown();

    int m_TowerId = 0, m_TowerIndex = 0;
    PressArea* press = nullptr;
    Image* icon = nullptr;
    Text* txtName = nullptr;
    Text* txtCost = nullptr;
    Image* cdImage = nullptr;  // while the ink of the last one is wet
    Object* des = nullptr;
    Text* txtDes = nullptr;
};
