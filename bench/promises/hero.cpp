// What Wren's skills, habits, jewels, gear and companions promise her.
#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>

#include "Promise.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/enemies/EnemyHit.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/attributes.h"
#include "game/growth/AttributeFacts.h"
#include "game/growth/Companion.h"
#include "game/growth/EquipManager.h"
#include "game/growth/GemMng.h"
#include "game/player/SettingMng.h"
#include "game/ui/battle/skillLooks.h"

namespace {
using enum FieldTrial::Meter;

std::string readable(const skillLooks::Change& change) {
    return change.what + " " + (change.now.empty() ? "" : change.now + " > ") + change.next;
}

// ---- where one sees an attribute at work ----

constexpr int quillTower = 1;
constexpr int hotWord = 122;  // setting of Kettle's skill

void give(int attribute, float value) {
    playerCtrl::Instance->AddBattleAttr(BattleGift::SecondWind, attribute, value, true);
}
void build() {
    GameCtrl::Instance->AddTowerSkill(quillTower, true);
    GameCtrl::Instance->side().GetTower(quillTower)->setPosition({2.0f, 0.0f});
}
void learn(int skill) { playerCtrl::Instance->addTestSkill(skill); }

constexpr double oneAttack = 1.0 / 40.0, oneHealth = 1.0 / 1600.0;  // of a hero who has just begun
constexpr double greater = EnemyHit::greatFactor - 1.0;
constexpr int fasterWalk = 20;                                                                // attribute
constexpr int waxSeals = 61, frostyManners = 54, paperCut = 71, pencils = 85, toAndFro = 99;  // skills

struct Reading {
    int attribute;
    FieldTrial::Meter meter;
    double factor;  // what the meter grows by for each point of the attribute
    FieldTrial::Crowd crowd = FieldTrial::Sturdy;
    std::function<void()> prepare{};
};

const std::vector<Reading>& readings() {
    static const DragonAttr::Strength kettle = DragonAttr::Instance().GetDragonAtkHp();
    static const TowerAttr& tower = TowerMng::GetTowerAttr(quillTower);
    static const std::vector<Reading> all{
        {attributes::attack, HeroDamage, oneAttack},
        {attributes::health, HeroHealth, oneHealth},
        {attributes::flyingSpeed, ShotSpeed, 1.0},
        {attributes::armour, HeroLost, -1.0},
        {attributes::waitingTime, HeroDamage, -1.2, FieldTrial::Lone},
        {attributes::lastingTime, HeroDamage, 1.0, FieldTrial::Sturdy, [] { learn(waxSeals); }},
        {attributes::letterReach, Experience, 0.01},
        {11, HeroHealed, 200.0},  // half a percent comes back without it
        {attributes::experience, Experience, 1.0},
        {attributes::ink, Ink, 1.0},
        {attributes::size, HeroDamage, 0.5, FieldTrial::Sturdy, [] { learn(frostyManners); }},
        {attributes::greatHits, HeroDamage, 0.01 * greater},
        {attributes::attackRate, HeroDamage, 1.0},
        {attributes::healthRate, HeroHealth, 1.0},
        {attributes::greatDamage, HeroDamage, 0.01 / EnemyHit::greatFactor, FieldTrial::Sturdy,
         [] { give(attributes::greatHits, 100.0f); }},
        {fasterWalk, HeroSpeed, 1.0},
        {24, MonstersLost, 0.0, FieldTrial::Sturdy, [] { playerCtrl::Instance->RemoveAllSkills(); }},
        {25, HeroDamage, 1.0},
        {26, HeroDamage, 1.0, FieldTrial::Frozen},
        {27, Answers, 0.0},
        {28, HeroDamage, 1.0},
        {attributes::highSpirits, HeroDamage, 1.0},
        {30, HeroLost, -1.0 / 30.0},
        {31, HeroSpeed, 1.0, FieldTrial::Sturdy, [] { playerCtrl::Instance->m_HurtlessTime = 1e6f; }},
        {32, Distance, 0.0, FieldTrial::Lone, [] { learn(toAndFro); }},
        {33, HeroDamage, 0.4 / 1.4, FieldTrial::Sturdy, [] { playerCtrl::Instance->AddPassiveSkill(1005); }},
        {36, HeroDamage, 1.0},
        {37, HeroDamage, 1.0},
        {38, HeroDamage, 0.0, FieldTrial::Frail},
        {39, HeroDamage, 1.0, FieldTrial::Sturdy, [] { learn(paperCut); }},
        {40, HeroDamage, 0.2, FieldTrial::Sturdy, [] { learn(paperCut); }},
        {42, HeroDamage, 0.1, FieldTrial::Sturdy, [] { learn(pencils); }},
        {43, HeroDamage, 0.2, FieldTrial::Sturdy, [] { learn(pencils); }},
        {44, HeroDamage, 0.0, FieldTrial::Frail, [] { learn(pencils); }},
        {48, HeroDamage, 0.5, FieldTrial::Sturdy, [] { learn(toAndFro); }},
        {116, HeroDamage, 1.0, FieldTrial::Leaders},
        {117, HeroDamage, 1.0, FieldTrial::Frozen},
        {attributes::dragonAttack, DragonDamage, 1.0 / kettle.attack},
        {attributes::dragonHealth, DragonHealth, 1.0 / kettle.health},
        {attributes::dragonGreatHits, DragonDamage, 0.01 * greater},
        {attributes::towerAttack, TowerDamage, 1.0 / tower.Attr(attributes::attack), FieldTrial::Sturdy,
         build},
        {attributes::towerHealth, TowerHealth, 1.0 / tower.Attr(attributes::health), FieldTrial::Sturdy,
         build},
        {attributes::towerGreatHits, TowerDamage, 0.01 * greater, FieldTrial::Sturdy, build},
        {attributes::towerGreatDamage, TowerDamage, 0.01 / EnemyHit::greatFactor, FieldTrial::Sturdy,
         [] {
             give(attributes::towerGreatHits, 100.0f);
             build();
         }},
    };
    return all;
}
}  // namespace

