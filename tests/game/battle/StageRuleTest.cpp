/*
 * Plays stages with rules of their own: a cabinet that opens drawer by drawer, a boss who sleeps
 * until somebody stays beside him, and ink that hurts whoever stands in it. Most tests start an
 * empty stage through play, find the special creature in the scene and move the hero with visit,
 * because his distance decides whether a blow counts.
 */
#include "BattleTest.h"
#include "game/battle/enemies/GemMineCtrl.h"
#include "game/battle/enemies/MidBossCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/stage/Enemies.h"
#include "game/core/names/settings/flags.h"
#include "game/player/SettingMng.h"

// What is different on some stages.
class StageRuleTest : public BattleTest {
protected:
    StageRuleTest() {
        for (int rule = 1; rule <= 6; ++rule)  // the player knows them all
            SettingMng::SetFlag(settings::lastingFlags, settings::lastingFlag::stageRuleSeen(rule), true);
    }
    GameCtrl& play(int stage) {
        GameCtrl& battle = beginEmpty(stage);
        battle.choices.Skip_TowerSkill = true;  // it may begin with a choice
        return battle;
    }
    // The short run lets the scene notice where the hero now stands before the test goes on.
    void visit(Vec2 place) {
        playerCtrl::Instance->setPosition(place);
        world.run(0.1f);
    }
};

TEST_F(StageRuleTest, OpensDrawerAfterDrawerForWhoeverComesNear) {
    GameCtrl& battle = play(3);
    const Ref<GemMineCtrl> cabinet = findInScene<GemMineCtrl>();
    ASSERT_TRUE(cabinet);
    const float first = cabinet->maxHp;
    cabinet->addHp(-1e9f);
    EXPECT_EQ(cabinet->curHp, first) << "nobody is there";
    visit(cabinet->position() + Vec2{0.0f, -0.5f});
    EXPECT_TRUE(cabinet->object().isActive()) << "bumping into it breaks nothing";
    const Strike clinging{.damage = 1.0f, .freeze = 9.0f, .burn = {.damage = 1.0f, .times = 9}};
    clinging.hit(*cabinet);
    EXPECT_FALSE(cabinet->isHeld() || cabinet->HasBurn()) << "it is furniture";
    cabinet->addHp(-1e9f);
    EXPECT_GT(cabinet->maxHp, first);
    EXPECT_EQ(cabinet->curHp, cabinet->maxHp);
    EXPECT_EQ(battle.drops->childCount(), 1);
    // Raising the count by hand keeps the plans waiting in the queue. Two drawers have been opened
    // by now, and the queue must hold a single entry of 2, not two entries of 1.
    ++battle.choices.ScrollPanelCount;  // an earlier choice is open
    cabinet->addHp(-1e9f);
    EXPECT_FALSE(cabinet->object().isActive()) << "early ones have two drawers";
    world.run(1.0f);
    EXPECT_EQ(battle.choices.towerSkillUpgradeQuene, std::deque{2}) << "their plans are read together";
    battle.choices.towerSkillUpgradeQuene.clear();
    --battle.choices.ScrollPanelCount;

    battle.choices.Skip_TowerSkill = true;
    // Queue and count have been put back, so this shows one plan directly. With no tower standing
    // yet, it must still leave an entry for a tower.
    battle.choices.showScroll(1, true);  // what lay in them
    world.run(1.0f);
    EXPECT_FALSE(battle.side().dic_towerSkillTimes.empty()) << "before there is a tower, a plan builds one";
}

