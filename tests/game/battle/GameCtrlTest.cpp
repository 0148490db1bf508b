/*
 * Drives battles through their scene and checks their course: where monsters come from, what stops
 * the time, what ends a battle, what the player keeps and where the camera looks. Tests that need
 * a fixed cast use beginEmpty, which takes the waves away, and then call in their enemies, so that
 * these alone decide the outcome. A victory comes seconds after the last death, so those tests
 * listen for battleOver and let the world run on before they look.
 */
#include "game/battle/GameCtrl.h"

#include "BattleTest.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/configdb/arenaTables.h"
#include "game/configdb/guideTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/events/revival.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/items.h"
#include "game/core/names/orbs.h"
#include "game/core/names/pickups.h"
#include "game/core/names/settings/dailyGifts.h"
#include "game/core/names/settings/progress.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"

using GameCtrlTest = BattleTest;

namespace {
// Copies the positions, so they can still be compared when the monsters have walked on or their
// battle is gone.
std::vector<Vec2> placesOf(const Object& parent) {
    std::vector<Vec2> places;
    for (const Object* part : parent.children()) places.push_back(part->position());
    return places;
}
}  // namespace

TEST_F(GameCtrlTest, LetsMonstersComeFromOutsideAndWalkToTheDragon) {
    // Stands before the battle is loaded, so that errors while loading are caught too.
    const Log::Catcher log;
    GameCtrl& battle = begin(5);
    while (battle.enemys->children().empty()) world.run(World::stepSeconds);
    // Taken in the step in which the first ones appear, before they can have walked into view.
    const std::vector<Vec2> first = placesOf(*battle.enemys);
    for (const Vec2 place : first)
        EXPECT_FALSE(BaseGameCtrl::viewRect().contains(place)) << place.x << " " << place.y;
    world.run(2.0f);
    EXPECT_LT(battle.enemys->children().front()->position().length(), first.front().length() - 0.5f);
    EXPECT_EQ(log.errors(), std::vector<std::string>());
}

TEST_F(GameCtrlTest, SendsSomebodyWhereverTheHeroStands) {
    for (const Vec2 place : {Vec2{14.0f, 0.0f}, Vec2{-10.0f, 14.0f}}) {
        const GameCtrl& battle = begin(1);
        // A second without a monster in view raises empty, one with a monster sets it back to 0,
        // and longest keeps the highest count. Seen, empty, empty, seen gives 2, which is within
        // the 3 allowed.
        int empty = 0, longest = 0;  // seconds
        for (int second = 0; second < 30; ++second) {
            // Place and health are renewed each second, so that the hero neither drifts away nor
            // falls in this half minute.
            playerCtrl::Instance->setPosition(place);
            playerCtrl::Instance->addHpPercent(1.0f);
            world.run(1.0f);
            const bool isSeen = std::ranges::any_of(placesOf(*battle.enemys), [](Vec2 monster) {
                return BaseGameCtrl::viewRect().contains(monster);
            });
            empty = isSeen ? 0 : empty + 1;
            longest = std::max(longest, empty);
        }
        EXPECT_LE(longest, 3) << place.x << " " << place.y;
    }
}

TEST_F(GameCtrlTest, BuildsNoTowerOnClosedGround) {
    GameCtrl& battle = beginEmpty(3);
    // Closes all free grounds but one, so the first tower takes the last place and the second
    // finds none.
    battle.ForbidGround(battle.side().freeGrounds() - 1);
    for (const int tower : {1, 2}) battle.AddTowerSkill(tower, true);
    EXPECT_EQ(battle.side().standing().size(), 1U);
    battle.ForbidGround(99);
    EXPECT_EQ(battle.side().GroundCount, 0) << "there are only so many";
}

TEST_F(GameCtrlTest, PlaysTheSameBattleAgain) {
    for (const int stage : {4, 9}) {  // no rule that is explained only once; the second one lends a pet
        std::vector<Vec2> places[2];
        for (std::vector<Vec2>& now : places) {
            // Both runs get the seed 42 and the same 15 seconds. The positions are compared
            // exactly, so chance or time that differs in one run shows up here.
            GameCtrl& battle = begin(stage, 42);
            world.run(15.0f);
            now = placesOf(*battle.enemys);
        }
        // Two empty lists would be equal as well.
        EXPECT_FALSE(places[0].empty());
        EXPECT_EQ(places[0], places[1]) << stage;
    }
}

