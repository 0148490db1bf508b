/*
 * Adds the tour stops that show a battle: its crowd, towers, hits, warnings, a rain, the corners
 * of the field and the fifteen lands. Some begin a battle through playForPictures, while others
 * only change the one that is running and so depend on an earlier stop.
 */
#include "game/battle/GameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/stage/OddRain.h"
#include "game/battle/trial/stageForPictures.h"
#include "game/battle/warnings/warnings.h"
#include "game/configdb/stageTables.h"
#include "game/core/tour/Tour.h"

TOUR_STOP("battle", 400, 15.0f) { playForPictures(5, 1); }
TOUR_STOP("battle-towers", 401, 6.0f) {
    // Without a running battle this stop changes nothing; the same goes for the hits below.
    if (GameCtrl::Instance) GameCtrl::Instance->AddTowerSkill(1, true);
}
TOUR_STOP("battle-hits", 402, 0.2f) {
    if (GameCtrl::Instance) GameCtrl::Instance->BombAllEnemies(0.0f);
}
TOUR_STOP("battle-warnings", 403, 0.7f) {
    warnings::CircleAlert2(1.0f, {-3.0f, -5.0f}, 1.5f, {});
    warnings::LineAlert2(1.0f, {-4.0f, 6.0f}, {4.0f, 5.0f}, 0.8f, 8.0f, {});
    warnings::SectorAlert(1.0f, {2.0f, -7.0f}, 3.0f, 150.0f, {});
}
TOUR_STOP("battle-saying", 404, 14.5f) { playForPictures(5, 1); }

TOUR_STOP("battle-odd-rain", 407, 8.0f) {
    playForPictures(5, 1, [](GameCtrl& battle) { battle.object().add<OddRain>().init("3|top-hat"); });
}
// Begins no battle but moves the hero of the running one, as the next stop does.
TOUR_STOP("battle-corner", 405, 2.5f) { playerCtrl::Instance->setPosition({-100.0f, -100.0f}); }
TOUR_STOP("battle-corner-above", 406, 2.5f) { playerCtrl::Instance->setPosition({100.0f, 100.0f}); }

// The fifteen regions, each with what stands and drifts in it.
static const bool areLandsShown = [] {
    for (int region = 1; region <= 15; ++region) {
        // The lands take the numbers 485 to 499.
        Tour::add({"land-" + std::to_string(region), 484 + region,
                   [region] {
                       const auto& stages = ExcelDB::Instance().StageTable();
                       const auto isThere = [region](const StageTable& stage) { return stage.Map == region; };
                       const auto first = std::find_if(stages.begin(), stages.end(), isThere);
                       // Plays the stage five numbers after the region's first in the table: a
                       // first Id of 61 gives 66. A region without stages begins no battle.
                       if (first != stages.end()) playForPictures(first->Id + 5, 1);
                   },
                   7.0f});
    }
    return true;
}();
