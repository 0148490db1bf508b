/*
 * Checks three promises about progress that must survive repetition or a restart: a difficulty
 * pays once, a bad day keeps its effects, and a recorded fight resumes with its contents. The
 * tests work through saved settings, item counts and the running battle. The last one tears down
 * the battle and loads the scene again, so it compares copies taken beforehand.
 */
#include "engine/template/Scenes.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/trial/StageRun.h"
#include "game/configdb/skillTables.h"
#include "game/core/names/attributes.h"
#include "game/core/names/boxes.h"
#include "game/core/names/errands.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/battle.h"
#include "game/core/names/settings/challenges.h"
#include "game/core/names/settings/progress.h"
#include "game/growth/PlayerAttr.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/tasks/badDay.h"
#include "game/ui/PanelTest.h"
#include "game/ui/errands/difficulties.h"

using Errands = PanelTest;

TEST_F(Errands, PayADifficultyAndItsGiftOnce) {
    constexpr int stage = 5, diamonds = 10;
    SettingMng::Set(settings::highestStage, stage);
    SettingMng::SetStageState(stage, 0, 2);
    const int before = ItemMng::ItemCount(items::diamonds);
    // Attack and health are summed, so a rise in either shows as long as the other does not fall.
    const auto strength = [] {
        return PlayerAttr::Instance().Attr(attributes::attack) +
               PlayerAttr::Instance().Attr(attributes::health);
    };
    const float weak = strength();
    difficulties::claim(stage, 1);  // nobody has won it yet
    EXPECT_EQ(ItemMng::ItemCount(items::diamonds), before);
    SettingMng::SetStageState(stage, 1, 1);
    // Three claims must add 10 diamonds, not 30.
    for (int tap = 0; tap < 3; ++tap) difficulties::claim(stage, 1);
    EXPECT_EQ(ItemMng::ItemCount(items::diamonds), before + diamonds);
    EXPECT_GT(strength(), weak);
}

TEST_F(Errands, KeepTheSameBadDayUntilItIsOver) {
    badDay::ResetEffect();
    std::array<int, 3> today{};
    for (int i = 0; i < 3; ++i)
        today[static_cast<std::size_t>(i)] = SettingMng::Get(settings::interestEffect(i));
    const auto typeOf = [](int effect) { return ExcelDB::Instance().ChallengeEffectTable(effect)->Type; };
    EXPECT_NE(typeOf(today[0]), 1);
    EXPECT_EQ(typeOf(today[1]), 1);
    EXPECT_EQ(typeOf(today[2]), 1);
    EXPECT_NE(today[1], today[2]);
    // The clock has not moved, so a second reset must leave all three effects as they were.
    badDay::ResetEffect();
    for (int i = 0; i < 3; ++i)
        EXPECT_EQ(SettingMng::Get(settings::interestEffect(i)), today[static_cast<std::size_t>(i)]);
}

TEST_F(Errands, GoOnAfterAKillWithAllThatWasPackedAndFound) {
    BaseGameCtrl* battle = enterBattle(*BattleKind::find("patterns"), 1);
    ASSERT_TRUE(battle);
    battle->choices.skipAll();
    world.run(20.0f);
    // A copy, because the list is compared after the scene has been replaced.
    const std::vector<int> packed = playerCtrl::Instance->skillList;
    battle->AddItem(items::patternBox, 4.0f);
    battle->RecordGame();
    world.run(World::stepSeconds);
    const int found = battle->GetItem(items::patternBox), second = GameCtrl::Instance->gameTimeInt;

    // From here battle is dangling, which is why found and second were read first and later checks
    // go through GameCtrl::Instance.
    destroyNow(&battle->object());
    // Set before the load, so that the new scene finds the fight it has to resume.
    chosenFight = Fight::at(errands::patterns);
    Scenes::load("GameScene");
    world.run(0.5f);
    EXPECT_FALSE(GameMng::GetPanel(panels::challengeSkillChoice));  // nobody packs twice
    // The half second since the load may have moved the time on, hence at least and not equal.
    EXPECT_GE(GameCtrl::Instance->gameTimeInt, second);
    EXPECT_EQ(GameCtrl::Instance->GetItem(items::patternBox), found);
    EXPECT_EQ(playerCtrl::Instance->skillList, packed);
}
