/*
 * Checks the first pet and the pasture. The guide is played through in the loaded city, by a
 * newcomer who touches what he is shown, and is judged by the settings it leaves behind. The other
 * two tests load no city: they put the settings in place and ask Pasture directly.
 */
#include "game/configdb/stageTables.h"
#include "game/core/Config.h"
#include "game/core/names/settings/clock.h"
#include "game/core/names/settings/garden.h"
#include "game/core/names/settings/pets.h"
#include "game/core/names/settings/petsInBattle.h"
#include "game/core/names/settings/progress.h"
#include "game/growth/Pasture.h"
#include "game/growth/PetMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/ui/Newcomer.h"
#include "game/ui/PanelTest.h"
#include "game/ui/guide/GuideMng.h"

namespace {
// The city as it is packed, for somebody who has just come to its garden.
struct GardenTest : PanelTest {
    GardenTest() {
        SettingMng::Set(settings::highestStageOrder, 15);
        Config::hasCheckPop = true;  // nobody greets
        Scenes::load("MainCityScene");
        newcomer.wait(1.0f);
    }

    Newcomer newcomer{world};
};
}  // namespace

TEST_F(GardenTest, LeadsNewcomersFromTheFirstPetToTheFirstLesson) {
    constexpr int guide = 15, pet = 1;
    GuideMng::Instance().StartGuide(guide);
    EXPECT_TRUE(newcomer.goOnUntil([] { return !GuideMng::IsGuiding; }, {"touch"}, 300.0))
        << GuideMng::Instance().CurrentGuide() << " " << newcomer.screen();
    EXPECT_EQ(SettingMng::Get(settings::battlePet), pet);
    EXPECT_EQ(SettingMng::Get(settings::pasturePet(0)), pet);
    EXPECT_GT(SettingMng::Get(settings::petStroke(pet)), 0);
    EXPECT_EQ(SettingMng::Get(settings::petTalent(PetMng::forHero)), 1);
    EXPECT_TRUE(log.errors().empty()) << log.errors().front();
}

TEST_F(PanelTest, BringsGoldThatIsWorthSomethingToWhoeverHasComeFar) {
    SettingMng::Set(settings::petStar(1), 1);
    Pasture::RequirePet(1);
    // The share of one battle's gold that an hour in the pasture brings. It also moves the highest
    // stage, which stays where the last call put it.
    const auto partOfABattle = [](int stage) {
        SettingMng::Set(settings::highestStage, stage);
        return static_cast<float>(Pasture::goldPerHour()) / ExcelDB::Instance().StageTable(stage)->GoldReward;
    };
    // Without any gold both shares would be 0, and 0 / 0 is near nothing.
    EXPECT_GT(Pasture::goldPerHour(), 0);
    EXPECT_NEAR(partOfABattle(110) / partOfABattle(20), 1.0f, 0.1f);
}

TEST_F(PanelTest, KeepsWhatAPetDugUpBeforeItFeltForgotten) {
    constexpr int pet = 1;
    SettingMng::Set(settings::petStar(pet), 1);
    ASSERT_TRUE(Pasture::RequirePet(pet));
    SettingMng::Set(settings::petFavour(pet), 30);
    // Today's end is noted before the clock moves, so that beginPeriods finds it passed, three
    // days on.
    SettingMng::Set(settings::nextDay, TimeMng::NextDay());
    TimeMng::deltaSeconds = 3 * TimeMng::daySeconds;
    TimeMng::beginPeriods();
    // The shift is static and would reach the tests that follow.
    TimeMng::deltaSeconds = 0;
    EXPECT_EQ(Pasture::favour(pet), 0);
    EXPECT_FALSE(Pasture::found().empty());
}
