/*
 * Checks how an enemy takes damage, carries statuses, dies, drops its loot and returns to its
 * pool. A test opens an empty battle, puts enemies into it with stand, and reads their health
 * straight after addHp or after world.run has let time pass. Attributes, resistances and
 * statistics belong to the hero, the towers or the battle and outlive an enemy, so they are reset
 * where a later check depends on them. Enemies are pooled, and the same object may begin another
 * life; LifeRef tells when the old one has ended.
 */
#include "game/battle/enemies/enemyCtrl.h"

#include "../BattleTest.h"
#include "engine/physics/Body.h"
#include "game/battle/damageSources.h"
#include "game/battle/stage/DropObject.h"
#include "game/battle/towers/TowerMng.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/hits.h"
#include "game/core/names/pickups.h"
#include "game/core/names/stats/battles.h"
#include "game/player/StatMng.h"

namespace {
constexpr int grumbler = 1, boss = 45;
constexpr int skill = 1;

class enemyCtrlTest : public BattleTest {
protected:
    // Far from everybody else.
    enemyCtrl& stand(int enemyId, float health = 1000.0f, const std::string& loot = "") {
        enemyCtrl& enemy = *battle().CreateOneEnemy({20.0f, 20.0f}, enemyId, 1, loot, false, 0);
        // Overrides whatever health the enemy was created with. As maximum and current start out
        // equal, a test can read the damage as the start value minus curHp.
        enemy.originMaxHp = enemy.maxHp = enemy.curHp = health;
        return enemy;
    }
    BaseGameCtrl& battle() { return *PoolMng::GetGameCtrl(); }
    void give(std::initializer_list<std::pair<int, float>> attributes) {
        // Begins with an empty set, or the attributes of the previous case would still count in
        // this one.
        playerCtrl::Instance->InitAttr = {};
        for (const auto& [id, value] : attributes) playerCtrl::Instance->InitAttr.set(id, value);
    }
};

// Two sides, of which only ours has a hero.
class Arena : public BaseGameCtrl {
    void onCreated() override {
        PoolMng::battle.controller = this;
        PoolMng::battle.fight = {Fight::Debate};
        side(true).hero = playerCtrl::Instance;
        labelCanvas = GameCtrl::Instance->labelCanvas;
    }
    void onStarted() override {}
};
}  // namespace

TEST_F(enemyCtrlTest, TakesWhatAttributesMakeOfAHit) {
    beginEmpty();
    const struct {
        const char* why;
        std::initializer_list<std::pair<int, float>> attributes;
        int source;
        float lost;
    } cases[] = {
        {"a plain hit", {}, skill, 100.0f},
        {"a share on top", {{25, 0.2f}}, skill, 120.0f},
        {"a great hit", {{16, 100.0f}, {19, 50.0f}}, skill, 230.0f},
        {"shares add up, great hits multiply, and some comes with each hit",
         {{16, 100.0f}, {25, 0.5f}, {28, 0.5f}, {185, 7.0f}},
         skill,
         367.0f},
        {"no share makes a hit heal", {{25, 0.5f}}, damageSources::nobody, 100.0f},
        {"a common one may die at once", {{27, 1.0f}, {185, 7.0f}}, skill, 1000.0f},
    };
    for (const auto& [why, attributes, source, lost] : cases) {
        give(attributes);
        enemyCtrl& enemy = stand(grumbler);
        enemy.addHp(-100.0f, source);
        EXPECT_FLOAT_EQ(1000.0f - enemy.curHp, lost) << why;
    }
}

TEST_F(enemyCtrlTest, OnlyStandsWhileItDoesNotMove) {
    beginEmpty();
    give({{26, 0.5f}});  // more against those who stand
    for (const auto& [way, lost] : {std::pair{Vec2{}, 150.0f}, std::pair{Vec2{-1.0f, -1.0f}, 100.0f}}) {
        enemyCtrl& enemy = stand(grumbler);
        // No step runs between this and the hit, so the hit finds exactly this velocity: 100 * 1.5
        // at zero, the plain 100 otherwise.
        enemy.find<Body>()->setVelocity(way);
        enemy.addHp(-100.0f, skill);
        EXPECT_FLOAT_EQ(1000.0f - enemy.curHp, lost);
    }
}

