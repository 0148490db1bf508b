#pragma once
#include <string>

#include "engine/base/OrderedMap.h"

class Random;
struct StageTable;

// Rewards of a stage that has been won, without another battle.
namespace sweeps {

struct Offer {
    int most = 0;     // at once; 0: no more today
    int adverts = 0;  // above 0: the next one takes an advert, and so many are left
};
Offer offer();

// Pays the stamina, counts and grants it in one go. False when there is not enough; the player is told.
bool sweep(int stage, int times);

// What so many victories bring in any case, by item ...
OrderedMap<int, int> sureRewards(const StageTable& stage, int times);
// ... and with what they may find. Keys of the hidden treasure are booked as found.
std::string GetRewardString(const StageTable& stage, int times, Random& chance);

}  // namespace sweeps
