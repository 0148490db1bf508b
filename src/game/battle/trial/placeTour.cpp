/*
 * Adds one tour stop for each place, numbered 1901 to 1968, and plays the first stage that lies
 * there.
 */
#include <algorithm>
#include <vector>

#include "game/battle/trial/stageForPictures.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/stageTables.h"
#include "game/core/Config.h"
#include "game/core/tour/Tour.h"

// All places that the road leads through, in their order.
namespace {
constexpr int places = 68;

// A place counts when its Preload is met for the first time. If stages 1 to 3 have A, A and B,
// place 2 gives stage 3.
int firstStageAt(int place) {
    std::vector<std::string> passed;
    for (int stage = 1; stage <= Config::StageCount; ++stage) {
        const std::string& here = ExcelDB::Instance().StageTable(stage)->Preload;
        if (std::ranges::find(passed, here) != passed.end()) continue;
        passed.push_back(here);
        if (static_cast<int>(passed.size()) == place) return stage;
    }
    return Config::StageCount;
}

// The flag is only there so that the stops are added while the program starts. The tables are not
// read until a stop runs.
const bool arePlacesShown = [] {
    for (int place = 1; place <= places; ++place)
        Tour::add({"place-" + std::to_string(place), 1900 + place,
                   [place] { playForPictures(firstStageAt(place), 1); }, 4.0f});
    return true;
}();
}  // namespace
