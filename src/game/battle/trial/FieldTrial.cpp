/*
 * Measures what the hero, the dragon and the towers achieve in a battle under even conditions.
 * run() prepares the player, enters a stage and hands the battle to a Field, which empties it,
 * fills it with its own monsters and then goes on step by step. Each step sets the scene, lets the
 * world run and reads what has changed; health is then put back, so that the next step begins
 * alike. The sums become a report at the end, and the gold of a victory is added last.
 */
#include "game/battle/trial/FieldTrial.h"

#include <deque>

#include "engine/input/Input.h"
#include "engine/object/World.h"
#include "engine/physics/Body.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/damageSources.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/stage/Settlement.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/battle/trial/StageRun.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/attributes.h"
#include "game/core/names/grades.h"
#include "game/core/names/items.h"
#include "game/core/names/orbs.h"
#include "game/core/names/settings/progress.h"
#include "game/growth/PlayerAttr.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"

namespace {
using Report = FieldTrial::Report;
using enum FieldTrial::Meter;

constexpr int stage = 5;  // the first one without anything of its own
constexpr int grumbler = 1;
constexpr float sturdy = 1e3f, leastAttack = 100.0f;  // a monster stands so many of her blows
constexpr int crowdSize = 40;
constexpr float quietSeconds = 6.0f;   // until the first one comes: what is new casts sooner once
constexpr float life = 8.0f;           // seconds until a monster is replaced
constexpr float letterSeconds = 0.1f;  // from one to the next, and as often some ink
constexpr float walkSeconds = 0.8f;    // seconds that the hero walks, and rests
constexpr int highLevel = 40;          // no card comes in between

// Needs a battle that has begun, with a hero and a dragon in it. It keeps references to the battle
// and the plan, so both must outlast it.
class Field {
public:
    Field(GameCtrl& battle, const FieldTrial& plan)
        : battle(battle), plan(plan), hero(*playerCtrl::Instance) {
        // The waves go first, so that none of them refills the field once the early monsters are
        // destroyed.
        battle.waves = {};
        for (Object* early : battle.enemys->children()) destroy(early);
        World::current().run(quietSeconds);
        const bool isLone = plan.crowd == FieldTrial::Lone;
        for (int i = 0; i < (isLone ? 1 : crowdSize); ++i) bring();
        hero.m_Level = battle.m_CrystalLv = highLevel;
        keep(hero), keep(dragon());
        for (TowerCtrl* tower : battle.side().standing()) {
            // A broken tower is passed over, here and in watchOurs(), since keep() would give it
            // health again.
            if (tower->curHp > 0.0f) keep(*tower);
        }
    }

    void step() {
        // Everything that changes the scene comes before the world runs, and everything that
        // measures comes after it, so each difference belongs to exactly one step.
        replace();
        drop();
        steer();
        const Vec2 before = hero.position();
        World::current().run(World::stepSeconds);
        now += World::stepSeconds;
        sums[HeroSpeed] += distance(before, hero.position()) / World::stepSeconds;
        watchOurs();
        watchMonsters();
        watchShots();
    }

    Report report() const {
        Report all = sums;
        const double steps = now / World::stepSeconds;
        all[HeroSpeed] /= steps;
        // A shot counts once for each step in which it was seen, so long flights weigh more: 10
        // steps at speed 5 and 30 at speed 10 give 350 / 40 = 8.75. At least 1 is divided by, in
        // case there was no shot at all.
        all[ShotSpeed] /= std::max(shotSteps, 1);
        for (const auto meter : {MonsterSpeed, Distance, Held, Slowed})
            all[meter] /= std::max(monsterSteps, 1);
        for (const auto& [kind, damage] : hero.typeDamage) all[HeroDamage] += damage;
        for (const auto& [kind, count] : hero.typeKill) all[Answers] += count;
        // The dragon's damage stands in the same table as that of the towers, and only its key
        // tells them apart.
        for (const auto& [key, damage] : battle.statistics.towerDamage)
            all[key == damageSources::dragonsKey ? DragonDamage : TowerDamage] += damage;
        for (const auto& [key, count] : battle.statistics.towerKill) all[Answers] += count;
        // From here on the values are those at the end of the trial, not sums over its steps.
        all[KillBonus] = hero.m_EnemyKillAddAtkRate;
        all[Grounds] = battle.side().GroundCount;
        all[HeroHealth] = hero.maxHp;
        all[DragonHealth] = dragon().maxHp;
        for (const TowerCtrl* tower : battle.side().standing()) all[TowerHealth] += tower->maxHp;
        return all;
    }

private:
    struct Monster {
        LifeRef<enemyCtrl> self;
        float health;
        Vec2 place;
    };

