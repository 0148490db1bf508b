#pragma once
#include "game/battle/warnings/AlertCtrl.h"

class LivingObject;
class creatureCtrl;

// Warnings on the ground. `landing` is told where the blow will land once the time is up.
namespace warnings {
using Landing = AlertCtrl::Landing;

void CircleAlert(float seconds, LivingObject& target, float radius, Landing landing,
                 float followSpeed = 0.0f);
void CircleAlert2(float seconds, Vec2 place, float radius, Landing landing);
void LineAlert(float seconds, Vec2 startPos, LivingObject& target, float width, float length,
               Landing landing);
void LineAlert2(float seconds, Vec2 startPos, Vec2 endPos, float width, float length, Landing landing);
// Whoever will run this way: the strip starts where he is.
void LineAlert3(float seconds, Vec2 direction, creatureCtrl& target, float width, float length,
                Landing landing);
void SectorAlert(float seconds, Vec2 place, float radius, float degrees, Landing landing);

// So long a newcomer sees, at least, where a blow will land, and the place moves no more; 0 for all others.
float secondsToLeave();

// Full: the blow is on its way.
void HoldCircle(float seconds, Vec2 place, float radius);
void HoldLine(float seconds, Vec2 startPos, Vec2 endPos, float width);
}  // namespace warnings
