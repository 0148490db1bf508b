/*
 * Grants timed turns for each skill, kept on the game controller's object: begin takes the slot
 * that ends soonest, or refuses while that still runs.
 */
#include "game/battle/enemies/skills/Charges.h"

#include <algorithm>

#include "engine/object/World.h"
#include "game/battle/BaseGameCtrl.h"

COMPONENT(Charges);

bool Charges::begin(int skill, float seconds, int atOnce) {
    std::array<double, 2>& turns = PoolMng::GetGameCtrl()->object().findOrAdd<Charges>().ends[skill];
    double& end = *std::min_element(turns.begin(), turns.begin() + atOnce);
    const double now = World::current().seconds();
    if (end > now) return false;
    end = now + seconds;
    return true;
}