TEST_F(GameCtrlTest, StopsAndGoesOn) {
    GameCtrl& battle = beginEmpty();
    battle.mTimesScale = 2.0f;
    // Pauses aren't counted: one resume ends both. The second pause must not take the stopped time
    // for the speed to go back to, or 0 would come back instead of 2.
    battle.PauseGame();
    battle.PauseGame();
    EXPECT_EQ(world.timeScale(), 0.0f);
    battle.ResumeGame();
    EXPECT_TRUE(BaseGameCtrl::isPlaying());
    EXPECT_EQ(world.timeScale(), 2.0f);
    battle.WaitToEnd();
    battle.PauseGame();
    battle.ResumeGame();
    EXPECT_FALSE(BaseGameCtrl::isPlaying());
    EXPECT_EQ(world.timeScale(), 2.0f) << "the end has begun";
}

TEST_F(GameCtrlTest, StandsStillWhileThePlayerWaitsForTheServer) {
    GameCtrl& battle = beginEmpty();
    for (const bool wasPlaying : {true, false}) {
        // In the second turn the battle is paused before the wait begins. Hiding the panel has to
        // bring back the state from before and not simply resume.
        if (!wasPlaying) battle.PauseGame();
        PanelMng::ShowLoadinguiPanel();
        EXPECT_FALSE(BaseGameCtrl::isPlaying());
        EXPECT_EQ(world.timeScale(), 0.0f);
        PanelMng::HideLoading();
        EXPECT_EQ(BaseGameCtrl::isPlaying(), wasPlaying);
    }
}

TEST_F(GameCtrlTest, IsWonWhenWhoEndsItAndAllOthersAreDead) {
    GameCtrl& battle = beginEmpty(2);
    std::vector<bool> ends;
    battle.listen(events::battleOver, [&ends](bool win) { ends.push_back(win); });
    enemyCtrl& boss = call(battle, {.enemyId = 59, .isEnd = true});
    enemyCtrl& one = call(battle, {.enemyId = 1});
    enemyCtrl& other = call(battle, {.enemyId = 1});
    call(battle, {.enemyId = 15});
    EXPECT_EQ(battle.allBoss.size(), 1u);
    // beginEmpty has removed the waves, so one is put back. Without it the check below would pass
    // even if the boss's death cleared nothing.
    battle.waves.stageTable.emplace_back();
    boss.addHp(-1e9f);
    EXPECT_TRUE(battle.waves.stageTable.empty()) << "nobody joins him any more";
    EXPECT_TRUE(battle.allBoss.empty());
    one.addHp(-1e9f);
    world.run(1.0f);
    EXPECT_TRUE(ends.empty()) << "one still stands";
    other.addHp(-1e9f);
    world.run(4.0f);  // the view goes there slowly, and what he held back flies to Wren
    EXPECT_EQ(ends, std::vector<bool>{true}) << "a jar holds nobody up";
}

TEST_F(GameCtrlTest, LetsRaidersPassWrenByOnTheirWayToKettle) {
    GameCtrl& battle = beginEmpty(2);
    const Vec2 kettle = BaseGameCtrl::m_DragonCtrl->position();
    playerCtrl::Instance->setPosition(kettle + Vec2{0.0f, 8.0f});
    // The hero is 4 away from the enemy and Kettle about 8.9, the root of 16 + 64. The nearer hero
    // draws an ordinary enemy, so a raider shows that it passes over the nearer target.
    for (const bool isRaid : {false, true}) {
        enemyCtrl& one = call(battle, {.enemyId = 1, .rush = isRaid ? Raid : NoRush});
        one.setPosition(kettle + Vec2{4.0f, 8.0f});
        world.run(0.1f);
        EXPECT_EQ(one.GetTargetPosition() == kettle, isRaid);
    }
}

