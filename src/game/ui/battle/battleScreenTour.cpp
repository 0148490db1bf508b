#include "engine/template/Scenes.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/core/Tour.h"
#include "game/core/names/events.h"

// Each screen over a battle that is going on.
namespace {
constexpr int kingGrudge = 58;

void fight(int stage) {
    BaseGameCtrl::stage = stage;
    BaseGameCtrl::chance = Random(7);
    Scenes::load("GameScene");
}
}  // namespace

TOUR_STOP("battle-wave", 420, 8.6f) {
    fight(6);
}
TOUR_STOP("battle-wave-announced", 421, 0.3f) { fire(events::waveAnnounced, false); }
TOUR_STOP("battle-boss", 422, 0.3f) {
    fire(events::waveAnnounced, true);
    fire(events::bossAppeared, 1, kingGrudge);
    fire(events::bossAppeared, 2, kingGrudge + 1);
    fire(events::bossHurt, 2, 0.4f);
}
TOUR_STOP("battle-hero-down", 423, 2.5f) {
    fire(events::bossDied, 1);
    fire(events::bossDied, 2);
    if (playerCtrl* const hero = playerCtrl::Instance) hero->addHp(-hero->maxHp * 2.0f);
}
