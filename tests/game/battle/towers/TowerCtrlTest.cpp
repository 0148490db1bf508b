/*
 * Lets towers stand in a running battle and watches them shoot, take hits, break, get repaired and
 * be drawn. Most tests begin an empty battle, put a tower on a ground and let the world run for
 * some seconds before they look. Temporary attributes belong to the tower type and not to the
 * tower in the scene, so they are cleared before and after use. Enemies are held in place so that
 * distance and time alone decide what happens.
 */
#include "game/battle/towers/TowerCtrl.h"

#include "../BattleTest.h"
#include "engine/storage/KeyValueStore.h"
#include "game/battle/towers/TowerGround.h"
#include "game/battle/towers/TowerMng.h"
#include "game/battle/towers/skills/TowerSkill1.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/gifts.h"
#include "game/core/names/attributes/hits.h"
#include "game/core/names/attributes/towers.h"
#include "game/core/names/events/towers.h"
#include "game/core/names/orbs.h"

class TowerCtrlTest : public BattleTest {
protected:
    static constexpr int quillTower = 1;

    using Attributes = std::initializer_list<std::pair<int, float>>;

    // Begins a new battle with one quill tower on ground 0 whose attributes have the values asked
    // for. The old gifts have to be cleared first, since several tests build more than once.
    TowerCtrl& build(Attributes attributes = {}) {
        GameCtrl& battle = beginEmpty();
        TowerMng::ClearAllTowerTempAttr();
        TowerAttr& now = TowerMng::GetTowerAttr(quillTower);
        // Adds the difference to the present value, so the caller names the result: for 0 walls
        // where there are 3, it adds -3. This happens before the tower is built, which then starts
        // with these values.
        for (const auto& [attribute, value] : attributes)
            now.AddTempAttrValue(attribute, value - now.Attr(attribute));
        battle.BuildTower(true, 0, quillTower);
        return *battle.side().GetTower(quillTower);
    }
    // The gifts would otherwise outlive the battle and change the towers of later tests.
    void TearDown() override { TowerMng::ClearAllTowerTempAttr(); }
};

TEST_F(TowerCtrlTest, ShootsWhoeverComesNear) {
    TowerCtrl& tower = build();
    GameCtrl& battle = *GameCtrl::Instance;
    enemyCtrl* const far = battle.CreateOneEnemy(tower.position() + Vec2{0.0f, 12.0f}, 1, 1, "", false, 0);
    // Keeps the enemy where it is for longer than the test runs, or it could walk into reach.
    far->SetStop(100.0f);
    world.run(1.0f);
    EXPECT_EQ(far->curHp, far->maxHp) << "out of its reach";
    enemyCtrl* const near = battle.CreateOneEnemy(tower.position() + Vec2{0.0f, 4.0f}, 1, 1, "", false, 0);
    near->SetStop(100.0f);
    world.run(1.0f);
    EXPECT_LT(near->curHp, near->maxHp);
    EXPECT_GT(battle.statistics.towerDamage[quillTower], 0.0);
}

TEST_F(TowerCtrlTest, TakesHitsAsItsWallsAllow) {
    const struct {
        float armour, walls, hp, left;
        const char* why;
    } cases[] = {{0.0f, 0.0f, -100.0f, -100.0f, "a plain tower"},
                 {0.2f, 10.0f, -100.0f, -70.0f, "armour takes a share, walls a part of the rest"},
                 {0.2f, 100.0f, -100.0f, 0.0f, "a hit never heals"},
                 {0.2f, 10.0f, 50.0f, 0.0f, "nothing heals beyond what it can have"}};
    // A hit of 100 with 0.2 armour leaves 80, and walls of 10 leave 70. Walls of 100 would turn it
    // into a gain of 20, so it stops at 0. The tower starts whole, so 50 points of healing change
    // nothing.
    for (const auto& [armour, walls, hp, left, why] : cases) {
        TowerCtrl& tower = build({{attributes::armour, armour}, {attributes::towerWalls, walls}});
        tower.addHp(hp);
        EXPECT_NEAR(tower.curHp - tower.maxHp, left, 0.01f) << why;
    }
}

TEST_F(TowerCtrlTest, IsRepairedAfterItBroke) {
    for (const float seconds : {3.0f, 0.0f, -5.0f}) {  // artifacts may take all of the time away
        TowerCtrl& tower = build({{attributes::repairSeconds, seconds}});
        std::string told;
        tower.listen(events::towerBroken, [&told](int type) { told += "broken " + std::to_string(type); });
        tower.listen(events::towerRevived, [&told](int type) { told += ", whole " + std::to_string(type); });
        tower.addHp(-1e9f);
        // Even the largest healing must not count as a repair, or the second event would be told
        // before its time.
        tower.addHp(1e9f);
        EXPECT_EQ(told, "broken 1") << "healing is no repair";
        // A negative time counts as none. The extra tenth lets the world take a few steps in which
        // the repair can happen.
        world.run(std::max(seconds, 0.0f) + 0.1f);
        EXPECT_EQ(told, "broken 1, whole 1") << seconds;
        EXPECT_EQ(tower.curHp, tower.maxHp);
    }
}

