#include "game/battle/DropObject.h"

COMPONENT(DropObject);

void DropObject::Drop(Vec2 from, int itemId, int itemCount, DropWay way) {
    setPosition(from);
    m_ItemId = itemId;
    m_ItemCount = itemCount;
    m_IsEnemyGrade2 = way.isFromElite;
}

bool DropObject::CanAutoPick() const { return pickable && m_type >= 1 && m_type <= 3; }
void DropObject::Picked() {}
