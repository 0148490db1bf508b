/*
 * Draws once per victory for a key and stores the finds, which a fixed limit caps.
 */
#include "game/rules/treasureKeys.h"

#include "engine/base/Random.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"

int findTreasureKeys(int victories, Random& chance) {
    constexpr int most = 30;
    constexpr float share = 0.1f;
    if (!GameMng::IsMizangActive()) return 0;
    const int left = most - SettingMng::Get(settings::treasureKeysFound);
    int found = 0;
    // Stops at the limit: with 28 booked, left is 2, and drawing ends after the second find.
    for (int i = 0; i < victories && found < left; ++i) {
        if (chance.share() < share) ++found;
    }
    if (found > 0) SettingMng::Add(settings::treasureKeysFound, found);
    return found;
}
