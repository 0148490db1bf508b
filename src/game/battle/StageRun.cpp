/*
 * Plays one battle from start to end in a world of its own and notes how it went. play prepares
 * the save and the attributes, seeds chance, loads the scene and puts an AutoPilot in the player's
 * place; playToTheEnd then steps the world until the battle is over or the time is up, and sum
 * reads the totals from the battle. The results are added to the fields without being cleared
 * first, so a second battle needs a new StageRun.
 */
#include "game/battle/StageRun.h"

#include <algorithm>

#include "engine/base/workedMilliseconds.h"
#include "engine/object/World.h"
#include "engine/template/Scenes.h"
#include "game/battle/AutoPilot.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/damageSources.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/towers/TowerMng.h"
#include "game/core/Config.h"
#include "game/core/names/attributes.h"
#include "game/core/names/events.h"
#include "game/growth/PlayerAttr.h"
#include "game/growth/growthSources.h"
#include "game/player/CacheUserData.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"

namespace {
double millisecondsOfStep(World& world) {
    const double before = workedMilliseconds();
    world.run(World::stepSeconds);
    return workedMilliseconds() - before;
}

// The screen of the battle does this for players.
void helpUp() {
    // Asked anew when the time is up, since by then the hero may be gone or already on his feet.
    playerCtrl* const hero = playerCtrl::Instance;
    if (hero && !hero->object().isActive()) hero->Revive(1.0f, true);
}
}  // namespace

// Everything is new, but cards and towers are open as they are for somebody who comes to this stage for the
// first time.
void StageRun::prepare() const {
    // The tables come first because the rows below are read from them, and the save is reset
    // before the settings are written, or it would wipe them.
    ExcelDB::Instance().LoadDataDB();
    CacheUserData::UpdateGameData("");  // it begins at its beginning
    const StageTable* const row = ExcelDB::Instance().StageTable(stage);
    // The stage before this one is entered as the highest reached. Without a row both settings are
    // 0.
    SettingMng::Set(settings::highestStageOrder, row ? row->Order - 1 : 0);
    SettingMng::Set(settings::highestStage, row ? row->Before : 0);
    SettingMng::Set(settings::dragonLevel, growth.dragonLevel);
    // A tower never begins below its own BaseLevel, even where the growth says less.
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable())
        SettingMng::Set(settings::towerLevel(tower.Id), std::max(growth.towerLevel, tower.BaseLevel));
    const std::string given = std::to_string(attributes::attack) + "|" + std::to_string(growth.attack) + "," +
                              std::to_string(attributes::health) + "|" + std::to_string(growth.health);
    // Replaces the hero's talents with one text of attribute|value pairs, whatever number it is
    // asked with. The text is captured by value because the function outlives this method, and it
    // is set before PlayerAttr::Init so that it is there when the attributes are set up.
    growthSources::heroTalents = [given](int) { return given; };
    PlayerAttr::Init();
    // The gain is a factor but the attribute takes a share on top: 1.55 is entered as 0.55. It
    // follows Init, so that setting up the attributes does not come after it.
    for (const TowerInfoTable& tower : ExcelDB::Instance().TowerInfoTable())
        TowerMng::GetTowerAttr(tower.Id).AddTempAttrValue(attributes::attackRate, growth.towerGain - 1.0f);
}

// The world must outlive both playToTheEnd and sum, since battle and pilot live in it.
void StageRun::play() {
    World world;
    prepare();
    BaseGameCtrl::stage = stage;
    // Both sources of chance begin from the same seed, and do so before the scene loads, so that
    // draws made while it starts repeat as well.
    BaseGameCtrl::chance = ItemMng::chance = Random(seed);
    if (!Scenes::load("GameScene")) return;
    while (!GameCtrl::Instance) world.run(World::stepSeconds);
    GameCtrl& battle = *GameCtrl::Instance;
    battle.Skip_RoleSkill = battle.Skip_TowerSkill = true;
    if (care == AutoPilot::Care::Careful) battle.adviser = AutoPilot::choose;
    AutoPilot& pilot = Object::create("pilot", &world.keptRoot()).add<AutoPilot>();
    pilot.care = care;
    // Set from within world.run, by an event; the loop in playToTheEnd sees it after the step.
    pilot.listen(events::battleOver, [this](bool win) { isWon = win; });
    pilot.listen(events::roleDied, [this, &pilot](int) {
        ++falls;
        pilot.after(Config::RoleRecoverTime, helpUp);
    });
    playToTheEnd(world, battle);
    sum(battle);
}

void StageRun::playToTheEnd(World& world, const GameCtrl& battle) {
    Onlooker onlooker;
    // Asks whether there is an outcome, not whether it is a victory: a lost battle ends the loop
    // too. When the time runs out first, isWon stays empty.
    while (!isWon && static_cast<float>(steps) * World::stepSeconds < mostSeconds) {
        const double taken = millisecondsOfStep(world);
        ++steps;
        milliseconds += taken;
        slowest = std::max(slowest, taken);
        // The step that decides the battle counts in time and cost, but the field is no longer
        // looked at.
        if (isWon) break;
        mostEnemies = std::max(mostEnemies, battle.enemys->childCount());
        onlooker.look(battle, World::stepSeconds);
    }
    seen = onlooker.impressions();
    // Until here the field holds the sum of all steps; now it becomes the average. The max avoids
    // dividing by zero if no step was made.
    milliseconds /= std::max(steps, 1);
    seconds = static_cast<float>(steps) * World::stepSeconds;
}

void StageRun::sum(const GameCtrl& battle) {
    towerLevel = battle.m_CrystalLv;
    towers = static_cast<int>(battle.side().towerIds.size());
    if (const DragonCtrl* const dragon = battle.m_DragonCtrl) dragonHealth = dragon->curHp / dragon->maxHp;
    for (const auto& [key, damage] : battle.towerDamage) {
        // The dragon's damage is kept in the same map as the towers' and is told apart by its key.
        // Kills are not split this way.
        const bool isDragon = key == damageSources::statisticsKey(damageSources::dragon);
        (isDragon ? dragonDamage : towerDamage) += damage;
    }
    for (const auto& [key, count] : battle.towerKill) kills += count;
    const playerCtrl* const hero = playerCtrl::Instance;
    // Without a hero his level and damage keep their defaults, while the figures of towers and
    // dragon are already in.
    if (!hero) return;
    heroLevel = hero->m_Level;
    for (const auto& [type, damage] : hero->typeDamage) heroDamage += damage;
    for (const auto& [type, count] : hero->typeKill) kills += count;
}
