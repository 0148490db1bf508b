/*
 * Plays the night battle through its real scene and checks how enemies approach, how a night is
 * stored and resumed, and when towers may learn. beginNight and loadNight share one way of loading
 * and differ in what is stored beforehand. Each load replaces TowerModeGameCtrl::Instance, so a
 * test goes on with the reference it got from the latest one. The saved record is what links two
 * nights, and several tests look at whether it exists after an ending.
 */
#include "game/battle/night/TowerModeGameCtrl.h"

#include "game/battle/BattleTest.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/night/TMJsonRecord.h"
#include "game/battle/stage/Enemies.h"
#include "game/core/names/events/revival.h"
#include "game/core/names/panels/endOfBattle.h"
#include "game/rules/GameMng.h"

namespace {
class NightTest : public BattleTest {
protected:
    TowerModeGameCtrl& beginNight() {
        CacheUserData::UpdateTMGameData("");
        return loadNight();
    }
    // Goes on with one that was left.
    TowerModeGameCtrl& loadNight() {
        chosenFight = Fight::at(1);
        // A fixed seed makes the night run the same way each time.
        BaseGameCtrl::nextChance = Random(1);
        // The scene is not ready when load returns. Clearing the pointer makes the loop below wait
        // for the new battle; with the old one still in it, the loop would end at once.
        TowerModeGameCtrl::Instance = nullptr;
        Scenes::load("TowerModeScene");
        while (!TowerModeGameCtrl::Instance) world.run(World::stepSeconds);
        world.run(World::stepSeconds);
        TowerModeGameCtrl& battle = *TowerModeGameCtrl::Instance;
        battle.choices.Skip_TowerSkill = true;
        return battle;
    }
};
}  // namespace

TEST_F(NightTest, BringsBackWhoeverIsPushedAway) {
    TowerModeGameCtrl& battle = beginNight();
    enemyCtrl* const enemy = battle.MakeOneEnemy({0.0f, 6.0f}, 1, 1);
    ASSERT_TRUE(enemy);
    world.run(0.5f);
    enemy->AttackKoockback({1.0f, 1.0f});
    world.run(1.0f);
    // The push is over by now, so from here the enemy should move straight down again, with x
    // unchanged and y falling.
    const Vec2 place = enemy->position();
    world.run(1.0f);
    EXPECT_NEAR(enemy->position().x, place.x, 0.01f);
    EXPECT_LT(enemy->position().y, place.y);
}

TEST_F(NightTest, HitsNobodyWhoHasNeverBeenNear) {
    enemyCtrl* const enemy = beginNight().MakeOneEnemy({}, 1, 1);
    ASSERT_TRUE(enemy);
    const std::tuple<const char*, float, bool> cases[] = {
        {"on his way", 8.0f, false}, {"near", 4.0f, true}, {"pushed back", 8.0f, true}};
    // The order matters, as one enemy goes through all cases. At a height of 8 it cannot be found
    // at first, yet it can at the same height once it has been at 4.
    for (const auto& [why, y, isFound] : cases) {
        enemy->setPosition({0.0f, y});
        world.run(2.0f * World::stepSeconds);
        const Enemies found = Enemies::ArroundCreatures(enemy->position(), 0.5f, layers::targets(true));
        EXPECT_EQ(!found.isEmpty(), isFound) << why;
    }
}

TEST_F(NightTest, GoesOnWithWhoeverWasThereAndIsStillToCome) {
    const auto record = [this](TowerModeGameCtrl& battle) {
        battle.RecordGame();
        world.run(World::stepSeconds);
        // Without a saved record an empty one is compared, so the checks below fail instead of
        // reading nothing.
        return TMJsonRecord::saved().value_or(TMJsonRecord());
    };
    TowerModeGameCtrl& left = beginNight();
    left.m_DragonCtrl->ReviveAtkTimes = 2;
    world.run(25.0f);
    // The first night is recorded before loadNight replaces it, since the two initialisers run
    // from left to right.
    const TMJsonRecord before = record(left), after = record(loadNight());
    EXPECT_GT(before.gameTime, 20.0f);
    EXPECT_NEAR(after.gameTime, before.gameTime, 0.1f);
    // Cuts off what follows the last bar, the health, which may differ between the two records.
    const auto withoutHealth = [](const std::string& built) { return built.substr(0, built.rfind('|')); };
    EXPECT_EQ(withoutHealth(after.buildTowers), withoutHealth(before.buildTowers));
    EXPECT_EQ(after.toSpawnEnemy.size(), before.toSpawnEnemy.size());
    EXPECT_EQ(after.spawnedSpecEnemy.size(), before.spawnedSpecEnemy.size());
    // Two empty lists would have the same size as well, so this makes sure that the line above has
    // compared something.
    EXPECT_GT(after.spawnedSpecEnemy.size(), 0u);
    EXPECT_EQ(after.waveEnemyCount, before.waveEnemyCount) << "the next tower costs what it did";
    EXPECT_EQ(after.waveKilledCnt, before.waveKilledCnt);
    EXPECT_EQ(after.ReviveAtkTimes, 2) << "nobody gets more falls by leaving";
}

