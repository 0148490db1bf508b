/*
 * Plays a battle by itself for a set time and adds up how hero, dragon and towers fare. In each
 * step run steers the hero, lets the field bring monsters, moves the world on and then measures.
 * Health is put back to the same share after each measurement, so losses are summed step by step.
 * Damage and kills are read once at the end from the battle's own totals.
 */
#include "game/battle/FieldTrial.h"

#include <deque>

#include "engine/input/Input.h"
#include "engine/object/World.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/StageRun.h"
#include "game/battle/damageSources.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/growth/PlayerAttr.h"
#include "game/player/ItemMng.h"

namespace {
constexpr int stage = 5;  // the first one without anything of its own
constexpr int grumbler = 1;
constexpr float stride = 1.5f;  // seconds until the hero turns
constexpr float kept = 0.6f;    // of all health: there is something to heal, and nobody is in danger

// Everybody comes from all sides, and the oldest one leaves when there are too many.
class Field {
public:
    Field(GameCtrl& battle, const FieldTrial& plan) : battle(battle), plan(plan) {
        // The stage's own waves and the monsters already there are removed first, so that the
        // crowd consists of those brought here.
        battle.waves = {};
        for (Object* early : battle.enemys->children()) destroy(early);
        for (int i = 0; i < size(); ++i) bring();
    }

    void step() {
        now += World::stepSeconds;
        if (plan.crowd == FieldTrial::Lone) return;
        while (!crowd.empty() && !crowd.front()) crowd.pop_front();
        if (now < nextCome) return;
        // One comes every 8 / 40 = 0.2 seconds. A full crowd is thus replaced in 8 seconds, about
        // as long as a monster stays that nobody kills.
        nextCome += life / static_cast<float>(size());
        // Only those gone from the front have been removed so far; others that died still count
        // until they get there. The front one is alive here, so it can be despawned.
        if (static_cast<int>(crowd.size()) >= size()) {
            PoolMng::Instance().Despawn(crowd.front()->object());
            crowd.pop_front();
        }
        bring();
    }

private:
    static constexpr float life = 8.0f;  // seconds
    int size() const { return plan.crowd == FieldTrial::Lone ? 1 : 40; }

    void bring() {
        const bool isLone = plan.crowd == FieldTrial::Lone;
        const Vec2 place = isLone ? Vec2{0.0f, 3.0f}
                                  : direction(BaseGameCtrl::chance.between(0.0f, 360.0f)) *
                                        BaseGameCtrl::chance.between(4.0f, 7.0f);
        enemyCtrl* const one = battle.CreateOneEnemy(place, grumbler, 1, "", false, 0);
        if (!one) return;
        // The health from the stage is replaced after creation, the maximum along with the current
        // value.
        one->maxHp = one->curHp = plan.crowd == FieldTrial::Frail ? 100.0f : 1e5f;
        if (isLone) one->pose(plan.seconds);
        crowd.emplace_back(one);
    }

    GameCtrl& battle;
    const FieldTrial& plan;
    std::deque<LifeRef<enemyCtrl>> crowd;
    float now = 0.0f, nextCome = 0.0f;
};

// Round in a square, so that she looks to all sides.
void steer(float now) {
    constexpr Key ways[] = {Key::Right, Key::Up, Key::Left, Key::Down};
    // After 4 seconds 4 / 1.5 is cut to 2, which is Left; at 6 seconds the index is 4, which wraps
    // round to Right.
    const Key wanted = ways[static_cast<int>(now / stride) % 4];
    for (const Key way : ways) {
        // Keys already in the wanted state are left alone, so a press or release is sent only when
        // the way changes.
        if (Input::current().isDown(way) == (way == wanted)) continue;
        way == wanted ? Input::current().keyDown(way) : Input::current().keyUp(way);
    }
}

// What somebody has lost and gained since the last step.
void watch(LivingObject& one, double& lost, double* healed = nullptr) {
    // With a maximum of 100 the mark is 60: the hero at 52 has lost 8, at 65 gained 5. Loss and
    // healing within one step offset each other, so only the difference is seen.
    const double change = one.curHp - one.maxHp * kept;
    (change < 0.0 || !healed ? lost : *healed) += std::abs(change);
    one.curHp = one.maxHp * kept;
}
}  // namespace

FieldTrial::Report FieldTrial::run() const {
    Report report{};
    // Both sources of chance start from the same seed, before anything is loaded or entered, so
    // that their draws repeat from run to run.
    BaseGameCtrl::chance = ItemMng::chance = Random(seed);
    ExcelDB::Instance().LoadDataDB();
    // Runs once the tables are loaded and before the attributes are set up, so they can take in
    // what it changes.
    if (own) own();
    PlayerAttr::Init();
    GameCtrl* const battle = dynamic_cast<GameCtrl*>(enterBattle(BattleKind::road, stage));
    if (!battle) return report;
    World& world = World::current();
    world.run(World::stepSeconds);
    if (prepare) prepare(*battle);
    playerCtrl& hero = *playerCtrl::Instance;
    DragonCtrl& dragon = *BaseGameCtrl::m_DragonCtrl;
    Field field(*battle, *this);
    const auto keep = [](LivingObject& one) { one.curHp = one.maxHp * kept; };
    // Must come before the first watch, which would otherwise count the health above the mark as
    // healed: 40 of 100 for a hero in full health.
    keep(hero), keep(dragon);
    for (TowerCtrl* tower : battle->side().standing()) keep(*tower);
    for (float now = 0.0f; now < seconds; now += World::stepSeconds) {
        steer(now);
        field.step();
        const Vec2 before = hero.position();
        world.run(World::stepSeconds);
        // Summed step by step, because the hero walks in a square and may end close to where she
        // began.
        report[HeroWalked] += distance(before, hero.position());
        watch(hero, report[HeroLost], &report[HeroHealed]);
        watch(dragon, report[DragonLost], &report[DragonHealed]);
        for (TowerCtrl* tower : battle->side().standing()) watch(*tower, report[TowersLost]);
        for (const Object* one : battle->enemys->children()) {
            const enemyCtrl* const enemy = one->find<enemyCtrl>();
            // Counted in seconds per monster: ten held for half a second add 5.
            if (enemy && enemy->isHeld()) report[Held] += World::stepSeconds;
        }
    }
    for (const auto& [kind, damage] : hero.typeDamage) report[HeroDamage] += damage;
    for (const auto& [kind, count] : hero.typeKill) report[Answers] += count;
    // The dragon's damage stands among that of the towers under a key of its own and is split off
    // here. Kills are not split: those of hero, towers and dragon all go into Answers.
    for (const auto& [key, damage] : battle->statistics.towerDamage)
        report[key == damageSources::dragonsKey ? DragonDamage : TowerDamage] += damage;
    for (const auto& [key, count] : battle->statistics.towerKill) report[Answers] += count;
    report[HeroHealth] = hero.maxHp;
    report[DragonHealth] = dragon.maxHp;
    for (TowerCtrl* tower : battle->side().standing()) report[TowerHealth] += tower->maxHp;
    return report;
}
