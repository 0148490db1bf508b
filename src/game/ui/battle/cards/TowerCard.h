#pragma once
#include "engine/object/Component.h"

class Image;
class Text;

// Offers to draw a tower on one ground, for ink.
class TowerCard : public Component {
public:
    FIELDS(icon, txtName, txtCost, cdImage)
    virtual void Init(int towerId, int towerIndex);

protected:
    void onCreated() override;
    void draw();

private:
    void onDragBegin(const Pointer& pointer) override;
    void showCooldown();

    int m_TowerId = 0, m_TowerIndex = 0;
    Image* icon = nullptr;
    Text* txtName = nullptr;
    Text* txtCost = nullptr;
    Image* cdImage = nullptr;  // while the ink of the last one is wet
};