TEST_F(GameCtrlTest, OpensTheDailyGiftsWithTheVictoryThatUnlocksThem) {
    TimeMng::SetServerTime(1000 * 86400);
    const int opening = ExcelDB::Instance().UnlockFuncTable(UnlockFuncIdx::DailyLimit)->UnlockLevel;
    // The highest finished order is set to just below the one that is won. If the gifts opened at
    // 5, winning 4 would have to leave the setting at 0 and winning 5 would have to fill it.
    for (const int order : {opening - 1, opening}) {
        SettingMng::Set(settings::highestStageOrder, order - 1);
        beginEmpty(GameMng::GetStageByOrder(order)->Id).CheckWin();
        EXPECT_EQ(SettingMng::Get(settings::dailyGiftsEnd) > 0, order == opening) << order;
    }
}

// The road promises a chest for a third of the time, one for two thirds, and one for the victory. After a
// defeat they wait on the stage's page.
TEST_F(GameCtrlTest, KeepsTheChestsForHoldingOutWhenItIsLost) {
    constexpr int stage = 4, ready = 1;
    const auto chests = [] {
        std::vector<bool> earned;
        for (const int chest : {0, 1, 2}) earned.push_back(SettingMng::GetStageReward(stage, chest) == ready);
        return earned;
    };
    // Half the time is past one third but short of two, so it earns the first chest, and 0.8 earns
    // two. The shares have to rise, because nothing here takes a chest back between the turns.
    for (const auto& [share, earned] : {std::pair{0.1f, std::vector{false, false, false}},
                                        {0.5f, {true, false, false}},
                                        {0.8f, {true, true, false}}}) {
        GameCtrl& battle = beginEmpty(stage);
        battle.waves.stageTable.emplace_back().Time = 10'000;  // or the clock would stand
        battle.gameTime = share * static_cast<float>(battle.stageTime);
        world.run(0.1f);
        battle.ShowFailPanel();
        EXPECT_EQ(chests(), earned) << share;
    }
}

TEST_F(GameCtrlTest, LetsTheLastBossWalkHomeBeforeItIsWon) {
    GameCtrl& battle = beginEmpty(2);
    bool isOver = false;
    battle.listen(events::battleOver, [&isOver](bool) { isOver = true; });
    // The end has to come between 2.5 and 3.5 seconds after this death.
    call(battle, {.enemyId = 59, .isEnd = true}).addHp(-1e9f);
    world.run(2.5f);  // he begins slowly
    EXPECT_FALSE(isOver);
    world.run(1.0f);
    EXPECT_TRUE(isOver);
}

TEST_F(GameCtrlTest, LetsKettleHatchBeforeTheFirstVictoryIsShown) {
    for (const bool isFirst : {true, false}) {
        // A highest order of 0 makes this the first victory. Its end then comes between 5 and 9
        // seconds after the boss has fallen, where a later one needs less than 5.
        SettingMng::Set(settings::highestStageOrder, isFirst ? 0 : 1);
        GameCtrl& battle = beginEmpty(1);
        bool isOver = false;
        battle.listen(events::battleOver, [&isOver](bool) { isOver = true; });
        call(battle, {.enemyId = 59, .isEnd = true}).addHp(-1e9f);
        world.run(5.0f);
        EXPECT_EQ(isOver, !isFirst);
        world.run(4.0f);
        EXPECT_TRUE(isOver);
    }
}