TEST_F(enemyCtrlTest, TakesMoreOrLessByItsMarksAndTheStage) {
    beginEmpty();
    battle().damageTypes.DamageTypeDic[skill] = {1};
    const struct {
        const char* why;
        std::function<void(enemyCtrl&)> mark;
        float lost;
    } cases[] = {
        {"frozen by a skill", [](enemyCtrl& enemy) { enemy.hasFrozen = true; }, 200.0f},
        {"a debuff", [](enemyCtrl& enemy) { enemy.addDebuff(BuffType::AdditionDamage, 0.5f); }, 150.0f},
        {"used to it", [this](enemyCtrl&) { battle().damageTypes.EnemyResistanceDic[64] = 0.3f; }, 70.0f},
        {"never less than nothing",
         [this](enemyCtrl&) { battle().damageTypes.EnemyResistanceDic[64] = 2.0f; }, 0.0f},
        {"two lights",
         [](enemyCtrl& enemy) {
             enemy.SetLightDamage(0.5f, 1.0f);
             enemy.SetLightWaveDamage(0.25f, 1.0f);
         },
         175.0f},
        {"a shield", [](enemyCtrl& enemy) { enemy.specialShieldCount = 1; }, 0.0f},
    };
    for (const auto& [why, mark, lost] : cases) {
        // Resistances belong to the battle and not to the enemy. Without this the 2.0 of one case
        // would still hold for the two lights after it.
        battle().damageTypes.EnemyResistanceDic.clear();
        enemyCtrl& enemy = stand(grumbler);
        mark(enemy);
        enemy.addHp(-100.0f, skill);
        // The lights add up to 100 * (1 + 0.5 + 0.25) = 175, where multiplying them would give
        // 187.5. A resistance of 2.0 would make 100 * (1 - 2) = -100, a heal, if the loss did not
        // stop at zero.
        EXPECT_FLOAT_EQ(1000.0f - enemy.curHp, lost) << why;
    }
}

TEST_F(enemyCtrlTest, IsHitByTheOtherSideInTheArena) {
    beginEmpty();
    give({{25, 1.0f}});  // twice the damage
    // Both are made before the arena, because battle() gives the arena as soon as that has put
    // itself into PoolMng.
    enemyCtrl* const sent[] = {&stand(grumbler), &stand(grumbler)};
    sent[1]->inTeam1 = true;
    Object::create("arena").add<Arena>();
    // The enemy of the other side loses 100 * (1 + 1) = 200. The one in our team still loses the
    // bare 100: its team takes away the hero's bonus, not the hit.
    for (enemyCtrl* enemy : sent) enemy->addHp(-100.0f, skill);
    EXPECT_FLOAT_EQ(sent[0]->curHp, 800.0f);
    EXPECT_FLOAT_EQ(sent[1]->curHp, 900.0f) << "our own monsters are not hurt by our hero";
}

TEST_F(enemyCtrlTest, ReadsTheTowerThatHasFired) {
    beginEmpty();
    constexpr int ofEachHit = 70;
    // One tower alone is raised, so the extra 7 shows which tower a source is traced back to: 10 +
    // 7 for the fourth and its tray, 10 for the third and its bolt.
    TowerMng::GetTowerAttr(4).AddTempAttrValue(ofEachHit, 7.0f);
    constexpr int tray = 9941, bolt = 9931;  // what the fourth and the third one leave behind
    for (const auto& [source, lost] : {std::pair{damageSources::tower(4), 17.0f},
                                       {tray, 17.0f},
                                       {damageSources::tower(3), 10.0f},
                                       {bolt, 10.0f}}) {
        enemyCtrl& enemy = stand(grumbler, 90.0f);
        enemy.addHp(-10.0f, source);
        EXPECT_FLOAT_EQ(90.0f - enemy.curHp, lost);
    }
    TowerMng::ClearAllTowerTempAttr();
    // The hits above have already added to this sum. They killed nobody, as 90 is more than 17, so
    // the kills can be read without clearing them.
    battle().statistics.towerDamage.clear();
    stand(grumbler, 80.0f).addHp(-580.0f, damageSources::tower(4));
    EXPECT_EQ(battle().statistics.towerDamage[4], 80.0) << "what was there to be taken";
    EXPECT_EQ(battle().statistics.towerKill[4], 1);
}

