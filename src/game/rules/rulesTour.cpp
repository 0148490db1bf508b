/*
 * Shows six sample rewards of a chest after clearing the panels.
 */
#include "game/core/Tour.h"
#include "game/core/names/sources.h"
#include "game/rules/GameMng.h"

TOUR_STOP("rewards", 60) {
    GameMng::RemoveAllPanel();
    GameMng::ShowRewardPanel("1|1|120,2|2500,1|3|5,1|18|12,1|42|1,1|33|3", sources::chest);
}
