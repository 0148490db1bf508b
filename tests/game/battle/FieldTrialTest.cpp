/*
 * Measures skills and tower cards by letting a FieldTrial play a battle and comparing its meters.
 * A Prepare function puts the skill, habit or tower into the battle, the trial runs, and the test
 * reads one meter of the result. The limits are ratios between two trials and not fixed amounts,
 * so they don't depend on the absolute numbers in the tables.
 */
#include "game/battle/trial/FieldTrial.h"

#include "BattleTest.h"
#include "game/configdb/skillTables.h"

namespace {
using enum FieldTrial::Meter;
using Prepare = std::function<void(GameCtrl&)>;

// Captures by value, because the trial calls the function after knowing has returned. A habit of 0
// adds none, which gives the baseline.
Prepare knowing(int skill, int habit = 0) {
    return [=](GameCtrl&) {
        playerCtrl::Instance->addTestSkill(skill);
        if (habit > 0) playerCtrl::Instance->AddPassiveSkill(habit);
    };
}
Prepare building(int tower, int card = 0) {
    return [=](GameCtrl& battle) {
        battle.AddTowerSkill(tower, true);
        if (card > 0) battle.AddTowerSkill(card, true);
    };
}
}  // namespace

// `bench/promises` tries them all; these are the ones that once were broken worst.
TEST(FieldTrialTest, WhatACardSaysItDoes) {
    constexpr int capitalLetters = 1050, tidyHabit = 1015, stormCall = 33;
    constexpr int quills = 1, hotInk = 15, sternLook = 9, raisedEyebrow = 70;
    const struct {
        const char* why;
        FieldTrial::Meter meter;
        double least;  // times as much
        Prepare without, with;
    } cases[] = {
        {"swallows that don't come home hit harder", HeroDamage, 1.3, knowing(110), knowing(111)},
        {"a blade that stays to the end isn't worth less", HeroDamage, 1.2, knowing(82), knowing(83)},
        {"lightning is a skill that can be bigger", HeroDamage, 1.1, knowing(stormCall),
         knowing(stormCall, capitalLetters)},
        {"burning hurts", TowerDamage, 1.1, building(quills), building(quills, hotInk)},
        {"a second look finds somebody else", TowerDamage, 1.5, building(sternLook),
         building(sternLook, raisedEyebrow)},
        {"all letters come by themselves", Experience, 1.5, knowing(1), knowing(1, tidyHabit)},
    };
    // These tests have no fixture, so they load for themselves the settings, folders and tables
    // that BattleTest prepares for its suite.
    Settings::load("quillmarch.toml");
    App::useFolders(battleFolder.path());
    ASSERT_TRUE(ExcelDB::Instance().LoadExcelDB(*Files::packagePath("excel.ldb")));
    // The world is made before the trial and ends after it, so the objects of one trial don't
    // stand about in the next.
    const auto tried = [](const Prepare& prepare, FieldTrial::Meter meter) {
        const World world;
        return FieldTrial{.prepare = prepare}.run()[meter];
    };
    // With a least of 1.3, a baseline of 1000 asks for more than 1300. Two trials that measure 0
    // fail as well, since the comparison is strict.
    for (const auto& [why, meter, least, without, with] : cases)
        EXPECT_GT(tried(with, meter), least * tried(without, meter)) << why;
}

// Of two skills that promise the same damage, the one against bosses does more to somebody who stands alone.
TEST(FieldTrialTest, WhatACardSaysItIsGoodFor) {
    constexpr int snowball = 117, paperweight = 12, rollingPin = 47, fanMail = 96;  // with five stars
    constexpr int crowds = 1, bosses = 2;
    Settings::load("quillmarch.toml");
    App::useFolders(battleFolder.path());
    ASSERT_TRUE(ExcelDB::Instance().LoadExcelDB(*Files::packagePath("excel.ldb")));
    const auto goodFor = [](int skill) { return ExcelDB::Instance().SkillTable(skill)->GoodFor; };
    const auto doneToOne = [](int skill) {
        const World world;
        return FieldTrial{.crowd = FieldTrial::Lone, .ahead = {1.5f, 0.0f}, .prepare = knowing(skill)}
            .run()[HeroDamage];
    };
    // What the skills are good for is asserted before they are compared. If the table changed it,
    // the ratio below would say nothing about the promise.
    ASSERT_EQ(goodFor(snowball), bosses);
    for (const int skill : {paperweight, rollingPin, fanMail}) {
        ASSERT_EQ(goodFor(skill), crowds);
        EXPECT_GT(doneToOne(snowball), 2.0 * doneToOne(skill)) << skill;
    }
}
