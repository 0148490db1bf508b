// What Kettle's skills, Siskin's ideas and the suits of antiques promise.
#include <fmt/format.h>

#include "Promise.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/dragonTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/language/GString.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/techs.h"
#include "game/player/SettingMng.h"
#include "game/ui/towers/dragonSkills.h"

namespace {
using enum FieldTrial::Meter;

}  // namespace

// What shows his skills, in their order.
void Promises::addKettle() {
    // Both trials of a skill have him at this level, so that only the level of the skill differs
    // between them.
    constexpr int grownUp = 30, level = 10;
    constexpr double heroHealth = 1600.0;
    const double kettleHealth = ExcelDB::Instance().DragonUpgradeTable(grownUp)->Hp;
    // The order matters: the entry is picked by skill.Id - 1, so the ids have to run from 1 to 6,
    // and a new skill needs a new entry at its place. The last factor is for a skill that gives
    // him a share of Wren's health: if he had 3200 himself, 20 percent would be 320 more, or 0.1.
    // An entry without preparations keeps the empty function, so it can be called unasked.
    const struct {
        FieldTrial::Meter meter;
        double factor;  // what it grows by for each percent of the skill; 0: it just has to be noticed
        void (*prepare)(GameCtrl& battle) = [](GameCtrl&) {};
    } readings[] = {
        {HeroHealed, 0.0},
        {DragonDamage, 0.0},
        {HeroDamage, 0.01},
        {DragonLost, -0.005,  // half of what he loses; the crowd takes the rest
         [](GameCtrl& battle) { battle.every(1.0f, [] { BaseGameCtrl::m_DragonCtrl->addHp(-2000.0f); }); }},
        {TowerDamage, 0.0,
         [](GameCtrl& battle) { battle.after(10.0f, [&battle] { battle.OverTower({}); }); }},
        {DragonHealth, 0.01 * heroHealth / kettleHealth},
    };
    for (const DragonSkillInfoTable& skill : ExcelDB::Instance().DragonSkillInfoTable()) {
        const auto& [meter, factor, prepare] = readings[skill.Id - 1];
        const double percent = ExcelDB::Instance().DragonSkillTable(skill.Id, level)->Damage;
        // The function is copied out of readings, which is gone by the time the trial runs. The
        // skill may stay a reference, as its row belongs to ExcelDB.
        const auto trialOf = [&, prepare = prepare](int learned) {
            const std::string name = fmt::format("kettle {} at {}", skill.Id, learned);
            trials[name] = {.own =
                                [&skill, learned] {
                                    SettingMng::Set(settings::dragonLevel, grownUp);
                                    SettingMng::Set(skill.LevelSet, learned);
                                },
                            .prepare =
                                [prepare](GameCtrl& battle) {
                                    // A tower stands in every one of these trials, since two of
                                    // the readings need one, and it comes before the preparations
                                    // that bring it down.
                                    battle.AddTowerSkill(1, true);
                                    prepare(battle);
                                }};
            return name;
        };
        // With 20 percent, a factor of 0.01 promises 0.2, and -0.005 promises a loss smaller by
        // 0.1. A factor of 0 stands for the least that counts as noticeable.
        all.push_back({fmt::format("kettle-{}", skill.Id),
                       fmt::format("{}: {}", skill.Name, whatItDoes(skill, level)), meter,
                       factor != 0.0 ? factor * percent : Promise::noticeable, trialOf(0), trialOf(level)});
    }
}

void Promises::addIdeas() {
    constexpr int lastLevel = 10;
    // Each idea with the tower on which it is tried. Both trials build that tower, so an idea
    // paired with the wrong one would show no difference.
    constexpr std::pair<int, int> towersOf[] = {{techs::freshNettles, 2},  {techs::hotterOvens, 4},
                                                {techs::darkerClouds, 3},  {techs::clearerIce, 10},
                                                {techs::brighterLamps, 6}, {techs::wrensAdvice, 1}};
    for (const auto& [tech, tower] : towersOf) {
        // Both the idea and its row for the last level have to exist, as neither is checked.
        const TowerTechTable& row = *ExcelDB::Instance().TowerTechTable(tech);
        const float value = TowerMng::techRow(tech, lastLevel)->Value1;
        const auto trialOf = [&, tech = tech, tower = tower](int level) {
            const std::string name = fmt::format("idea {} at {}", tech, level);
            trials[name] = {.own = [=] { TowerMng::SetTechLevel(tech, level); },
                            .prepare = [=](GameCtrl& battle) { battle.AddTowerSkill(tower, true); }};
            return name;
        };
        // The value is a percentage, so 20 promises 0.2. Only Wren's advice is not read from its
        // value: it has to show 0.05 / 5 = 0.01.
        const double share = tech == techs::wrensAdvice ? Promise::noticeable / 5.0 : 0.01 * value;
        all.push_back({fmt::format("idea-{}", tech), GString::Format(row.Des, fmt::format("{}", value)),
                       TowerDamage, share, trialOf(0), trialOf(lastLevel)});
    }
}
