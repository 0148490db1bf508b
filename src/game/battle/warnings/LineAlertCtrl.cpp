/*
 * Lays a strip between a start and an end, and keeps its middle and its angle in line with them.
 * Its own length runs along y, hence the 90 degrees taken off the angle.
 */
#include "game/battle/warnings/LineAlertCtrl.h"

#include "game/battle/creatureCtrl.h"
#include "game/core/Util.h"

COMPONENT(LineAlertCtrl);

void LineAlertCtrl::init(float length, Vec2 startPos, LivingObject* target) {
    m_Length = length;
    m_StartPos = end = startPos;
    m_Target = target;
    aim();
}

void LineAlertCtrl::lie(float length, Vec2 startPos, Vec2 endPos) {
    init(length, startPos, nullptr);
    // Has to come after init, which puts the end back to the start.
    end = endPos;
    setPosition((startPos + endPos) / 2.0f);
    object().setRotation(Util::getAngle2D(startPos, endPos) - 90.0f);
}

void LineAlertCtrl::SetTraceFomStart(creatureCtrl& obj, Vec2 direction) {
    m_obj = &obj;
    m_DirPos = direction;
}

void LineAlertCtrl::onPhysicsStep(float) {
    if (!stays()) aim();
    if (m_obj) setPosition(m_obj->getCenterPos() + m_DirPos * (m_Length / 2.0f));
}

// A pooled strip would otherwise slide along with the creature of its last use.
void LineAlertCtrl::onDisabled() { m_obj = nullptr; }

void LineAlertCtrl::aim() {
    if (!m_Target) return;
    // The end is a full length away, however near the target stands.
    end = m_StartPos + (m_Target->getCenterPos() - m_StartPos).normalised() * m_Length;
    setPosition((m_StartPos + end) / 2.0f);
    object().setRotation(Util::getAngle2D(m_StartPos, end) - 90.0f);
}
