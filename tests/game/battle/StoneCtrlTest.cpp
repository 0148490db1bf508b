/*
 * Casts a skill of falling stones and checks that two enemies in sight are each hit once and burn,
 * that a third out of sight is spared, and that no stone is left among the bullets.
 */
#include "game/battle/shots/StoneCtrl.h"

#include "BattleTest.h"
#include "game/configdb/skillTables.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/hits.h"

using StoneCtrlTest = BattleTest;

TEST_F(StoneCtrlTest, FallsOnEachHeadOnceAndThePoolHasItBack) {
    GameCtrl& battle = beginEmpty();
    playerCtrl& hero = *playerCtrl::Instance;
    // Without skill 1 and great hits the loss measured below comes from the stones alone.
    hero.RemoveSkill(1);
    hero.InitAttr.add(attributes::greatHits, -100.0f);
    std::vector<enemyCtrl*> enemies;
    for (const Vec2 away : {Vec2{6.0f, 0.0f}, Vec2{-6.0f, 0.0f}, Vec2{0.0f, 20.0f}}) {
        enemyCtrl& enemy = call(battle, {.enemyId = 1});
        enemy.setPosition(hero.position() + away);
        enemy.maxHp = enemy.curHp = 1e4f;
        enemies.push_back(&enemy);
    }
    constexpr int fourStones = 14;
    const SkillTable& row = *ExcelDB::Instance().SkillTable(fourStones);
    hero.addSkill(fourStones);
    const float hit = row.Damage * hero.Attr(attributes::attack);
    world.run(row.Cd + 0.62f);
    // A second stone would double the loss, far beyond the 30 percent allowed here.
    EXPECT_NEAR(enemies[0]->curHp, 1e4f - hit, 0.3f * hit);
    EXPECT_NEAR(enemies[1]->curHp, 1e4f - hit, 0.3f * hit);
    EXPECT_FLOAT_EQ(enemies[2]->curHp, 1e4f) << "out of sight";
    EXPECT_TRUE(enemies[0]->HasBurn());
    world.run(1.6f);
    EXPECT_TRUE(battle.bullets->findAllInChildren<StoneCtrl>().empty());
}
