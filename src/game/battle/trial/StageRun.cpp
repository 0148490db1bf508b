/*
 * Plays one battle from its beginning to an outcome or a time limit, and notes how it went and
 * what it cost. enterBattle clears the last scene and runs the world until the new battle is
 * there; play then sets up a pilot that also listens for the end and for the hero's falls.
 * playToTheEnd runs the world in steps of fixed length and lets an Onlooker look after each, and
 * sum reads the totals from the battle while it still exists. Time is the number of steps times
 * their length, so it does not depend on the machine's speed.
 */
#include "game/battle/trial/StageRun.h"

#include <algorithm>

#include "engine/base/workedMilliseconds.h"
#include "engine/object/World.h"
#include "engine/render/Pictures.h"
#include "engine/template/Scenes.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/damageSources.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/trial/AutoPilot.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/events/fighters.h"
#include "game/player/CacheUserData.h"
#include "game/player/ItemMng.h"

namespace {
constexpr float early = 120.0f;  // seconds

double millisecondsOfStep() {
    const double before = workedMilliseconds();
    World::current().run(World::stepSeconds);
    return workedMilliseconds() - before;
}

// The screen of the battle does this for players.
void helpUp() {
    // A debate gets no help. The hero is looked up when the delay is over, not when he fell, and
    // is left alone if he is already active again.
    playerCtrl* const hero = PoolMng::battle.is(Fight::Debate) ? nullptr : playerCtrl::Instance;
    if (hero && !hero->object().isActive()) hero->Revive(1.0f, true);
}
}  // namespace

BaseGameCtrl* enterBattle(const BattleKind& kind, int number) {
    // All of the last battle ends first: its choice would go on, and letters would fly to nobody.
    Object& last = World::current().sceneRoot();
    while (!last.children().empty()) destroyNow(last.children().back());
    CacheUserData::UpdateGameData("");
    CacheUserData::UpdateTMGameData("");
    // Has to be set before the load, as the chosen fight names the scene.
    chosenFight = kind.fight(number);
    if (!Scenes::load(chosenFight->scene())) return nullptr;
    // It comes once its pictures are there. We wait for them now, or the battle began at another moment each
    // time, and with the same seed could end otherwise.
    while (!PoolMng::GetGameCtrl()) {
        Pictures::current().finishLoading();
        World::current().run(World::stepSeconds);
    }
    return PoolMng::GetGameCtrl();
}

void StageRun::play() {
    // Both have to be seeded before enterBattle, which already runs steps of the world while the
    // battle is loading.
    BaseGameCtrl::nextChance = ItemMng::chance = Random(seed);
    BaseGameCtrl* const entered = enterBattle(*kind, stage);
    if (!entered) return;
    BaseGameCtrl& battle = *entered;
    battle.choices.skipAll();
    if (care != AutoPilot::Care::None) battle.choices.adviser = taste;
    AutoPilot& pilot = Object::create("pilot", &World::current().keptRoot()).add<AutoPilot>();
    pilot.care = care;
    pilot.listen(events::battleOver, [this](bool win) { isWon = win; });
    pilot.listen(events::roleDied, [this, &pilot](int) {
        ++falls;
        // The step now running is not in steps yet, so a fall counts by the time at which its step
        // began.
        earlyFalls += static_cast<float>(steps) * World::stepSeconds < early;
        pilot.after(static_cast<float>(playerCtrl::secondsDown()), helpUp);
    });
    playToTheEnd(battle);
    sum(battle);
}

void StageRun::playToTheEnd(const BaseGameCtrl& battle) {
    Onlooker onlooker;
    // isWon is empty until the battle is over, so this asks whether there is an outcome: a defeat
    // holds false and ends the loop as well.
    while (!isWon && static_cast<float>(steps) * World::stepSeconds < mostSeconds) {
        if (watch) watch(static_cast<float>(steps) * World::stepSeconds);
        const double taken = millisecondsOfStep();
        ++steps;
        milliseconds += taken;
        slowest = std::max(slowest, taken);
        // The last step is counted and timed, but nobody looks at the battle after it.
        if (isWon) break;
        mostEnemies = std::max(mostEnemies, battle.enemys->childCount());
        onlooker.look(battle, World::stepSeconds);
        noteNewTowers(battle);
    }
    seen = onlooker.impressions();
    // Until here milliseconds was the sum of all steps. The 1 avoids a division by zero when
    // mostSeconds allows none.
    milliseconds /= std::max(steps, 1);
    seconds = static_cast<float>(steps) * World::stepSeconds;
}

void StageRun::noteNewTowers(const BaseGameCtrl& battle) {
    for (const auto& [ground, type] : battle.side().towerIds) {
        float& builtAt = eachTower.at(static_cast<std::size_t>(type)).builtAt;
        // Only the first tower of a type sets the time; later ones leave it. The step is already
        // counted, so the time is above the 0 that means never.
        if (builtAt == 0.0f) builtAt = static_cast<float>(steps) * World::stepSeconds;
    }
}

void StageRun::sum(const BaseGameCtrl& battle) {
    towerLevel = battle.m_CrystalLv;
    towers = static_cast<int>(battle.side().towerIds.size());
    if (const DragonCtrl* const dragon = battle.m_DragonCtrl) dragonHealth = dragon->curHp / dragon->maxHp;
    for (const auto& [key, damage] : battle.statistics.towerDamage) {
        // The dragon's damage lies among that of the towers under a key of its own. It is kept out
        // of eachTower, whose index is the tower's type.
        const bool isDragon = key == damageSources::statisticsKey(damageSources::dragon);
        (isDragon ? dragonDamage : towerDamage) += damage;
        if (!isDragon) eachTower.at(static_cast<std::size_t>(key)).damage = damage;
    }
    for (const auto& [key, count] : battle.statistics.towerKill) kills += count;
    const playerCtrl* const hero = playerCtrl::Instance;
    if (!hero) return;
    heroLevel = hero->m_Level;
    constexpr int quillShot = 1, starQuill = 21;  // whose damage counts as that of the first
    // With weapon 21 the damage is looked up under 1, or weaponDamage would miss it. heroDamage
    // takes all types either way.
    const int weapon = hero->weaponKind() == starQuill ? quillShot : hero->weaponKind();
    for (const auto& [type, damage] : hero->typeDamage) {
        heroDamage += damage;
        if (type == weapon) weaponDamage += damage;
    }
    for (const auto& [type, count] : hero->typeKill) kills += count;
}
