/*
 * Plays the guide's own scene and checks that its waves wait for the prizes, that it can't be
 * lost, that it leaves the saved record of another battle alone and that it can be skipped.
 * beginGuide comes first, since it makes the battle and collects its results in ends, and
 * runUntilWave then lets the world run up to a wave. An AutoPilot plays where a test needs the
 * later course; elsewhere nobody steers, and the test brings about each state by hand.
 */
#include "BattleTest.h"
#include "engine/ui/Button.h"
#include "game/battle/stage/GuideGameCtrl.h"
#include "game/battle/trial/AutoPilot.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/panels/endOfBattle.h"
#include "game/core/names/panels/questions.h"
#include "game/core/panels/PanelMng.h"

// The first battle of all.
class GuideBattleTest : public BattleTest {
protected:
    // Does without begin, which would load another scene and clear the saved record. Tests that
    // look at the record set it themselves before they call this.
    GuideGameCtrl& beginGuide() {
        BaseGameCtrl::nextChance = Random(1);
        Scenes::load("AdventureScene");
        while (!findInScene<GuideGameCtrl>()) world.run(World::stepSeconds);
        GuideGameCtrl& battle = *findInScene<GuideGameCtrl>();
        battle.choices.Skip_RoleSkill = true;
        battle.listen(events::battleOver, [this](bool win) { ends.push_back(win); });
        return battle;
    }
    // Gives up after 120 seconds of the world's time, so a battle that hangs fails instead of
    // running on. A failed assertion leaves this helper but not the test that called it.
    void runUntilWave(const GuideGameCtrl& battle, int wave) {
        for (int second = 0; second < 120 && battle.currentWave < wave; ++second) world.run(1.0f);
        ASSERT_EQ(battle.currentWave, wave);
    }

    std::vector<bool> ends;
};

TEST_F(GuideBattleTest, LeadsFromPrizeToPrizeToTheEggAndToVictory) {
    GuideGameCtrl& battle = beginGuide();
    battle.object().add<AutoPilot>();
    runUntilWave(battle, 7);
    EXPECT_TRUE(BaseGameCtrl::m_DragonCtrl);
    for (int second = 0; second < 120 && ends.empty(); ++second) world.run(1.0f);
    EXPECT_EQ(ends, std::vector<bool>{true});
}

// By then she could answer anybody before he has come into view.
TEST_F(GuideBattleTest, GivesItsBossAnEntranceAndAFight) {
    GuideGameCtrl& battle = beginGuide();
    battle.object().add<AutoPilot>();
    runUntilWave(battle, 7);
    for (int second = 0; second < 10 && battle.allBoss.empty(); ++second) world.run(1.0f);
    ASSERT_FALSE(battle.allBoss.empty());
    const Ref<enemyCtrl> boss = battle.allBoss.front().get();
    float seen = 0.0f;
    // Looks ten times a second for at most 40 seconds and adds 0.1 for each look that finds the
    // boss in view. Between 14.5 and 20.5 seconds pass the check below.
    for (int tenth = 0; tenth < 400 && boss->curHp > 0.0f; ++tenth) {
        world.run(0.1f);
        if (battle.viewRect().contains(boss->position())) seen += 0.1f;
    }
    EXPECT_EQ(boss->curHp, 0.0f);
    EXPECT_NEAR(seen, 17.5f, 3.0f);
}

TEST_F(GuideBattleTest, ShowsMonstersWhileSheStillGreets) {
    const GuideGameCtrl& battle = beginGuide();
    world.run(5.5f);
    EXPECT_TRUE(std::ranges::any_of(battle.enemys->children(), [&battle](const Object* enemy) {
        return battle.viewRect().contains(enemy->position());
    }));
}

