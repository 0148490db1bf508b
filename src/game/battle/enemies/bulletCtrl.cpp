/*
 * Takes in the numbers of a shot and moves it in a straight line. init hands side, damage and type
 * to the base class and keeps the rest; onPhysicsStep then adds direction times speed times the
 * step's seconds to the position.
 */
#include "game/battle/enemies/bulletCtrl.h"

#include "game/battle/BaseGameCtrl.h"

COMPONENT(bulletCtrl);

void bulletCtrl::init(bool isInTeam1, Vec2 direction, float damage, float moveSpeed, int penetrate, int damageType,
                      int hitPrefab, const ArtiSuitEf& suit) {
    arm(isInTeam1, damage, damageType);
    // Brought to length 1, so that moveSpeed alone sets the pace: (3, 4) becomes (0.6, 0.8).
    m_Direction = direction.normalised();
    m_MoveSpeed = moveSpeed;
    // Zero or less counts as 1, so each shot is good for at least one target.
    PenetrateCount = std::max(penetrate, 1);
    m_HitPrefab = hitPrefab;
    m_ArrtEf = suit;
}
void bulletCtrl::Attack(LivingObject&) {}
void bulletCtrl::SetReturn(float) {}
void bulletCtrl::SetBounce() {}
void bulletCtrl::SetTracePlayer(float, float, float) {}
void bulletCtrl::SetDeBuffNum(float, float, int) {}
void bulletCtrl::SetDamageAddRate(float, Status) {}
void bulletCtrl::SetExplode(float, Vec2, float) {}
void bulletCtrl::SetIceExplode(int, float) {}
void bulletCtrl::onTriggerEnter(Collider&) {}

void bulletCtrl::onPhysicsStep(float seconds) {
    if (BaseGameCtrl::isPlaying) setPosition(position() + m_Direction * (m_MoveSpeed * seconds));
}