TEST_F(TowerCtrlTest, OutdoesItselfForAWhile) {
    TowerCtrl& tower = build();
    GameCtrl::Instance->SetTowerDragonSkill5Data(0.5f, 0.25f, 4.0f);
    const TowerSkill1& skill = *tower.find<TowerSkill1>();
    const float usual = skill.BaseDamage();
    int ended = 0;
    // Counts each effect that has ended, whether its time was up or another one took its place.
    const auto end = [&ended] { ++ended; };

    tower.GemOver(end);
    EXPECT_FLOAT_EQ(skill.BaseDamage(), 1.5f * usual);
    world.run(3.0f);
    tower.GemOver(end);
    EXPECT_FLOAT_EQ(skill.BaseDamage(), 2.0f * usual);
    EXPECT_EQ(ended, 1) << "the second one has taken its place";
    // The second jewel came after 3 seconds, so this is 19.5 seconds after the first and the
    // effect still holds. One second later it is over.
    world.run(16.5f);
    EXPECT_FLOAT_EQ(skill.BaseDamage(), 2.0f * usual) << "their times add up";
    world.run(1.0f);
    EXPECT_FLOAT_EQ(skill.BaseDamage(), usual);
    EXPECT_EQ(ended, 2);

    // The tower is broken when the next jewel comes, so that one can't strengthen it. The dragon
    // then makes it whole.
    tower.addHp(-1e9f);
    tower.GemOver(end);
    tower.OverTower(end);
    EXPECT_EQ(tower.curHp, tower.maxHp) << "the dragon makes it whole at once";
    EXPECT_FLOAT_EQ(skill.BaseDamage(), 1.5f * usual);
    tower.GemOver(end);
    // Both jewels, the one on the broken tower and the one during the dragon's time, have reported
    // their end by now. The dragon's own end is still to come and makes the fifth.
    EXPECT_EQ(ended, 4) << "jewels do nothing meanwhile";
    // Slightly longer than the 4 seconds handed over at the start.
    world.run(4.5f);
    EXPECT_FLOAT_EQ(skill.BaseDamage(), usual) << "nothing of the jewels is left";
    EXPECT_EQ(ended, 5);
}

TEST_F(TowerCtrlTest, BeginsAnewWhenThePoolHandsItOut) {
    TowerCtrl& first = build();
    GameCtrl& battle = *GameCtrl::Instance;
    // Leaves the tower strengthened and broken, so that it goes back to the pool with as much old
    // state as possible.
    first.GemOver([] {});
    first.addHp(-1e9f);
    world.run(0.1f);
    // A second tower keeps its bars on the canvas, so a count of 1 shows that just those of the
    // first one have gone.
    battle.BuildTower(true, 1, quillTower);
    PoolMng::Instance().Despawn(first.object());
    EXPECT_EQ(battle.worldCanvas->childCount(), 1) << "its bars have gone with it";
    battle.BuildTower(true, 0, quillTower);
    // The pool must hand out the very same object, or the checks below would say nothing about
    // reuse. It has to be whole again, with one skill instead of an old one beside the new.
    EXPECT_EQ(battle.side().GetTower(quillTower), &first);
    EXPECT_EQ(first.curHp, first.maxHp);
    EXPECT_EQ(first.object().findAllInChildren<TowerSkillBase>().size(), 1u);
}

TEST_F(TowerCtrlTest, LearnsFromCardsAndJewels) {
    constexpr int furtherArrows = 13, jewel = 146;
    for (const bool knowsMore : {false, true}) {
        TowerCtrl& tower = build({{jewel, 1.5f}});
        if (knowsMore) tower.TowerAddSkill(furtherArrows);
        std::vector<enemyCtrl*> crowd;
        // All three stand within reach and close together, so the further arrows have targets.
        for (const Vec2 place : {Vec2{-0.9f, 3.5f}, Vec2{0.0f, 4.4f}, Vec2{0.9f, 3.5f}}) {
            crowd.push_back(GameCtrl::Instance->CreateOneEnemy(tower.position() + place, 1, 1, "", false, 0));
            crowd.back()->SetStop(100.0f);
            // With so much health none of them falls, and whoever was hit can be told by the
            // missing points.
            crowd.back()->curHp = crowd.back()->maxHp = 1e6f;
        }
        playerCtrl::Instance->setPosition({0.0f, -20.0f});  // he would help
        world.run(0.7f);
        const auto isHurt = [](const enemyCtrl* enemy) { return enemy->curHp < enemy->maxHp; };
        // Without the card a single arrow hits one enemy. With it the two others are hurt as well.
        EXPECT_EQ(std::count_if(crowd.begin(), crowd.end(), isHurt), knowsMore ? 3 : 1);
    }
    // The attributes still hold what the last round left, which had both the jewel and the card.
    EXPECT_FLOAT_EQ(TowerMng::GetTowerAttr(quillTower).Attr(attributes::furtherDamage), 0.5f)
        << "half, as the jewel says, instead of the card's 40 percent";
}

