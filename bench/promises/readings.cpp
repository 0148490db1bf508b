// Where one sees an attribute at work.
#include <fmt/format.h>

#include <algorithm>

#include "Promise.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/enemies/EnemyHit.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/towerTables.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/gains.h"
#include "game/core/names/attributes/gifts.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/attributes/hits.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/settings/levels.h"
#include "game/player/SettingMng.h"

namespace {
using enum FieldTrial::Meter;

// ---- under which circumstances ----

constexpr int flockOfQuills = 7, paperweight = 12, waxSeals = 61, paperCut = 71, pencils = 85,
              toAndFro = 99;  // skills

void give(int attribute, float value) {
    // Goes to Wren as a gift within the battle, so she has to be there already; hence these
    // helpers serve as prepare and not as own.
    playerCtrl::Instance->AddBattleAttr(BattleGift::SecondWind, attribute, value, true);
}
void build(GameCtrl& battle) { battle.AddTowerSkill(quillTower, true); }
// With a hundred points of great hits, a change in great damage shows in each hit, which is what
// the factor greatest assumes. beSharp() does the same for Wren.
void buildSharp(GameCtrl& battle) {
    TowerMng::GetTowerAttr(quillTower).AddTempAttrValue(attributes::greatHits, 100.0f);
    build(battle);
}
void beSharp(GameCtrl&) { give(attributes::greatHits, 100.0f); }
void beStrong(GameCtrl&) {
    playerCtrl::Instance->addTestSkill(flockOfQuills);
    // The attack rate is counted in shares and not in percent, as its factor of 1.0 below shows:
    // 10 means eleven times the damage. Great hits are counted in percent.
    give(attributes::attackRate, 10.0f);
}
void cutStrongly(GameCtrl&) {
    playerCtrl::Instance->addTestSkill(paperCut);
    give(attributes::attackRate, 10.0f);
}
// Over eleven days, more than a battle lasts.
void beSafe(GameCtrl&) { playerCtrl::Instance->m_HurtlessTime = 1e6f; }
// Without skills of her own, what the monsters lose comes from the attribute under trial.
void beIdle(GameCtrl&) { playerCtrl::Instance->RemoveAllSkills(); }
void letAMinutePass(GameCtrl& battle) {  // the clock stands while no waves come
    battle.after(10.0f, [] { BaseGameCtrl::m_DragonCtrl->GemAddHpByTimeGone(); });
}
void fallInTheFight(GameCtrl& battle) {
    // Far more than she can have, so that she falls whatever her health is. The ten seconds let
    // the fight get going first.
    battle.after(10.0f, [] { playerCtrl::Instance->addHp(-1e9f); });
}
void drinkTea(GameCtrl&) { playerCtrl::Instance->AddPassiveSkill(1005); }
// The skill is a template argument, so that each one makes a plain function which the tables below
// can name without a lambda.
template <int skill>
void know(GameCtrl&) {
    playerCtrl::Instance->addTestSkill(skill);
}

void keepAlight(GameCtrl& battle) {  // as others would, but without any damage
    // Burning wears off, so it is renewed twice a second, which also reaches monsters that came
    // later. Children without an enemyCtrl are passed over.
    battle.every(0.5f, [&battle] {
        for (const Object* one : battle.enemys->children()) {
            if (enemyCtrl* const enemy = one->find<enemyCtrl>()) enemy->Burn({.times = 2}, 0);
        }
    });
}

// Stands for "no factor" and is compared exactly in addGift(), so no reading can have a true
// factor of 0.
constexpr double anything = 0.0;  // no number says how much
// A point of great hits turns one hit in a hundred into a great one, which adds 0.01 * (factor -
// 1). A point of great damage adds 0.01 to the factor itself, which is measured against that
// factor, as all hits are great by then. If it were 2.0, 10 points would promise 0.1 for the first
// and 0.05 for the second.
constexpr double greater = 0.01 * (EnemyHit::greatFactor - 1.0), greatest = 0.01 / EnemyHit::greatFactor;

// The share expected is factor * value; a negative factor means that the meter shall fall. Only
// prepare and the other circumstances of where last, as addGift() puts its own function in place
// of own.
struct Reading {
    int attribute;
    FieldTrial::Meter meter;
    double factor;  // what the meter grows by for each point of the attribute
    FieldTrial where{};
};
using Readings = std::vector<Reading>;

const Readings& ofWren() {
    // Strength and tower are read at the first call, and the factors made from them stay for good.
    // They turn flat points into shares: if Kettle had an attack of 200, 50 points would promise
    // 0.25. Whoever changes his level or the tower before that first call changes these promises.
    static const DragonAttr::Strength kettle = DragonAttr::Instance().GetDragonAtkHp();
    static const TowerAttr& tower = TowerMng::GetTowerAttr(quillTower);
    // An attribute should stand here once, since the first match is taken. Where a factor is a
    // fraction, the attribute raises only a part of the whole: for 33, a value of 1 adds 0.4 to
    // 1.4, which is 0.29.
    static const Readings all{
        {0, HeroDamage, 0.45},  // the first minute
        {attributes::flyingSpeed, ShotSpeed, 1.0},
        {attributes::armour, HeroLost, -1.0},
        {attributes::waitingTime, HeroDamage, -1.2, {.crowd = FieldTrial::Lone}},
        {attributes::lastingTime, HeroDamage, 1.0, {.prepare = know<waxSeals>}},
        {attributes::letterReach, Experience, 0.01},
        {11, HeroHealed, 200.0},  // half a percent a second comes back without it
        {attributes::experience, Experience, 1.0},
        {attributes::goldOfBattles, Gold, 0.5},
        {attributes::ink, Ink, 1.0},
        {attributes::size, HeroDamage, 1.5, {.prepare = know<paperweight>}},
        {attributes::greatHits, HeroDamage, greater, {.prepare = know<flockOfQuills>}},
        {attributes::attackRate, HeroDamage, 1.0},
        {attributes::healthRate, HeroHealth, 1.0},
        {attributes::greatDamage, HeroDamage, greatest, {.prepare = beSharp}},
        {20, HeroSpeed, 1.0, {.crowd = FieldTrial::Lone}},
        {21, HeroDamage, anything, {.prepare = fallInTheFight}},
        {24, MonstersLost, anything, {.prepare = beIdle}},
        {25, HeroDamage, 1.0},
        {26, HeroDamage, 1.0, {.crowd = FieldTrial::Frozen}},
        {27, Answers, anything},
        {28, HeroDamage, 1.0},
        {attributes::highSpirits, HeroDamage, 1.0},
        {30, HeroLost, -1.0 / 30.0},
        {31, HeroSpeed, 1.0, {.prepare = beSafe}},
        {32, MonsterSpeed, anything, {.crowd = FieldTrial::Lone, .prepare = know<toAndFro>}},
        {33, HeroDamage, 0.4 / 1.4, {.prepare = drinkTea}},
        {36, HeroDamage, 1.0},
        {37, HeroDamage, 1.0},
        {38, HeroDamage, anything, {.crowd = FieldTrial::Frail}},
        {39, HeroDamage, 1.0, {.prepare = know<paperCut>}},
        {40, HeroDamage, anything, {.prepare = know<paperCut>}},
        {41, KillBonus, 1.0, {.crowd = FieldTrial::Frail, .prepare = cutStrongly}},
        {42, HeroDamage, 0.1, {.prepare = know<pencils>}},
        {43, HeroDamage, 0.2, {.prepare = know<pencils>}},
        {44, HeroDamage, anything, {.crowd = FieldTrial::Frail, .prepare = know<pencils>}},
        {48, HeroDamage, 0.5, {.prepare = know<toAndFro>}},
        {116, HeroDamage, 1.0, {.crowd = FieldTrial::Leaders}},
        {117, HeroDamage, 1.0, {.crowd = FieldTrial::Frozen}},
        {attributes::dragonAttack, DragonDamage, 1.0 / kettle.attack},
        {attributes::dragonHealth, DragonHealth, 1.0 / kettle.health},
        {attributes::dragonGreatHits, DragonDamage, greater},
        {attributes::towerAttack, TowerDamage, 1.0 / tower.Attr(attributes::attack), {.prepare = build}},
        {attributes::towerHealth, TowerHealth, 1.0 / tower.Attr(attributes::health), {.prepare = build}},
        {attributes::towerGreatHits, TowerDamage, greater, {.prepare = build}},
        {attributes::towerGreatDamage, TowerDamage, greatest, {.prepare = buildSharp}},
    };
    return all;
}

const Readings& ofKettle() {
    constexpr float weak = 0.2f;
    // The same number can mean something else than it does for Wren: 0 is read from the tower here
    // and from her damage there. Hence the owner chooses the table before the attribute is looked
    // up.
    static const Readings all{
        {0, TowerDamage, anything, {.prepare = build}},  // a tower hits harder after each loss
        {attributes::thickSkin, DragonLost, -1.0 / 1000.0},
        {attributes::attackForNow, DragonDamage, 1.0},
        {118, DragonHealed, anything, {.kept = 1e-4f}},
        {121, Grounds, anything},
        {123, DragonLost, -1.0 / 40.0, {.kept = weak}},
        {124, DragonHealed, anything, {.crowd = FieldTrial::Frail, .prepare = beStrong}},
        {125, DragonHealed, anything, {.crowd = FieldTrial::FrailLeaders, .prepare = beStrong}},
        {126, DragonHealed, anything, {.prepare = letAMinutePass}},
        {127, TowerDamage, 1.0, {.kept = weak, .prepare = build}},
    };
    return all;
}

// With all its cards, since jewels make some of them better. Those that ask for answers see the tower alone,
// or there would always be enough.
Readings ofTower(int tower, int attribute) {
    // Unlike the other two tables, this one is made for the attribute asked for and always has
    // exactly one entry, so a jewel for a tower is never left without a trial. No number stands in
    // two of these groups, so the order of the cases below does not matter.
    constexpr int fasterForOne = 153, harderOnBurning = 128, shareOfHealth = 129;
    constexpr int afterAnswers[] = {144, 147, 149, 156, 160}, stuns[] = {130, 131, 137, 140};
    const auto buildIt = [tower](GameCtrl& battle) {
        // Wren's skills go first, so that the tower has the monsters to itself.
        playerCtrl::Instance->RemoveAllSkills();
        battle.AddTowerSkill(tower, true);
    };
    const auto buildAll = [tower, buildIt](GameCtrl& battle) {
        buildIt(battle);
        for (const TowerSkillTable& card : ExcelDB::Instance().TowerSkillTable()) {
            // The tower's own card is left out, because buildIt() has already added it.
            if (card.AdditionId == tower && card.Id != tower) battle.AddTowerSkill(card.Id, true);
        }
    };
    if (std::ranges::count(afterAnswers, attribute) > 0)
        return {{attribute, TowerDamage, anything, {.crowd = FieldTrial::Frail, .prepare = buildIt}}};
    if (std::ranges::count(stuns, attribute) > 0) return {{attribute, Held, anything, {.prepare = buildIt}}};
    if (attribute == fasterForOne)
        return {{attribute, TowerDamage, anything, {.crowd = FieldTrial::Lone, .prepare = buildIt}}};
    if (attribute == harderOnBurning)
        return {{attribute, TowerDamage, 1.0, {.prepare = [buildIt](GameCtrl& battle) {
                     buildIt(battle);
                     keepAlight(battle);
                 }}}};
    if (attribute == shareOfHealth)
        return {{attribute,
                 TowerDamage,
                 anything,
                 {.crowd = FieldTrial::Frail, .health = 12000.0f, .prepare = buildAll}}};
    return {{attribute, TowerDamage, anything, {.prepare = buildAll}}};
}

Readings readingsOf(int owner, int attribute) {
    // Any owner but Wren and Kettle is taken for the number of a tower.
    return owner == gemTargets::hero     ? ofWren()
           : owner == gemTargets::dragon ? ofKettle()
                                         : ofTower(owner, attribute);
}
}  // namespace