TEST_F(NightTest, BringsTheFirstTowerThoughSomebodyLeftBeforeIt) {
    static_cast<BaseGameCtrl&>(beginNight()).writeGameData();
    TowerModeGameCtrl& battle = loadNight();
    world.run(8.0f);
    EXPECT_EQ(battle.side().towerIds.size(), 1u);
}

// While the next scene is loaded its ground is asked for, and no battle is there.
TEST_F(NightTest, LetsKettleFallAgainForWhoeverHadNotDecided) {
    TowerModeGameCtrl& battle = beginNight();
    battle.m_DragonCtrl->addHp(-2.0f * battle.m_DragonCtrl->maxHp);
    world.run(6.0f);
    ASSERT_TRUE(GameMng::GetPanel(panels::revive));
    loadNight();
    world.run(6.0f);
    ASSERT_TRUE(GameMng::GetPanel(panels::revive));
    // The fall was offered again after loading because nothing had been decided. Giving up decides
    // it, and the record must go, or the night could be resumed once more.
    fire(events::giveUpRevive);
    EXPECT_FALSE(TMJsonRecord::saved());
}

TEST_F(NightTest, IsNotPaidTwiceWhenTowersStillLearnAsItEnds) {
    TowerModeGameCtrl& battle = beginNight();
    battle.GameEnd(true);
    battle.choices.DoAddTowerSkill(1);
    world.run(0.1f);
    EXPECT_FALSE(TMJsonRecord::saved()) << "who goes on with it would win at once";
}

TEST_F(NightTest, LeavesTheNextBattleItsOwnGround) {
    destroyNow(&beginNight().object());
    EXPECT_EQ(BaseGameCtrl::region(), GameMng::GetMapIdx(BaseGameCtrl::stage()));
}

TEST_F(NightTest, OffersNoPlansOnceNobodyIsLeft) {
    constexpr int boss = 45;
    TowerModeGameCtrl& battle = beginNight();
    while (battle.enemys->childCount() > 0) destroyNow(battle.enemys->child(0));
    for (const bool isLast : {false, true}) {
        // One entry means that somebody is still to come, and the boss's death then teaches the
        // towers. With an empty list and no living enemy a plan would be of no use. The enemies
        // already there were removed first, as they would count as left.
        battle.schedule.SpawnEnemyList.resize(isLast ? 0 : 1);
        battle.side().dic_towerSkillTimes.clear();
        battle.MakeOneEnemy({0.0f, 6.0f}, boss, 1)->addHp(-1e9f);
        EXPECT_EQ(battle.side().dic_towerSkillTimes.empty(), isLast);
    }
}

// Else those of the last two waves would come when nobody needs them any more.
TEST_F(NightTest, LetsPlansWaitForTheNextPageAsLongAsThereIsOne) {
    TowerModeGameCtrl& battle = beginNight();
    battle.choices.adviser = [](const std::vector<int>& cards, bool) { return cards.front(); };
    battle.m_WaveKilledCnt = -1000;  // no wave ends meanwhile
    world.run(10.0f);
    // A tower must stand by now; without one there would be nobody to learn, and the queue would
    // tell nothing about waiting.
    ASSERT_FALSE(battle.side().standing().empty());
    for (const auto& [level, waits] : {std::pair{5, true}, {NightSchedule::waves, false}}) {
        // The same battle serves both rounds, so the last wave must also clear the plan that level
        // 5 has left waiting in the queue.
        battle.m_CrystalLv = level;
        battle.choices.showScroll(1, true);
        world.run(10.0f);
        EXPECT_EQ(battle.choices.towerSkillUpgradeQuene.empty(), !waits) << level;
    }
}