// Else a player who walks away from the last of them waits and thinks that the game hangs.
TEST_F(GuideBattleTest, NeverLeavesTheFieldEmptyForLong) {
    const GuideGameCtrl& battle = beginGuide();
    runUntilWave(battle, 1);
    world.run(5.0f);  // until all of the wave have come
    // The list is taken once and asked again at the end, so a newcomer in view wouldn't count: one
    // of those sent away has to be back within three seconds.
    const std::vector<enemyCtrl*> enemies = battle.enemys->findAllInChildren<enemyCtrl>();
    ASSERT_FALSE(enemies.empty());
    for (enemyCtrl* enemy : enemies) enemy->setPosition({40.0f, 40.0f});
    world.run(3.0f);
    EXPECT_TRUE(std::ranges::any_of(enemies, [&battle](const enemyCtrl* enemy) {
        return battle.viewRect().contains(enemy->position());
    }));
}

TEST_F(GuideBattleTest, IsNeverLostAndTakesNoOtherBattleAway) {
    constexpr std::string_view another = R"({"stage":5,"gameTime":90})";
    CacheUserData::UpdateGameData(std::string(another));
    GuideGameCtrl& battle = beginGuide();
    runUntilWave(battle, 1);
    playerCtrl& hero = *playerCtrl::Instance;
    hero.addHp(-1e9f);
    world.run(1.0f);
    EXPECT_TRUE(BaseGameCtrl::isPlaying()) << "she will be back";
    // This stops the play as at the end of any battle, so the lost GameEnd that follows has to set
    // it going again and not just leave it alone.
    battle.WaitToEnd();
    battle.GameEnd(false);  // the egg
    EXPECT_TRUE(BaseGameCtrl::isPlaying());
    EXPECT_TRUE(hero.object().isActive());
    world.run(0.1f);
    EXPECT_FALSE(PanelMng::GetPanel(panels::revive));
    battle.GameEnd(true);
    // Compared as text, so even a record with the same values written in another form would fail.
    EXPECT_EQ(CacheUserData::GameData(), another);
}

TEST_F(GuideBattleTest, LeavesNothingToGoOnWith) {
    CacheUserData::UpdateGameData("");
    GuideGameCtrl& battle = beginGuide();
    runUntilWave(battle, 1);
    battle.MakeEnemys({.enemyId = 58});  // for a boss other battles write a record
    world.run(0.1f);
    EXPECT_EQ(CacheUserData::GameData(), "") << "who leaves it begins in the city";
}

TEST_F(GuideBattleTest, WaitsForThePrizeAndNotForAPause) {
    GuideGameCtrl& battle = beginGuide();
    runUntilWave(battle, 1);
    world.run(4.0f);  // until all of the wave have come
    // If a resume were taken for a prize, three of them would have moved the wave past 1.
    for (int pauses = 0; pauses < 3; ++pauses) {
        battle.PauseGame();
        battle.ResumeGame();
        world.run(0.2f);
    }
    EXPECT_EQ(battle.currentWave, 1);
    // With the wave dead the prize is all that is missing, and without a pilot nobody walks over
    // it.
    battle.BombAllEnemies(999.0f);
    world.run(2.0f);
    EXPECT_EQ(battle.drops->childCount(), 1) << "the prize lies there until somebody walks over it";
    EXPECT_EQ(battle.currentWave, 1);
}

TEST_F(GuideBattleTest, CanBeSkipped) {
    GuideGameCtrl& battle = beginGuide();
    battle.object().add<AutoPilot>();
    Button* const skip = battle.object().descendant("btnJump")->find<Button>();
    EXPECT_FALSE(skip->object().isActive());
    runUntilWave(battle, 2);
    ASSERT_TRUE(skip->object().isActive());
    skip->click();
    world.run(0.5f);
    ASSERT_TRUE(PanelMng::GetPanel(panels::messageBox)) << "it asks first";
    EXPECT_TRUE(ends.empty());
    // The button named btnCancel is the one that skips: victory follows its click within three
    // seconds.
    PanelMng::GetPanel(panels::messageBox)->descendant("btnCancel")->find<Button>()->click();
    // Counted right after the click. Fewer later on are fine, since the pilot may still kill some,
    // but a higher number would mean that waves go on.
    const int present = battle.enemys->childCount();
    world.run(3.0f);
    EXPECT_EQ(ends, std::vector<bool>{true});
    EXPECT_LE(battle.enemys->childCount(), present) << "nobody comes any more";
}