void Promises::addGift(const std::string& text, int attribute, double value, const Gift& gift,
                       const Gift& without, int owner) {
    // A copy, which ends with this call. What the trials need from it is therefore copied into
    // them below.
    const Readings known = readingsOf(owner, attribute);
    const auto found = std::ranges::find(known, attribute, &Reading::attribute);
    const std::string name = fmt::format("{}-{}", gift.name, attribute);
    // An attribute without a reading is still listed, so that the promise is not lost, but it
    // names no trials.
    if (found == known.end()) return all.push_back({.name = name, .text = text});
    const auto trialOf = [&](const Gift& one) {
        // Owner and attribute are part of the key because they decide the circumstances: the same
        // gift is tried once for each of its attributes. Gifts without a counterpart share one
        // trial for each owner and attribute, with nothing before the "for".
        const std::string trial = fmt::format("{} for {}@{}", one.name, owner, attribute);
        FieldTrial& made = trials[trial] = found->where;
        made.own = [own = one.own] {
            constexpr int hotWord = 122;  // or Kettle does nothing
            // Set before the gift's own function, so that a gift may still overwrite them. Both
            // sides of the comparison get them.
            for (const int setting : {settings::dragonLevel, hotWord}) SettingMng::Set(setting, 1);
            if (own) own();
        };
        made.prepare = [first = found->where.prepare, then = one.prepare](GameCtrl& battle) {
            // Circumstances first, then the gift, as some of them take all skills away and would
            // take the gift along. Either function may be missing.
            if (first) first(battle);
            if (then) then(battle);
        };
        return trial;
    };
    // An armour of 0.1 has the factor -1.0 and promises a loss smaller by 0.1; where no number is
    // known, 0.05 has to do.
    const double share = found->factor == anything ? Promise::noticeable : found->factor * value;
    all.push_back({name, text, found->meter, share, trialOf(without), trialOf(gift)});
}
