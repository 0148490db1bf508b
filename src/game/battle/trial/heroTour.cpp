/*
 * Shows the hero with different skills in three battles on stage 5. Each battle is started afresh
 * by playForPictures, and the stops after it add skills to the hero who is there then. So their
 * order matters: skills pile up until the next battle begins.
 */
#include "game/battle/GameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/trial/AutoPilot.h"
#include "game/battle/trial/stageForPictures.h"
#include "game/core/tour/Tour.h"

TOUR_STOP("hero", 410, 20.0f) { playForPictures(5, 3); }
TOUR_STOP("hero-learns", 411, 0.4f) {
    for (const int skill : {7, 114}) playerCtrl::Instance->addSkill(skill);
    // From here on the pilot plays, and it stays for the empty stops that follow.
    GameCtrl::Instance->object().add<AutoPilot>();
}
TOUR_STOP("hero-fights", 412, 3.0f) {}
TOUR_STOP("hero-fights-on", 413, 1.0f) {}

TOUR_STOP("hero-drops", 414, 14.5f) { playForPictures(5, 5); }
TOUR_STOP("hero-skill-evolves", 414, 0.3f) { playerCtrl::Instance->addSkill(13); }
TOUR_STOP("hero-drops-weights", 415, 0.8f) { playerCtrl::Instance->addSkill(8); }
TOUR_STOP("hero-drops-lands", 416, 0.15f) {}
TOUR_STOP("hero-drops-stars", 417, 3.5f) { playerCtrl::Instance->addSkill(14); }

TOUR_STOP("hero-throws", 418, 13.5f) { playForPictures(5, 5); }
TOUR_STOP("hero-throws-bottles", 419, 1.0f) {
    for (const int skill : {19, 63, 26, 84}) playerCtrl::Instance->addSkill(skill);
}
TOUR_STOP("hero-throws-all", 420, 4.0f) {}
TOUR_STOP("hero-throws-more", 421, 0.6f) {}