    static DragonCtrl& dragon() { return *BaseGameCtrl::m_DragonCtrl; }
    void keep(LivingObject& one) const { one.curHp = one.maxHp * plan.kept; }
    // Rests on the order of the enumerators: whatever is declared before Frail is sturdy, so a new
    // kind of crowd must be put on the proper side of it.
    bool areSturdy() const { return plan.crowd < FieldTrial::Frail; }

    void bring() {
        const bool isLone = plan.crowd == FieldTrial::Lone;
        const Vec2 somewhere = direction(luck.between(0.0f, 360.0f)) * luck.between(4.0f, 7.0f);
        const Vec2 place = isLone ? beholder() + plan.ahead : somewhere;
        enemyCtrl* const one = battle.CreateOneEnemy(place, grumbler, 1, "", false, 0);
        if (!one) return;
        // An attack of 250 makes a health of 250000; one of 40 counts as 100 and makes 100000. The
        // others get just what the plan says.
        one->maxHp = one->curHp =
            areSturdy() ? sturdy * std::max(hero.Attr(attributes::attack), leastAttack) : plan.health;
        if (isLone) one->pose(plan.seconds);
        if (plan.crowd == FieldTrial::Leaders || plan.crowd == FieldTrial::FrailLeaders)
            one->m_EnemyGrade = grades::elite;
        crowd.push_back({one, one->curHp, place});
    }

    // The first standing tower, or the hero when there is none; the lone monster is placed as seen
    // from there.
    Vec2 beholder() const {
        const std::vector<TowerCtrl*> towers = battle.side().standing();
        return towers.empty() ? hero.position() : towers.front()->position();
    }

    // The oldest one leaves for a new one.
    void replace() {
        if (plan.crowd == FieldTrial::Lone || now < nextMonster) return;
        // 8 seconds for 40 monsters make one every 0.2 seconds, so a full crowd has changed
        // completely after 8. Adding to the old time keeps this pace even if a step comes a little
        // late.
        nextMonster += life / crowdSize;
        // The oldest one goes only when the crowd is full; after losses a new one just fills a
        // gap. watchMonsters() has dropped the fallen, so the front still has its object. What
        // health it had left never enters MonstersLost.
        if (crowd.size() >= crowdSize) {
            PoolMng::Instance().Despawn(crowd.front().self->object());
            crowd.pop_front();
        }
        bring();
    }

    void drop() {
        if (now < nextLetter) return;
        nextLetter += letterSeconds;
        for (const int item : {items::smallOrb, items::ink})
            battle.DropItem(item, {luck.between(-6.0f, 6.0f), luck.between(-6.0f, 6.0f)}, 1,
                            {.liesThere = true});
    }

    // Round in a square, with a rest at each corner.
    void steer() const {
        constexpr Key ways[] = {Key::Right, Key::Up, Key::Left, Key::Down};
        // Even strides walk and odd ones rest. At 1.7 seconds, ahead included, it is stride 2,
        // which is ways[1], Up; after eight strides, or 6.4 seconds, the square is closed.
        const int strides = static_cast<int>((now + ahead) / walkSeconds);
        const Key wanted = strides % 2 ? Key::None : ways[strides / 2 % 4];
        for (const Key way : ways) {
            // A key is touched only when its state has to change. Key::None is none of the four,
            // so a rest lets go of them all.
            if (Input::current().isDown(way) == (way == wanted)) continue;
            way == wanted ? Input::current().keyDown(way) : Input::current().keyUp(way);
        }
    }

    void watch(LivingObject& one, double& lost, double& healed) {
        // Compares with the health that keep() left after the last step. With a maxHp of 200 and a
        // kept of 0.5 that is 100, so 90 adds 10 to the losses. Blows and healing within one step
        // cancel out, and only the rest is counted.
        const double change = one.curHp - one.maxHp * plan.kept;
        (change < 0.0 ? lost : healed) += std::abs(change);
        keep(one);
    }