TEST_F(TowerCtrlTest, CanBeDrawnWhereTheHeroStands) {
    GameCtrl& battle = beginEmpty(5);
    constexpr int chosen = 2;  // ground
    const Vec2 place = battle.TowerGroundPosition(chosen);
    EXPECT_EQ(battle.GroundToDrawOn(place), BaseGameCtrl::noGround) << "there is no ink";
    battle.m_CrystalLv = 20;
    battle.AddItem(items::ink, 200.0f);
    ASSERT_EQ(battle.GroundToDrawOn(place), chosen);
    const std::vector<int> offered = battle.GetAvailableTowerList(chosen);
    ASSERT_GE(offered.size(), 2u);
    battle.DrawTower(offered[0], chosen);
    EXPECT_EQ(battle.GetItem(items::ink), 200 - TowerMng::GetTowerCost(offered[0]));
    EXPECT_EQ(battle.side().GetTower(offered[0])->position(), place);
    battle.AddTowerSkill(offered[1], true);
    // The drawn tower stands on ground 2, and the one from a card takes the first free ground,
    // which is 0.
    EXPECT_EQ(battle.side().GetTower(offered[1])->m_TowerIndex, 0) << "cards fill the grounds in between";

    EXPECT_EQ(battle.GroundToDrawOn(place), BaseGameCtrl::noGround) << "one stands there";
    battle.side().GetTower(offered[0])->addHp(-1e9f);
    EXPECT_EQ(battle.GroundToDrawOn(place), chosen) << "it is broken";
    battle.DrawTower(offered[0], chosen);
    // Drawing it again so soon must not bring it back, although its ground is offered.
    EXPECT_LE(battle.side().GetTower(offered[0])->curHp, 0.0f) << "its ink is still wet";
    world.run(21.0f);
    // Broken once more, because it may have been repaired during the 21 seconds. Its health
    // afterwards then comes from the drawing alone.
    battle.side().GetTower(offered[0])->addHp(-1e9f);
    battle.DrawTower(offered[0], chosen);
    EXPECT_GT(battle.side().GetTower(offered[0])->curHp, 0.0f) << "it dries while the clock stands, too";
}

TEST_F(TowerCtrlTest, ShowsWhereItCouldStandWhileInkLiesIdle) {
    // Five towers drawn so far are the same for both stages, so the stage makes the difference:
    // the hint comes in 5 and no longer in 6.
    KeyValueStore::instance().set("towersDrawn", 5);
    for (const auto& [stage, isShown] : {std::pair{5, true}, {6, false}}) {
        GameCtrl& battle = beginEmpty(stage);
        battle.AddTowerSkill(quillTower, true);
        battle.m_CrystalLv = 20;
        battle.AddItem(items::ink, 100.0f);
        playerCtrl::Instance->setPosition({0.0f, -9.0f});
        const auto sketches = [&battle] {
            return std::ranges::count_if(
                battle.towers->findAllInChildren<TowerGround>(),
                [](const TowerGround* ground) { return ground->object().child("sketch")->isActive(); });
        };
        world.run(14.0f);
        EXPECT_EQ(sketches(), 0);
        // The sketch must appear between 14 and 16 seconds of idle ink. The bool is compared with
        // the count, so exactly one ground may show it.
        world.run(2.0f);
        EXPECT_EQ(sketches(), isShown) << stage;
        battle.AddItem(items::ink, -100.0f);
        world.run(1.0f);
        EXPECT_EQ(sketches(), 0) << "there is no ink";
    }
}

TEST_F(TowerCtrlTest, HasEachCardOnceWhenItIsDrawnAgain) {
    constexpr int secondArrow = 11;
    GameCtrl& battle = beginEmpty(5);
    battle.AddTowerSkill(quillTower, true);
    battle.AddTowerSkill(secondArrow, true);
    battle.m_CrystalLv = 20;
    battle.AddItem(items::ink, 100.0f);
    TowerCtrl& tower = *battle.side().GetTower(quillTower);
    tower.addHp(-1e9f);
    // Draws the broken tower again on its own ground, which has to make it whole at once.
    battle.DrawTower(quillTower, tower.m_TowerIndex);
    EXPECT_EQ(battle.side().GetTower(quillTower)->curHp, tower.maxHp);
    // The card for the second arrow was taken before the tower broke. If drawing applied it again,
    // there would be three shots instead of two.
    EXPECT_EQ(TowerMng::GetTowerAttr(quillTower).Attr(attributes::shots), 2.0f);
}