TEST_F(enemyCtrlTest, GetsUsedToFreezingUnlessItIsCommon) {
    beginEmpty();
    // Each freeze of a boss loses a fifth of the full length, from 3.0 to 3.0 * 0.8 = 2.4 and on
    // to 0.6, and then stays at 3.0 * 0.05 = 0.15.
    const std::vector<float> worn{3.0f, 2.4f, 1.8f, 1.2f, 0.6f, 0.15f, 0.15f};
    for (const bool isBoss : {false, true}) {
        enemyCtrl& enemy = stand(isBoss ? boss : grumbler);
        for (int i = 1; i <= 60; ++i) {
            enemy.freeze(3.0f);
            // From the seventh freeze on the last entry is used. The sixtieth lasts the full 3.0
            // again, as if the boss had never got used to it.
            const float wanted = isBoss && i < 60 ? worn[std::min(i, 7) - 1] : 3.0f;
            EXPECT_NEAR(enemy.freezeTime, wanted, 1e-4f) << i;
            // Ends the ice by hand, so that the next freeze does not meet the rest of this one.
            enemy.freezeTime = 0.0f;
        }
    }
}

TEST_F(enemyCtrlTest, StaysOutOfIceForAWhileOnceABossHasThawed) {
    beginEmpty();
    for (const bool isBoss : {false, true}) {
        enemyCtrl& enemy = stand(isBoss ? boss : grumbler);
        // The ice lasts half a second and the second hit comes after a whole one, so it meets an
        // enemy that has thawed. The third comes six seconds later, when the boss can be frozen
        // again.
        const Strike cold{.damage = 1.0f, .source = skill, .freeze = 0.5f};
        cold.hit(enemy);
        EXPECT_TRUE(enemy.isFreezing());
        world.run(1.0f);
        cold.hit(enemy);
        EXPECT_EQ(enemy.isFreezing(), !isBoss);
        EXPECT_EQ(enemy.hasFrozen, !isBoss) << "it would count double for ever";
        world.run(6.0f);
        cold.hit(enemy);
        EXPECT_TRUE(enemy.isFreezing());
    }
}

TEST_F(enemyCtrlTest, BurnsAndSlowsForAWhile) {
    beginEmpty();
    enemyCtrl& enemy = stand(grumbler);
    const int parts = enemy.object().childCount();
    TowerMng::GetTowerAttr(1).AddTempAttrValue(attributes::greatHits, -100.0f);
    // Burns from different sources run side by side, while the second poison replaces the first
    // one from the same source. One round therefore takes 5 + 5 + 2 = 12, which leaves 988 after
    // the first and 1000 - 3 * 12 = 964 after the third.
    enemy.Burn({.damage = 5.0f, .times = 3}, 9914);
    enemy.Burn({.damage = 5.0f, .times = 3}, 9972);
    enemy.Burn({.damage = 1.0f, .times = 3, .kind = Strike::Fire::Poison}, 9921);
    enemy.Burn({.damage = 2.0f, .times = 3, .kind = Strike::Fire::Poison}, 9921);  // starts anew instead
    EXPECT_TRUE(enemy.HasBurn());
    world.run(0.55f);
    EXPECT_FLOAT_EQ(enemy.curHp, 988.0f);
    world.run(2.0f);
    EXPECT_FLOAT_EQ(enemy.curHp, 964.0f);
    EXPECT_FALSE(enemy.HasBurn());
    EXPECT_EQ(enemy.object().childCount(), parts) << "its flames are back in their pool";
    TowerMng::ClearAllTowerTempAttr();

    // Current health shrinks by the same share as the maximum, 964 * 0.7 = 674.8. Taking the
    // debuff off restores the maximum alone, or it would work as a heal.
    enemy.addDebuff(BuffType::ReduceMaxHp, 0.3f);
    EXPECT_FLOAT_EQ(enemy.maxHp, 700.0f);
    EXPECT_FLOAT_EQ(enemy.curHp, 674.8f);
    enemy.reomveDebuff(BuffType::ReduceMaxHp);
    EXPECT_FLOAT_EQ(enemy.maxHp, 1000.0f);
    EXPECT_FLOAT_EQ(enemy.curHp, 674.8f);
}

