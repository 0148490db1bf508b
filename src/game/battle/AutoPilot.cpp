/*
 * Steers the hero by pressing and letting go of four keys. Five times a second wantedWay() picks
 * one direction from where the hero, the dragon, monsters and drops are, and steer() turns it into
 * keys. No plan is kept between two rounds: only the keys stay as they are until a later round
 * changes them.
 */
#include "game/battle/AutoPilot.h"

#include <array>

#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/sides.h"
#include "game/core/PoolMng.h"

COMPONENT(AutoPilot);

namespace {
constexpr float thinkSeconds = 0.2f;
constexpr float danger = 1.6f;   // units
constexpr float leash = 9.0f;    // from the dragon
constexpr float comfort = 3.0f;  // so near to him when there is nothing to do
constexpr float enough = 0.35f;  // of a direction, to press its key

// None that lies too far from the dragon.
const Object* nearestLoot(const Object& drops, Vec2 place, const DragonCtrl* dragon) {
    const Object* nearest = nullptr;
    for (const Object* drop : drops.children()) {
        if (dragon && distance(drop->position(), dragon->position()) > leash) continue;
        if (!nearest || distance(place, drop->position()) < distance(place, nearest->position()))
            nearest = drop;
    }
    return nearest;
}
}  // namespace

void AutoPilot::onStarted() {
    every(thinkSeconds, [this] { steer(wantedWay()); });
}

Vec2 AutoPilot::wantedWay() const {
    const playerCtrl* const hero = playerCtrl::Instance;
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    // An empty direction makes steer() let go of all four keys, so nobody runs on without a
    // battle.
    if (!hero || !battle) return {};
    const Vec2 place = hero->position();
    const DragonCtrl* const dragon = battle->m_DragonCtrl;
    // Comes before the monsters: beyond 9 units the way back wins even over fleeing.
    if (dragon && distance(place, dragon->position()) > leash)
        return (dragon->position() - place).normalised();
    if (const enemyCtrl* const enemy = findNearest<enemyCtrl>(place, danger, layers::enemys)) {
        return (place - enemy->position()).normalised();
    }
    if (const Object* const loot = nearestLoot(*battle->drops, place, dragon))
        return (loot->position() - place).normalised();
    // With nothing else to do he stands still within 3 units of the dragon and walks back from
    // further away.
    const bool isHome = !dragon || distance(place, dragon->position()) < comfort;
    return isHome ? Vec2{} : (dragon->position() - place).normalised();
}

void AutoPilot::steer(Vec2 way) {
    // A slanting way presses two keys: (0.6, 0.8) gives right and up, but (0.2, 0.98) only up.
    const std::array<std::pair<Key, bool>, 4> keys{{{Key::Left, way.x < -enough},
                                                    {Key::Right, way.x > enough},
                                                    {Key::Down, way.y < -enough},
                                                    {Key::Up, way.y > enough}}};
    for (const auto& [key, isDown] : keys) {
        // Passes on changes only, so a key that stays down is not pressed again each round.
        if (isDown == Input::current().isDown(key)) continue;
        isDown ? Input::current().keyDown(key) : Input::current().keyUp(key);
    }
}
