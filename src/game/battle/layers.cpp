#include "game/battle/layers.h"

#include <array>

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "game/core/PoolMng.h"

namespace {
using Pair = std::pair<Name, Name>;

// Solid bodies push each other, shots and zones pass through; that is up to their colliders.
const std::array meetings{
    Pair{"players", "enemys"},
    Pair{"players", "enemyStatic"},
    Pair{"players", "enemyBullets"},
    Pair{"players", "bullet-for-all"},

    Pair{"enemys", "enemys"},
    Pair{"enemys", "enemyStatic"},
    Pair{"enemys", "buildings"},
    Pair{"enemys", "selfBullets"},
    Pair{"enemys", "bullet-for-all"},

    Pair{"enemyStatic", "selfBullets"},
    Pair{"enemyStatic", "bullet-for-all"},

    Pair{"buildings", "enemyBullets"},
    Pair{"buildings", "bullet-for-all"},

    // ---- the arena; its monsters fight the other side's buildings ----
    Pair{"enemy-team1", "enemy-team1"},
    Pair{"enemy-team1", "building-team2"},
    Pair{"enemy-team1", "bullet-team2"},
    Pair{"enemy-team2", "enemy-team2"},
    Pair{"enemy-team2", "building-team1"},
    Pair{"enemy-team2", "bullet-team1"},
    Pair{"building-team1", "bullet-team2"},
    Pair{"building-team2", "bullet-team1"},
    Pair{"arena-wall", "bullet-team1"},
    Pair{"arena-wall", "bullet-team2"},

    // ---- weapons that circle ----
    Pair{"playerWeapon", "enemys"},
    Pair{"enemyWeapon", "players"},
    Pair{"playerWeapon", "enemyWeapon"},
    Pair{"enemyWeapon", "enemyWeapon"},
};

// One kind of thing on both sides.
struct Sides {
    Name ours, theirs;  // elsewhere
    Name team1, team2;  // in the arena

    Name of(bool inTeam1) const {
        if (PoolMng::battle.is(Fight::Debate)) return inTeam1 ? team1 : team2;
        return inTeam1 ? ours : theirs;
    }
};
const Sides bulletSides{"selfBullets", "enemyBullets", "bullet-team1", "bullet-team2"};
const Sides buildingSides{"buildings", "buildings", "building-team1", "building-team2"};
const Sides creatureSides{"enemys", "enemys", "enemy-team1", "enemy-team2"};
}  // namespace

namespace layers {
Name bullets(bool inTeam1) { return bulletSides.of(inTeam1); }
Name buildingsOf(bool inTeam1) { return buildingSides.of(inTeam1); }
Name creatures(bool inTeam1) { return creatureSides.of(inTeam1); }

Vec2 placeOf(const Object& who) {
    const Collider* const body = PoolMng::battle.is(Fight::Debate) ? who.find<Collider>() : nullptr;
    return body ? body->middle() : who.position();
}

// At night they walk through each other: what holds them up are the towers.
void setMeetings() {
    Physics::current().setMeetings(meetings);
    Physics::current().setMeeting(enemys, enemys, !PoolMng::battle.is(Fight::Night));
}
}  // namespace layers