TEST_F(StageRuleTest, LetsWrenOpenTheCabinetAsSheStandsBesideItOrNobodyOnHerToes) {
    // Each case gives the hero's distance from the cabinet, the monster's distance from the hero
    // and whether a drawer suffers. At 3.5 a monster 2.5 away doesn't matter but one at 0.6
    // prevents it, while at 2.0 even the close one does not.
    const std::tuple<float, float, bool> cases[] = {
        {3.5f, 2.5f, true}, {3.5f, 0.6f, false}, {2.0f, 0.6f, true}};  // from it, and from a monster
    for (const auto& [away, distance, isOpened] : cases) {
        GameCtrl& battle = play(3);
        const Ref<GemMineCtrl> cabinet = findInScene<GemMineCtrl>();
        visit(cabinet->position() + Vec2{0.0f, -away});
        enemyCtrl& monster = call(battle, {.enemyId = 1});
        // Great health and a long freeze keep the monster alive and where it was put for the three
        // seconds of the run.
        monster.curHp = monster.maxHp = 1e9f;
        monster.setPosition(playerCtrl::Instance->position() + Vec2{0.0f, -distance});
        monster.freeze(9.0f);
        world.run(3.0f);
        EXPECT_EQ(cabinet->curHp < cabinet->maxHp, isOpened) << away << ", " << distance;
    }
}

TEST_F(StageRuleTest, OpensTheHardestDrawersOfTheLastStages) {
    play(303);
    const Ref<GemMineCtrl> cabinet = findInScene<GemMineCtrl>();
    ASSERT_TRUE(cabinet);
    visit(cabinet->position());
    // Each blow must leave some health for the next drawer, and only the eighth may put the
    // cabinet away. An overlarge blow doesn't carry over into the drawer behind.
    for (int drawer = 1; drawer <= 8; ++drawer) {
        EXPECT_GT(cabinet->curHp, 0.0f) << drawer;
        cabinet->addHp(-1e12f);
    }
    EXPECT_FALSE(cabinet->object().isActive());
}

TEST_F(StageRuleTest, LetsTheNappingBossSleepAndPaysWhoeverWakesHim) {
    GameCtrl& battle = begin(23);
    battle.choices.Skip_TowerSkill = true;  // in what he leaves
    const Ref<MidBossCtrl> boss = findInScene<MidBossCtrl>();
    ASSERT_TRUE(boss);
    EXPECT_FALSE(boss->isNeededToWin());
    const Vec2 bed = boss->position();
    boss->addHp(-1e9f);
    world.run(1.0f);
    EXPECT_EQ(boss->position(), bed);
    EXPECT_FALSE(boss->IsDead);
    // Searches the enemys layer around the bed. While he sleeps the search must come back empty,
    // although he lies there and isn't dead.
    const auto isAimedAt = [&] { return !Enemies::ArroundCreatures(bed, 1.0f, layers::enemys).isEmpty(); };
    EXPECT_FALSE(isAimedAt()) << "shots at him would do nothing";
    visit(bed + Vec2{2.0f, 0.0f});
    EXPECT_FALSE(isAimedAt()) << "whoever runs past does not wake him";
    // The visit lasted 0.1 seconds, which is too short to wake him. Two more seconds at the same
    // place are enough.
    world.run(2.0f);
    EXPECT_TRUE(isAimedAt());
    const int before = battle.drops->childCount();
    boss->addHp(-1e9f);
    EXPECT_EQ(battle.drops->childCount(), before + 2);
    world.run(3.0f);
    EXPECT_FALSE(boss) << "he has walked home for good";
}

TEST_F(StageRuleTest, NipsAtBootsEveryTwoSeconds) {
    play(43);
    playerCtrl& hero = *playerCtrl::Instance;
    hero.setPosition(sceneRoot().descendant("wetInk")->position());
    int nips = 0;
    // Nips two seconds apart fit three times into 4.5 seconds if the first comes within the first
    // half second. Health is compared from step to step, because healing in between could hide a
    // loss measured from the start.
    for (float seconds = 0.0f, before = hero.curHp; seconds < 4.5f; seconds += World::stepSeconds) {
        world.run(World::stepSeconds);
        nips += hero.curHp < before;
        before = hero.curHp;  // it also comes back by itself
    }
    EXPECT_EQ(nips, 3);
}
