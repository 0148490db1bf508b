/*
 * Checks where bosses stand when they attack the dragon and that he is warned of their blows. Each
 * case starts a new battle with huge amounts of health, so that nobody falls, and then goes
 * through it one physics step at a time. The hero and the bosses' skills are held back anew in
 * every step, which leaves only their ordinary blows and their choice of place to be watched.
 */
#include "game/battle/enemies/BossManners.h"

#include "../BattleTest.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/warnings/CircleAlertCtrl.h"

using BossMannersTest = BattleTest;

// Wherever he comes from, also when the hero hides behind him.
TEST_F(BossMannersTest, NeverStandsInFrontOfTheDragonAndAnnouncesEachBlowAtHim) {
    constexpr int bigHuff = 58;
    // Both places are offsets from the dragon, not places on the field.
    const struct {
        const char* why;
        Vec2 boss, hero;
    } cases[] = {
        {"from above", {0.5f, 7.0f}, {0.0f, -2.0f}},
        {"from below, and she is far away", {0.3f, -7.0f}, {0.0f, 40.0f}},
        {"from the side", {6.0f, 0.0f}, {-2.5f, 0.0f}},
        {"she hides under him", {-3.0f, -4.0f}, {0.0f, -0.6f}},
    };
    for (const auto& [why, from, shelter] : cases) {
        GameCtrl& battle = beginEmpty();
        playerCtrl& hero = *playerCtrl::Instance;
        hero.RemoveSkill(1);
        hero.maxHp = hero.curHp = 1e6f;
        DragonCtrl& dragon = *BaseGameCtrl::m_DragonCtrl;
        dragon.maxHp = dragon.curHp = 1e6f;
        enemyCtrl& boss = *battle.CreateOneEnemy(dragon.position() + from, bigHuff, 1, "", false, 0);
        boss.maxHp = boss.curHp = 1e6f;
        int blows = 0, coveringSteps = 0;
        float warned = 0.0f;
        for (int step = 0; step < 1500; ++step) {
            hero.setPosition(dragon.position() + shelter);
            // Renewed in each step, so the second never runs out and no skill mixes with the blows
            // that are counted.
            boss.useNoSkill(1.0f);
            const float before = dragon.curHp;
            // Looked up before the step, since the mark may be gone once the step has brought the
            // blow.
            const bool isWarned = !battle.bullets->findAllInChildren<CircleAlertCtrl>().empty();
            // Counts how long a mark has been there without a break. One step without any sets it
            // back to 0.
            warned = isWarned ? warned + World::stepSeconds : 0.0f;
            world.run(World::stepSeconds);
            const Vec2 off = boss.position() - dragon.position();
            // Adds 1 for each step in which he is in a box around the dragon, 1.2 to either side,
            // 2.5 below and 0.5 above. An offset of (1, -1) counts, (2, -1) does not.
            coveringSteps += std::abs(off.x) < 1.2f && off.y > -2.5f && off.y < 0.5f;
            if (dragon.curHp >= before) continue;
            ++blows;
            EXPECT_GT(warned, 0.9f) << why;
        }
        // The lower bound keeps the test from passing with a boss who never strikes.
        EXPECT_GE(blows, 4) << why;
        EXPECT_LE(blows, 13) << why;
        EXPECT_EQ(coveringSteps, 0) << why;
    }
}

TEST_F(BossMannersTest, TakesAPlaceThatNoOtherBossHas) {
    constexpr int bigHuff = 58, kingGrudge = 59;
    for (const Vec2 from : {Vec2{0.1f, 7.0f}, {-7.0f, 1.0f}, {-7.0f, -1.5f}, {5.0f, -6.0f}}) {
        GameCtrl& battle = beginEmpty();
        DragonCtrl& dragon = *BaseGameCtrl::m_DragonCtrl;
        dragon.maxHp = dragon.curHp = 1e7f;
        playerCtrl::Instance->RemoveSkill(1);
        enemyCtrl& first = *battle.CreateOneEnemy(dragon.position() + from, bigHuff, 1, "", false, 0);
        enemyCtrl& second =
            *battle.CreateOneEnemy(dragon.position() + from * 1.3f, kingGrudge, 1, "", false, 0);
        for (int step = 0; step < 1000; ++step) {
            playerCtrl::Instance->setPosition({0.0f, -40.0f});  // out of their sight
            for (enemyCtrl* const boss : {&first, &second}) boss->curHp = 1e6f, boss->useNoSkill(1.0f);
            world.run(World::stepSeconds);
        }
        const float one = first.position().x - dragon.position().x,
                    other = second.position().x - dragon.position().x;
        EXPECT_GT(std::abs(one), 1.8f) << "from " << from.x;
        EXPECT_GT(std::abs(other), 1.8f) << "from " << from.x;
        // The product is negative only if they stand on opposite sides: -2 and 2.1 give -4.2.
        EXPECT_LT(one * other, 0.0f) << "from " << from.x;
    }
}