void Promises::addGift(const std::string& text, int attribute, double value, const Gift& gift,
                       const Gift& without) {
    const auto reading = std::ranges::find(readings(), attribute, &Reading::attribute);
    const std::string name = fmt::format("{}-{}", gift.name, attribute);
    if (reading == readings().end()) return all.push_back({.name = name, .text = text});
    const auto trialOf = [&](const Gift& one) {
        const std::string trial = fmt::format("{}@{}", one.name, attribute);
        trials[trial] = {.crowd = reading->crowd,
                         .own =
                             [one] {
                                 SettingMng::Set(hotWord, 1);  // or he does nothing
                                 if (one.own) one.own();
                             },
                         .prepare =
                             [one, reading](GameCtrl& battle) {
                                 if (reading->prepare) reading->prepare();
                                 if (one.prepare) one.prepare(battle);
                             }};
        return trial;
    };
    const double share = reading->factor == 0.0 ? Promise::noticeable : reading->factor * value;
    all.push_back({name, text, reading->meter, share, trialOf(without), trialOf(gift)});
}

// ---- skills: each level against the one before ----

void Promises::addSkills() {
    constexpr std::array ladder{1.0, 1.35, 1.8, 2.4,
                                3.2, 5.2,  8.0};  // SKILL_LADDER in assets/tables/balance.mjs
    for (const SkillTable& row : ExcelDB::Instance().SkillTable()) {
        if (row.PreSkillId == 0 || row.NoRand > 0) continue;
        const auto trialOf = [&](int skill) {
            const std::string name = fmt::format("skill {}", skill);
            trials[name] = {.prepare = [skill](GameCtrl&) { learn(skill); }};
            return name;
        };
        all.push_back({fmt::format("skill-{}-{}", row.Type, row.Level),
                       fmt::format("{}: {}", row.Name, readable(skillLooks::change(row.Id))), HeroDamage,
                       ladder[row.Level - 1] / ladder[row.Level - 2] - 1.0, trialOf(row.PreSkillId),
                       trialOf(row.Id)});
    }
}

void Promises::addHabits() {
    for (const PassiveSkillTable& row : ExcelDB::Instance().PassiveSkillTable()) {
        if (row.UpgradeSkill != 0) continue;
        // The first ones give a share of what there is.
        const int attribute = row.AttrId == attributes::attack         ? attributes::attackRate
                              : row.AttrId == attributes::walkingSpeed ? fasterWalk
                                                                       : row.AttrId;
        addGift(fmt::format("{}: {}", row.Name, readable(skillLooks::change(row.Id))), attribute, row.Value,
                {.name = fmt::format("habit-{}", row.Id),
                 .prepare = [id = row.Id](GameCtrl&) { playerCtrl::Instance->AddPassiveSkill(id); }});
    }
}

// ---- jewels: against a plain one ----