TEST_F(enemyCtrlTest, IsAsSlowAsWhatStillHoldsItBack) {
    beginEmpty();
    enemyCtrl& enemy = stand(grumbler);
    const auto speed = [&] {
        world.run(0.2f);
        return enemy.GetVelocity().length() / enemy.moveSpeed;
    };
    // The weaker slowdown comes second and has run out when the speed is read 0.2 seconds later;
    // it must neither replace nor shorten the stronger one. After 0.7 seconds that has gone too,
    // and the last call leaves 1 - 0.1 = 0.9.
    enemy.slowDown(0.5f, 0.5f);
    enemy.slowDown(0.1f, 0.1f);
    EXPECT_NEAR(speed(), 0.5f, 0.01f);
    world.run(0.5f);
    enemy.slowDown(0.1f, 9.0f);
    EXPECT_NEAR(speed(), 0.9f, 0.01f);
}

TEST_F(enemyCtrlTest, WalksOnThoughItHasButtedSomebodyWhileItFlinched) {
    beginEmpty();
    enemyCtrl& enemy = stand(grumbler);
    enemy.addHp(-1.0f, skill);
    world.run(0.05f);
    enemy.ResetAttack();
    world.run(1.0f);
    EXPECT_GT(enemy.find<Body>()->velocity().length(), 0.5f);
}

TEST_F(enemyCtrlTest, WalksOnThoughItWasHitAsItButtedSomebody) {
    constexpr int rest = 6;
    beginEmpty();
    enemyCtrl& enemy = stand(grumbler);
    enemy.ResetAttack();
    enemy.addHp(-1.0f, skill);
    world.run(0.05f);
    // The hit has interrupted the attack by now, so this action comes late. It must not leave the
    // enemy standing for good.
    enemy.SkillAct(rest);
    world.run(3.0f);
    EXPECT_GT(enemy.find<Body>()->velocity().length(), 0.5f);
}

TEST_F(enemyCtrlTest, FallsAndGoesBackToItsPoolOnceWhoeverKillsIt) {
    beginEmpty();
    const std::pair<const char*, std::function<void(enemyCtrl&)>> deaths[] = {
        {"with a shake", [](enemyCtrl& enemy) { enemy.AttackShake(); }},
        {"with a push", [](enemyCtrl& enemy) { enemy.AttackKoockback({1.0f, 0.0f}); }},
        {"with nothing", [](enemyCtrl&) {}},
    };
    for (const auto& [why, react] : deaths) {
        enemyCtrl& enemy = stand(grumbler);
        const LifeRef<enemyCtrl> life = &enemy;
        enemy.addHp(-2000.0f, skill);
        // The reaction reaches an enemy that is already dead. It must neither stop the fall nor
        // keep the object from its pool.
        react(enemy);
        EXPECT_TRUE(enemy.IsDead);
        world.run(0.1f);
        EXPECT_TRUE(life) << why << ": it can still be seen";
        world.run(0.9f);
        EXPECT_FALSE(life) << why;
        EXPECT_EQ(battle().enemys->childCount(), 0) << why;
    }
}

TEST_F(enemyCtrlTest, DropsWhatIsInItsPockets) {
    beginEmpty();
    const int before = StatMng::Get(stats::commonKills, Total);
    enemyCtrl& enemy = stand(grumbler, 10.0f, "9|10");
    enemy.addDebuff(BuffType::ExpGoldUp, 0.25f);
    enemy.addHp(-10.0f);
    EXPECT_EQ(battle().drops->childCount(), 2);
    EXPECT_EQ(StatMng::Get(stats::commonKills, Total), before + 1);
    for (const auto& [isLast, pages] : {std::pair{false, 1}, {true, 0}}) {  // after him nobody reads one
        const int lying = battle().drops->childCount();
        // Made with the common enemy's id in spite of its name, so m_IsEnd is the one difference
        // between the two rounds.
        enemyCtrl& boss = stand(grumbler, 10.0f, "4");
        boss.m_IsEnd = isLast;
        boss.addHp(-10.0f);
        EXPECT_EQ(battle().drops->childCount(), lying + pages) << isLast;
    }
}

TEST_F(enemyCtrlTest, TakesTheCrowdHomeThoughASneezeLiesAbout) {
    beginEmpty();
    battle().DropItem(items::bomb, {3.0f, 3.0f}, 1, {.liesThere = true});
    const enemyCtrl& straggler = stand(grumbler, 10.0f);
    enemyCtrl& last = stand(boss, 10.0f, "18");
    last.m_IsEnd = true;
    last.addHp(-10.0f);
    world.run(1.2f);
    EXPECT_TRUE(straggler.IsDead);
}

