#include "game/battle/CollideObject.h"

void CollideObject::onCreated() { m_InitScale = object().scale().x; }

void CollideObject::ToLeft(bool isLeft) {
    if (fixDirection) return;
    m_ToLeft = isLeft;
    object().setScale({isLeft ? m_InitScale : -m_InitScale, m_InitScale});
}
