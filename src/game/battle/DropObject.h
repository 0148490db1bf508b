#pragma once
#include "game/battle/BaseGameCtrl.h"

class Sprite;

// Something that lies on the ground until the hero comes near: experience, ink, scrolls and the like.
class DropObject : public Component {
public:
    FIELDS(m_Renderer)

    static constexpr int trial = -1;  // what a guided battle gives to try

    void Drop(Vec2 from, int itemId, int itemCount, DropWay way);
    bool isPickable() const { return pickable; }
    bool CanAutoPick() const;
    void Picked();

private:
    Sprite* m_Renderer = nullptr;
    int m_ItemId = 0;
    int m_type = 0;
    int m_ItemCount = 0;
    bool m_IsEnemyGrade2 = false;
    bool pickable = false;
};