TEST_F(enemyCtrlTest, BurstsAmongItsOwnOnceDumplingsHaveHitIt) {
    beginEmpty();
    enemyCtrl& enemy = stand(grumbler, 10.0f);
    enemyCtrl& neighbour = stand(grumbler);
    neighbour.setPosition({21.0f, 20.0f});
    // Holds the neighbour one unit away from the burst until it comes. It then loses the 40 of the
    // debuff.
    neighbour.SetStop(9.0f);
    enemy.addDebuff(BuffType::EnemyDeadBoom, 40.0f);
    enemy.SetExplodeData({1.0f, 1.0f}, 0.5f);
    enemy.addHp(-10.0f);
    world.run(0.5f);
    EXPECT_FLOAT_EQ(neighbour.curHp, 960.0f);
}

// What meant the dead one must leave its next life alone.
TEST_F(enemyCtrlTest, BeginsAnewWithinTheStepInWhichItWentBack) {
    beginEmpty();
    enemyCtrl& enemy = stand(grumbler);
    enemy.slowDown(0.5f, 9.0f);
    enemy.freeze(9.0f);
    enemy.paralysis(9.0f);
    enemy.Burn({.damage = 5.0f, .interval = 0.1f, .times = 99}, skill);
    enemy.KnockBackTo(5.0f, {1.0f, 0.0f});
    enemy.addHp(-2000.0f, skill);
    enemy.AttackShake();
    const LifeRef<enemyCtrl> target = &enemy;
    // Sent back in the very step of its death, before the fall has run its course. The assertion
    // below makes sure that the pool gives out the same object again, as the rest would prove
    // nothing with another one.
    PoolMng::Instance().Despawn(enemy.object());
    ASSERT_EQ(&stand(grumbler), &enemy);
    EXPECT_FALSE(target);
    EXPECT_FALSE(enemy.IsDead || enemy.isHeld() || enemy.HasBurn());
    // Without this it would walk away, and a push left over from its old life could not be told
    // from its own steps. In 0.6 seconds the old burn, with 0.1 between its rounds, would have
    // taken health several times.
    enemy.SetStop(1.0f);
    world.run(0.6f);
    EXPECT_FLOAT_EQ(enemy.curHp, 1000.0f);
    EXPECT_LT(distance(enemy.position(), {20.0f, 20.0f}), 0.01f);
    EXPECT_EQ(enemy.state(), EnemyAnimatorState::Run);
}

// There the view ends before its middle is where the hero stands.
TEST_F(enemyCtrlTest, IsReachedByABombWhereverItIsSeen) {
    beginEmpty();
    playerCtrl::Instance->setPosition({-100.0f, 0.0f});
    world.run(2.0f);
    enemyCtrl& enemy = stand(grumbler, 10.0f);
    // Near the right edge of the view, and farther from the hero than from the middle, so a bomb
    // that measured from him could miss it.
    enemy.setPosition(BaseGameCtrl::viewRect().at({0.95f, 0.5f}));
    world.run(World::stepSeconds);
    battle().BombAllEnemies(0.0f);
    EXPECT_TRUE(enemy.IsDead);
}

TEST_F(enemyCtrlTest, DiesByTheHundredInOneStep) {
    beginEmpty();
    playerCtrl::Instance->setPosition({10.0f, 0.0f});  // where he picks up nothing
    for (int i = 0; i < 100; ++i) {
        stand(grumbler, 10.0f, "9").setPosition(direction(static_cast<float>(i) * 3.6f) * 3.0f);
    }
    world.run(World::stepSeconds);
    battle().BombAllEnemies(99.0f);
    // Read before another step runs, while the dead are still children of the battle.
    for (const Object* object : battle().enemys->children()) EXPECT_TRUE(object->find<enemyCtrl>()->IsDead);
    world.run(1.0f);
    EXPECT_EQ(battle().enemys->childCount(), 0);
    int words = 0;
    // Equal loot may share a heap, so the sizes of the heaps are added up instead of counting
    // objects. A sum of 100 means that merging has lost nothing.
    for (const Object* heap : battle().drops->children()) words += heap->find<DropObject>()->record().Heap;
    EXPECT_EQ(words, 100);
}
