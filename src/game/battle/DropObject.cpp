/*
 * Puts an item on the ground and takes its type and picture from the item table.
 */
#include "game/battle/DropObject.h"

#include "engine/render/Sprite.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/AssetMng.h"
#include "game/core/names/icons.h"

COMPONENT(DropObject);

void DropObject::Drop(Vec2 from, int itemId, int itemCount, DropWay way) {
    setPosition(from);
    m_ItemId = itemId;
    m_ItemCount = itemCount;
    m_IsEnemyGrade2 = way.isFromElite;
    const ItemTable* const item = ExcelDB::Instance().ItemTable(itemId);
    // Place, item and count are set by now; an id without a row skips only the type and the
    // picture.
    if (!item) return;
    m_type = item->Type;
    m_Renderer->setPicture(AssetMng::LoadIcon(item->Icon, icons::item));
}

bool DropObject::CanAutoPick() const { return pickable && m_type >= 1 && m_type <= 3; }
void DropObject::Picked() {}
