/*
 * Starts stages with special rules, or a pet, and puts the hero where there is something to see. A
 * stop with play begins a new battle, and the visits after it need that battle to be running. With
 * no hero there, a visit does nothing.
 */
#include "game/battle/GameCtrl.h"
#include "game/battle/hero/BattlePet.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/trial/stageForPictures.h"
#include "game/core/names/settings/petsInBattle.h"
#include "game/core/tour/Tour.h"
#include "game/player/SettingMng.h"

// Stages on which something is different. What stands far away gets a visit.
namespace {
void play(int stage) { playForPictures(stage, 4); }
// He is set down there at once and does not walk, so nothing on the way is touched.
void visit(Vec2 place) {
    if (playerCtrl* const hero = playerCtrl::Instance) hero->setPosition(place);
}
}  // namespace

TOUR_STOP("rule-cabinet", 470, 3.5f) { play(3); }
TOUR_STOP("rule-cabinet-opens", 471, 3.0f) { visit({-4.0f, 11.0f}); }
TOUR_STOP("rule-cabinet-far", 471, 1.5f) { visit({4.0f, -8.0f}); }  // the screen's edge points at it
TOUR_STOP("rule-nap", 472, 3.5f) { play(23); }
TOUR_STOP("rule-nap-ends", 473, 2.0f) { visit({5.0f, -15.0f}); }
TOUR_STOP("rule-letters", 474, 4.2f) { play(63); }
TOUR_STOP("rule-stops", 475, 4.0f) { play(128); }
TOUR_STOP("rule-stops-land", 476, 0.35f) {}
TOUR_STOP("rule-ink", 477, 2.0f) { play(43); }
TOUR_STOP("rule-ink-nips", 478, 1.0f) {
    // The puddle is looked up by its name in the scene, because its place is not known beforehand.
    // If none lies there, he stays where he is.
    if (const Object* const puddle = sceneRoot().descendant("wetInk")) visit(puddle->position());
}

TOUR_STOP("pet-follows", 480, 4.0f) {
    // Set before play, so that the new battle already finds the pet. It is not taken back here,
    // and the later stops keep it.
    SettingMng::Set(settings::battlePet, 1);
    play(2);
}
TOUR_STOP("pet-lent", 481, 0.1f) { play(9); }
TOUR_STOP("pet-mumbles", 482, 1.0f) { visit({0.0f, 14.0f}); }
TOUR_STOP("pet-asks", 482, 1.0f) {
    if (const BattlePet* const pet = findInScene<BattlePet>()) visit(pet->position());
}
TOUR_STOP("trial", 483, 4.0f) { play(GameCtrl::swordTrial); }