    void watchOurs() {
        watch(hero, sums[HeroLost], sums[HeroHealed]);
        watch(dragon(), sums[DragonLost], sums[DragonHealed]);
        // Gathers what the towers regain, because watch() asks for a place to put it; the report
        // doesn't get it.
        double repaired = 0.0;
        for (TowerCtrl* tower : battle.side().standing()) {
            if (tower->curHp > 0.0f) watch(*tower, sums[TowersLost], repaired);
        }
        // Taken away as it is counted, so each step finds only what is new, and nothing piles up
        // in the battle.
        sums[Experience] += std::exchange(hero.m_Exp, 0.0f);
        sums[Ink] += std::exchange(battle.TempItems[items::ink], 0.0f);
    }

    void watchMonsters() {
        std::erase_if(crowd, [this](Monster& one) {
            const bool isStanding = one.self && one.self->curHp > 0.0f;
            // Whoever has fallen or is gone counts as 0, so a blow of 50 against the last 30 adds
            // 30, not 50.
            sums[MonstersLost] += one.health - (isStanding ? one.self->curHp : 0.0f);
            if (!isStanding) return true;
            ++monsterSteps;
            sums[MonsterSpeed] +=
                distance(std::exchange(one.place, one.self->position()), one.place) / World::stepSeconds;
            sums[Distance] += distance(one.place, dragon().position());
            sums[Held] += one.self->isHeld();
            sums[Slowed] += one.self->isSlowed();
            // Filling up comes after the loss has been counted and before the new health is noted;
            // in another order the refill would show up as a negative loss in the next step.
            if (areSturdy()) one.self->curHp = one.self->maxHp;
            // Set again with each step, so the frost never runs out.
            if (plan.crowd == FieldTrial::Frozen) one.self->freezeTime = life;
            one.health = one.self->curHp;
            return false;
        });
    }

    void watchShots() {
        for (const Object* shot : battle.bullets->children()) {
            // Shots that aren't active stay among the children, and they would pull the average
            // down.
            const Body* const body = shot->isActive() ? shot->find<Body>() : nullptr;
            if (!body) continue;
            ++shotSteps;
            sums[ShotSpeed] += body->velocity().length();
        }
    }

    GameCtrl& battle;
    const FieldTrial& plan;
    playerCtrl& hero;
    // Must be declared after plan, whose seed it takes, and before ahead, which makes the first
    // draw: members are set up in the order of their declaration.
    Random luck{plan.seed};  // its own: whatever the battle draws, the same ones come
    // Of her first round, or a tower that acts as often as she comes round always meets the same crowd.
    const float ahead = luck.between(0.0f, 8.0f * walkSeconds);
    std::deque<Monster> crowd;  // the oldest first
    float now = 0.0f, nextMonster = 0.0f, nextLetter = 0.0f;
    Report sums{};
    int monsterSteps = 0, shotSteps = 0;
};
}  // namespace

// The order counts: the tables are loaded before anything else is set up, own() may still change
// the progress set just before it, and prepare() finds a battle that has already run one step. The
// same seed and plan give the field the same draws.
FieldTrial::Report FieldTrial::run() const {
    BaseGameCtrl::nextChance = ItemMng::chance = Random(seed);
    ExcelDB::Instance().LoadDataDB();
    SettingMng::Set(settings::highestStage, stage - 1);
    if (own) own();
    PlayerAttr::Init();
    GameCtrl* const battle = dynamic_cast<GameCtrl*>(enterBattle(BattleKind::road, stage));
    // Without such a battle the report stays empty, and prepare() isn't called.
    if (!battle) return {};
    World::current().run(World::stepSeconds);
    if (prepare) prepare(*battle);
    Field field(*battle, *this);
    // Part of a step at the end of the time is dropped.
    for (int steps = static_cast<int>(seconds / World::stepSeconds); steps > 0; --steps) field.step();
    Report report = field.report();
    // The gold is counted before and after the payment, so only what the victory brings is
    // reported and not what own() or the battle gave.
    const int before = ItemMng::ItemCount(items::gold, 0);
    Settlement(*battle).payVictory();
    report[Gold] = ItemMng::ItemCount(items::gold, 0) - before;
    return report;
}
