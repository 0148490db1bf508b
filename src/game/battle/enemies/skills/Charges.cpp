#include "game/battle/enemies/skills/Charges.h"

#include <algorithm>

#include "engine/object/World.h"
#include "game/battle/BaseGameCtrl.h"

COMPONENT(Charges);

bool Charges::begin(int skill, float seconds) {
    double& end =
        *std::ranges::min_element(PoolMng::GetGameCtrl()->object().findOrAdd<Charges>().ends[skill]);
    const double now = World::current().seconds();
    if (end > now) return false;
    end = now + seconds;
    return true;
}
