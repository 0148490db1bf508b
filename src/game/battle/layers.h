#pragma once
#include "engine/base/Name.h"
#include "engine/base/Vec2.h"

class Object;

// Who stands on which layer. In the arena there are two sides of everything; elsewhere the second side is the
// monsters.
namespace layers {
inline const Name players = "players";
inline const Name buildings = "buildings";  // towers and the dragon
inline const Name enemys = "enemys";
inline const Name enemysAfar = "enemysAfar";    // at night, until they are near: nobody finds or hits them
inline const Name enemyStatic = "enemyStatic";  // jars
inline const Name drops = "drops";
inline const Name bulletForAll = "bullet-for-all";

inline constexpr float arenaMiddle = 9.0f;  // y; each side has a half of the arena, and nobody crosses over

Name bullets(bool inTeam1);  // shots and zones of that side
Name buildingsOf(bool inTeam1);
Name creatures(
    bool inTeam1);  // the monsters that fight for that side; outside the arena they are all the same
inline Name targets(bool inTeam1) {
    return creatures(!inTeam1);
}  // what the towers and heroes of that side look for

// From where reaches count, and to where: somebody's feet. In the arena monsters come from above and from
// below: there it is the middle of his body, or one side would reach further than the other.
Vec2 placeOf(const Object& who);

// Tells the physics who meets whom.
void setMeetings();
}  // namespace layers