TEST_F(GameCtrlTest, WaitsForNoMonsterThatWalksAboutFarAway) {
    GameCtrl& battle = beginEmpty(2);
    bool isOver = false;
    std::vector<int> told;
    battle.listen(events::battleOver, [&isOver](bool) { isOver = true; });
    battle.listen(events::fewAreLeft, [&told](int count, int) { told.push_back(count); });
    enemyCtrl& stray = call(battle, {.enemyId = 1});
    enemyCtrl& other = call(battle, {.enemyId = 1});
    // So much health that nobody brings it down before the test does.
    other.maxHp = other.curHp = 1e9f;
    call(battle, {.enemyId = 59, .isEnd = true}).addHp(-1e9f);
    for (int second = 0; second < 6; ++second) {
        // Both are put back each second, because they walk on: one stays far outside, the other 7
        // from the origin.
        stray.setPosition({60.0f, 0.0f});
        other.setPosition({0.0f, 7.0f});
        world.run(1.0f);
    }
    EXPECT_FALSE(isOver) << "the other one is near Kettle";
    other.addHp(-1e10f);
    world.run(5.0f);
    EXPECT_TRUE(isOver);
    // Each number is told once, although the battle runs on for seconds between the changes.
    EXPECT_EQ(told, (std::vector{2, 1, 0})) << "the player sees what is still missing";
}

TEST_F(GameCtrlTest, StandsStillOnceLostUntilARevive) {
    GameCtrl& battle = beginEmpty();
    battle.GameEnd(false);
    battle.PauseGame();
    battle.ResumeGame();  // a card panel that was still open closes
    EXPECT_FALSE(BaseGameCtrl::isPlaying());
    // The second press finds the battle going on again and must not count as another revival.
    for (int press = 0; press < 2; ++press) fire(events::revive);
    EXPECT_TRUE(BaseGameCtrl::isPlaying());
    EXPECT_EQ(battle.m_RebornCount, 1);
}

TEST_F(GameCtrlTest, CountsWhatIsGained) {
    GameCtrl& battle = beginEmpty();
    // 10.5 less 3 leaves 7.5, which is read as 7. Taking 100 more stops at 0 and leaves no debt.
    battle.AddItem(items::gold, 10.5f);
    battle.AddItem(items::gold, -3.0f);
    EXPECT_EQ(battle.GetItem(items::gold), 7);
    battle.AddItem(items::gold, -100.0f);
    EXPECT_EQ(battle.GetItem(items::gold), 0);

    const int first = ExcelDB::Instance().PlayerExpTable(1)->Crystal,
              second = ExcelDB::Instance().PlayerExpTable(2)->Crystal;
    // Enough for the first two levels at once and one more: the level goes from 1 to 3, and a
    // single ink remains.
    battle.AddItem(items::ink, static_cast<float>(first + second + 1));
    EXPECT_EQ(battle.m_CrystalLv, 3);
    EXPECT_EQ(battle.GetItem(items::ink), 1);
}

TEST_F(GameCtrlTest, ShowsTheDragonWhileTheHeroIsDownAndWhereTheThumbWantsToLook) {
    GameCtrl& battle = beginEmpty();
    playerCtrl& hero = *playerCtrl::Instance;
    // Far from Kettle, so the camera has to travel to show the dragon when the hero falls.
    hero.setPosition({20.0f, 25.0f});
    world.run(1.0f);
    hero.addHp(-1e9f);
    world.run(2.0f);
    const Camera& camera = *Camera::main();
    EXPECT_NEAR(camera.position().x, BaseGameCtrl::m_DragonCtrl->position().x, 0.6f);
    battle.DropItem(items::smallOrb, BaseGameCtrl::m_DragonCtrl->position() + Vec2{3.0f, 0.0f});
    battle.DropItem(items::tea, BaseGameCtrl::m_DragonCtrl->position() + Vec2{3.0f, 1.0f});
    world.run(1.0f);
    // Both still lie there while the view rests on the dragon, so the one that is missing later
    // went while the key was held.
    EXPECT_EQ(battle.drops->childCount(), 2);
    Input::current().keyDown(Key::Right);
    world.run(3.0f);
    Input::current().keyUp(Key::Right);
    EXPECT_EQ(battle.drops->childCount(), 1) << "the tea waits for her";
    EXPECT_GT(camera.position().x, BaseGameCtrl::m_DragonCtrl->position().x + 2.0f);
    EXPECT_TRUE(camera.visible().contains(BaseGameCtrl::m_DragonCtrl->position())) << "the fight is there";
    world.run(1.0f);
    EXPECT_NEAR(camera.position().x, BaseGameCtrl::m_DragonCtrl->position().x, 0.6f) << "it rests";
}