namespace {
Gift jewel(int entry, int quality, int slot) {
    return {.name = fmt::format("jewel-{}{}", entry, entry > 2 ? "" : fmt::format(" in slot {}", slot)),
            .own = [=] {
                constexpr int id = 900;
                ExcelDB::Instance().SaveGemTable().Insert({id, entry, quality, slot, 0});
                ExcelDB::Instance().SaveRole1Table().Insert({GemMng::GetS2TTabIdx(slot, 1), id});
            }};
}
}  // namespace

void Promises::addJewels() {
    constexpr int plainAttack = 1, plainHealth = 2;
    for (const GemTable& row : ExcelDB::Instance().GemTable()) {
        if (row.Id <= plainHealth || row.Target < gemTargets::hero) continue;
        const int slot = parseInt(row.Part.substr(0, row.Part.find('|'))).value_or(1);
        GemEffects effects;
        GemMng::GemAttr(row.Id, GemMng::bestQuality, effects);
        const std::string text = GemMng::GetGemDes(row.Id, GemMng::bestQuality);
        effects.attributes.forEach([&](int attribute, float value) {
            const bool isOfHealth = attribute == attributes::healthRate;
            if (value != 0.0f)
                addGift(text, attribute, value, jewel(row.Id, GemMng::bestQuality, slot),
                        jewel(isOfHealth ? plainAttack : plainHealth, GemMng::bestQuality, slot));
        });
        if (effects.attributes.isEmpty())
            all.push_back({.name = fmt::format("jewel-{}", row.Id), .text = text});
    }
}

// ---- gear: each line where it is largest, against the same piece without it ----

namespace {
Gift piece(const EquipTable& row, int grade, bool hasLine) {
    return {.name = fmt::format("gear-{}-{}{}", row.Id, grade, hasLine ? "" : " plain"), .own = [=, &row] {
                constexpr int id = 900;
                if (!hasLine) {
                    // Each trial has the tables for itself.
                    const std::string_view line = EquipManager::GetEquipTableValue(row, grade);
                    for (std::string* cell :
                         {&const_cast<EquipTable&>(row).Value2, &const_cast<EquipTable&>(row).Value3,
                          &const_cast<EquipTable&>(row).Value4, &const_cast<EquipTable&>(row).Value5,
                          &const_cast<EquipTable&>(row).Value6}) {
                        if (line.data() == cell->data()) cell->clear();
                    }
                }
                int quality = 1;
                while (ExcelDB::Instance().EquipQualityTable(quality)->UpQuality < grade) ++quality;
                ExcelDB::Instance().SaveEquipTable().Insert({id, row.Id, quality, 0});
                EquipManager::ChangeRoleEquip(row.Type, id);
            }};
}
}  // namespace

void Promises::addGear() {
    constexpr int lent = 37, grades = 6;
    struct Line {
        const EquipTable* row;
        int grade;
        double value;
    };
    std::map<int, Line> largest;
    for (const EquipTable& row : ExcelDB::Instance().EquipTable()) {
        for (int grade = 2; grade <= grades && row.Id != lent; ++grade) {
            for (const std::vector<double>& gift :
                 numberRows(EquipManager::GetEquipTableValue(row, grade), 2)) {
                Line& line = largest[static_cast<int>(gift[0])];
                if (!line.row || std::abs(gift[1]) > std::abs(line.value)) line = {&row, grade, gift[1]};
            }
        }
    }
    for (const auto& [attribute, line] : largest) {
        const LocalText* const texts[] = {&line.row->Attr2, &line.row->Attr3, &line.row->Attr4,
                                          &line.row->Attr5, &line.row->Attr6};
        addGift(fmt::format("{}: {}", line.row->Name, *texts[line.grade - 2]), attribute, line.value,
                piece(*line.row, line.grade, true), piece(*line.row, line.grade, false));
    }
}

// ---- coats and pets, with all their stars ----

void Promises::addCompanions() {
    for (const Companion::Kind kind : {Companion::Pet, Companion::Skin}) {
        for (const Companion& one : Companion::all(kind)) {
            const int setting =
                kind == Companion::Pet ? settings::petStar(one.id) : settings::skinStar(one.id);
            for (const std::vector<double>& gift : numberRows(one.gifts(Companion::highestStar), 2)) {
                const int attribute = static_cast<int>(gift[0]);
                addGift(one.name(), attribute,
                        AttributeFacts::fromTable(attribute, static_cast<float>(gift[1])),
                        {.name = fmt::format("{}-{}", kind == Companion::Pet ? "pet" : "coat", one.id),
                         .own = [setting] { SettingMng::Set(setting, Companion::highestStar); }});
            }
        }
    }
}
