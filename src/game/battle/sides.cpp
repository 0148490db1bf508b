/*
 * Names the collision layers for each side and hands physics the list of layers that meet. Normal
 * battles and the arena have separate layers, and the functions in layers choose between them by
 * the arena flag and the side asked for. Whoever adds a layer has to add its pairs to the list
 * too. Each pair stands there once, in one order, and a layer that meets itself is paired with
 * itself.
 */
#include "game/battle/sides.h"

#include <array>

#include "engine/physics/Physics.h"
#include "game/core/PoolMng.h"

namespace {
using Pair = std::pair<Name, Name>;

// Solid bodies push each other, shots and zones pass through; that is up to their colliders.
const std::array meetings{
    Pair{"players", "enemys"}, Pair{"players", "enemyStatic"}, Pair{"players", "enemyBullets"},
    Pair{"players", "bullet-for-all"},

    Pair{"enemys", "enemys"}, Pair{"enemys", "enemyStatic"}, Pair{"enemys", "buildings"},
    Pair{"enemys", "selfBullets"}, Pair{"enemys", "bullet-for-all"},

    Pair{"enemyStatic", "selfBullets"}, Pair{"enemyStatic", "bullet-for-all"},

    Pair{"buildings", "enemyBullets"}, Pair{"buildings", "bullet-for-all"},

    // ---- the arena; its monsters fight the other side's buildings ----
    Pair{"enemy-team1", "enemy-team1"}, Pair{"enemy-team1", "building-team2"}, Pair{"enemy-team1", "bullet-team2"},
    Pair{"enemy-team2", "enemy-team2"}, Pair{"enemy-team2", "building-team1"}, Pair{"enemy-team2", "bullet-team1"},
    Pair{"building-team1", "bullet-team2"}, Pair{"building-team2", "bullet-team1"},

    // ---- weapons that circle ----
    Pair{"playerWeapon", "enemys"}, Pair{"enemyWeapon", "players"}, Pair{"playerWeapon", "enemyWeapon"},
    Pair{"enemyWeapon", "enemyWeapon"},
};

// The flag is read at each call, so a name fetched before it changes belongs to the other kind of
// battle. For bullets(false) the answer is enemyBullets normally and bullet-team2 in the arena.
Name chosen(bool inTeam1, Name ours, Name theirs, Name team1, Name team2) {
    if (PoolMng::battle.isArena) return inTeam1 ? team1 : team2;
    return inTeam1 ? ours : theirs;
}
}  // namespace

namespace layers {
Name bullets(bool inTeam1) { return chosen(inTeam1, "selfBullets", "enemyBullets", "bullet-team1", "bullet-team2"); }
Name buildingsOf(bool inTeam1) {
    // Outside the arena both sides get the same layer, so there the name does not tell whose
    // building it is. The same goes for creatures.
    return chosen(inTeam1, buildings, buildings, "building-team1", "building-team2");
}
Name creatures(bool inTeam1) { return chosen(inTeam1, enemys, enemys, "enemy-team1", "enemy-team2"); }

void setMeetings() { Physics::current().setMeetings(meetings); }
}  // namespace layers
