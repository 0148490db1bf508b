/*
 * Checks the hero: what a hit costs him, how he dies and revives, how he learns, what he picks up
 * and how he pushes through a crowd. Most tests begin an empty battle, change the hero or drop
 * something, and let world.run carry it out. Protection from hits depends on the stage, on
 * gameTime and on the time since the last hit, so tests set or wait out what they do not mean to
 * measure. Drops need time to fall and to be fetched, which explains many of the pauses.
 */
#include "game/battle/hero/playerCtrl.h"

#include "BattleTest.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "game/battle/damageSources.h"
#include "game/battle/stage/DropObject.h"
#include "game/configdb/arenaTables.h"
#include "game/configdb/skillTables.h"
#include "game/core/names/attributes/gains.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/badDays.h"
#include "game/core/names/enemies.h"
#include "game/core/names/items.h"
#include "game/core/names/orbs.h"
#include "game/core/names/pickups.h"
#include "game/core/names/settings/challenges.h"
#include "game/player/SettingMng.h"

namespace {
// Attributes.
constexpr int thickSkin = 5, shieldSeconds = 30;

class playerCtrlTest : public BattleTest {
protected:
    playerCtrl& hero() { return *playerCtrl::Instance; }
    float lostBy(float hit) {
        // Full health before each hit keeps the results apart. The shield's time is left alone, so
        // the order of calls still counts.
        hero().curHp = hero().maxHp;
        hero().addHp(-hit);
        return hero().maxHp - hero().curHp;
    }
};
}  // namespace

TEST_F(playerCtrlTest, SuffersWhatSkinAndShieldLetThrough) {
    beginEmpty();
    // Skin takes a flat amount off each hit: 100 - 30 = 70, while 20 - 30 stops at zero. The first
    // hit with the shield still costs 70 and raises it, the second costs nothing. After 2.1
    // seconds it has run out, and two more hits show that it does not rise again at once.
    hero().InitAttr.set(thickSkin, 30.0f);
    EXPECT_FLOAT_EQ(lostBy(100.0f), 70.0f);
    EXPECT_FLOAT_EQ(lostBy(20.0f), 0.0f) << "a scratch never heals";
    hero().InitAttr.set(shieldSeconds, 2.0f);
    EXPECT_FLOAT_EQ(lostBy(100.0f), 70.0f) << "the shield comes with the first hit";
    EXPECT_FLOAT_EQ(lostBy(100.0f), 0.0f);
    world.run(2.1f);
    EXPECT_FLOAT_EQ(lostBy(100.0f), 70.0f) << "it must rest";
    EXPECT_FLOAT_EQ(lostBy(100.0f), 70.0f);
}

TEST_F(playerCtrlTest, SparesWhomMonstersHitAtOnce) {
    for (const auto& [stage, left] : {std::pair{5, 2.0f / 3.0f}, {7, 0.67f}}) {
        beginEmpty(stage);
        GameCtrl::Instance->gameTime = 120.0f;  // at its beginning all are spared
        // Both blows fall in the same instant and would take 0.8 of his health together. He loses
        // a third of it on stage 5 and 0.33 on stage 7.
        for (int blow = 0; blow < 2; ++blow) hero().addHp(-0.4f * hero().maxHp, damageSources::monster(1));
        EXPECT_FLOAT_EQ(hero().curHp, left * hero().maxHp) << stage;
    }
}

TEST_F(playerCtrlTest, IsThrownOutOfABossWhileSheIsNew) {
    for (const auto& [stage, isThrown] : {std::pair{5, true}, {6, false}}) {
        enemyCtrl& boss = call(beginEmpty(stage), {.enemyId = 58});
        // Puts him almost inside the boss. On stage 5 he must be more than 1.5 away after half a
        // second, while on stage 6 nothing throws him that far.
        hero().setPosition(boss.position() + Vec2{0.3f, 0.0f});
        world.run(0.5f);
        EXPECT_EQ(distance(hero().position(), boss.position()) > 1.5f, isThrown) << stage;
    }
}

TEST_F(playerCtrlTest, BearsTheCrowdUntilHeCanAnswerIt) {
    GameCtrl& battle = beginEmpty(7);
    constexpr int common = 2, boss = 75;
    const std::tuple<const char*, int, float, float> cases[] = {
        {"the first touch", common, 0.0f, 0.125f},
        {"the next one comes too soon", common, 0.0f, 0.0f},
        {"and then it counts", common, 1.0f, 0.125f},
        {"a boss takes half of it, but no more", boss, 6.0f, 0.5f},
    };
    const auto lostTo = [this](int monster) {
        hero().curHp = hero().maxHp;
        hero().addHp(-0.6f * hero().maxHp, damageSources::monster(monster));
        return 1.0f - hero().curHp / hero().maxHp;
    };
    // One battle serves all cases, so each pause counts from the hit before it. The second touch
    // comes with no pause and costs nothing; after one second a touch costs 0.125 again. The
    // boss's blow of 0.6 is cut to 0.5.
    for (const auto& [why, monster, pause, share] : cases) {
        world.run(pause);
        EXPECT_FLOAT_EQ(lostTo(monster), share) << why;
    }
    world.run(1.1f);
    battle.gameTime = 120.0f;
    EXPECT_FLOAT_EQ(lostTo(common), 0.33f) << "later it means it";
}

TEST_F(playerCtrlTest, OpensLetterboxesAlsoWhereMonstersWearBubbleWrap) {
    // Chosen before the battle begins; the assertion below makes sure that the effect really holds
    // in it.
    SettingMng::Set(settings::interestEffect(0), badDays::bubbleWrap);
    GameCtrl& battle = beginEmpty(Fight::badDay(9));
    ASSERT_TRUE(GameCtrl::HasSpecialEffect(badDays::bubbleWrap));
    const Vec2 beside = hero().position() + Vec2{0.3f, 0.0f};
    const Ref<enemyCtrl> box = battle.CreateOneEnemy(beside, enemies::jar, 1, "11", false, 0);
    world.run(0.1f);
    EXPECT_TRUE(!box || box->IsDead);
    EXPECT_EQ(battle.drops->childCount(), 1);
}

TEST_F(playerCtrlTest, LivesAsOftenAsHeHasLives) {
    beginEmpty();
    hero().InitAttr.set(attributes::lives, 1.5f);
    for (const float share : {1.0f, 0.5f}) {
        // A revival leaves him unhurt for a while, and the next blow would do nothing without
        // this. Of 1.5 lives the first brings him back with full health and the remaining half
        // with 0.5 of it; the third blow finds none left.
        hero().m_HurtlessTime = 0.0f;
        hero().addHp(-1e9f);
        EXPECT_FALSE(hero().IsDead);
        EXPECT_FLOAT_EQ(hero().curHp, share * hero().maxHp);
    }
    hero().m_HurtlessTime = 0.0f;
    hero().addHp(-1e9f);
    EXPECT_TRUE(hero().IsDead);
    EXPECT_FALSE(hero().object().isActive());
    hero().Revive(1.0f, true);
    world.run(0.1f);
    EXPECT_FLOAT_EQ(hero().curHp, hero().maxHp);
}

TEST_F(playerCtrlTest, GetsStrongerWithEachHundredKills) {
    beginEmpty();
    for (int i = 0; i < 250; ++i) hero().AddEnemyKill();
    // Each full hundred adds 0.01, so 250 kills give 0.02 and the last 50 do not count yet. After
    // 20250 kills it would be 2.02, but it stops at 1.0.
    EXPECT_FLOAT_EQ(hero().m_EnemyKillAddAtkRate, 0.02f);
    for (int i = 0; i < 20000; ++i) hero().AddEnemyKill();
    EXPECT_FLOAT_EQ(hero().m_EnemyKillAddAtkRate, 1.0f);
}

TEST_F(playerCtrlTest, OffersEachOfTwoLevelsThatComeAtOnce) {
    GameCtrl& battle = beginEmpty();
    battle.choices.Skip_RoleSkill = true;
    const auto learned = [this] {
        // Turns levels back into cards: level 2 gives (2 + 1) / 2 = 1 and level 4 gives (4 + 1) /
        // 2 = 2, as the division drops the rest.
        int cards = 0;  // each of the first ones brings two levels
        for (const int skill : hero().skillList)
            cards += (ExcelDB::Instance().SkillTable(skill)->Level + 1) / 2;
        return cards;
    };
    const int both = ExcelDB::Instance().PlayerExpTable(1)->Exp + ExcelDB::Instance().PlayerExpTable(2)->Exp;
    // Enough for two levels and one point over. He is on level 3 at once, but the choices come one
    // by one: the card for level 2 now, the one for level 3 within the next second.
    hero().OwnExp(static_cast<float>(both + 1));
    EXPECT_EQ(hero().m_Level, 3);
    EXPECT_FLOAT_EQ(hero().m_Exp, 1.0f);
    EXPECT_EQ(battle.choices.GetShowLevel(), 2);
    EXPECT_EQ(learned(), 2) << "one after the other";
    world.run(1.0f);
    EXPECT_EQ(battle.choices.GetShowLevel(), 3);
    EXPECT_EQ(learned(), 3);
}

TEST_F(playerCtrlTest, ReplacesALowerLevelAndIgnoresIt) {
    beginEmpty();
    hero().addSkill(3);
    EXPECT_EQ(hero().skillList, std::vector<int>{3});
    // A lower level of a skill that he already has changes nothing, whereas 113 below belongs to
    // another skill and is added.
    hero().addSkill(2);
    EXPECT_EQ(hero().skillList, std::vector<int>{3});
    hero().addSkill(113);
    EXPECT_EQ(hero().skillList, (std::vector<int>{3, 113}));
}

TEST_F(playerCtrlTest, LeavesRoomForANewMagpieWhenHeFallsBeforeTheOldOneArrives) {
    GameCtrl& battle = beginEmpty();
    const auto drop = [&battle, this] {
        battle.DropItem(items::magnet, {20.0f, 0.0f});
        world.run(1.0f);
        return battle.drops->children().back()->find<DropObject>();
    };
    // The first magnet is picked up but has not finished its work when he falls. If it still
    // counted after the revival, the next drop would be turned into something else. The one after
    // that must be, because a magnet then lies on the ground.
    drop()->Picked();
    hero().addHp(-1e9f);
    hero().Revive(1.0f, false);
    EXPECT_EQ(drop()->itemId(), items::magnet);
    EXPECT_NE(drop()->itemId(), items::magnet) << "one is enough";
}

TEST_F(playerCtrlTest, IsHelpedByEachSecondWind) {
    GameCtrl& battle = beginEmpty();
    const AttributeSet& gained = PlayerAttr::Instance().gift(BattleGift::SecondWind);
    for (int winds = 1; winds <= 4; ++winds) {
        battle.DropItem(items::secondWind, hero().position());
        world.run(2.0f);
        int blowing = 0;
        // Counts the attributes in the gift. Each second wind must add a new one instead of
        // raising one that is already there.
        gained.forEach([&](int, float) { ++blowing; });
        EXPECT_EQ(blowing, winds);
    }
}

TEST_F(playerCtrlTest, LearnsAsMuchFromAHeapOfLettersAsFromEachOfThem) {
    GameCtrl& battle = beginEmpty();
    int written = 0;
    for (const int orb : {items::smallOrb, items::largeOrb, items::middleOrb, items::smallOrb}) {
        battle.DropItem(orb, {20.0f, 0.0f});
        written += DropObject::orbExperience(orb);
    }
    battle.DropItem(items::ink, {20.0f, 0.0f});
    world.run(1.0f);
    EXPECT_EQ(battle.drops->childCount(), 2) << "letters in one heap, ink apart";
    // Below zero he cannot reach a level while the letters arrive. A new level would take its
    // price out of m_Exp and spoil the difference.
    const float before = hero().m_Exp = -100.0f;  // the next level is far away
    DropObject::pickAll();
    world.run(4.0f);
    EXPECT_FLOAT_EQ(hero().m_Exp - before,
                    (1.0f + hero().Attr(attributes::experience)) * static_cast<float>(written));
}

TEST_F(playerCtrlTest, CanFetchWhatFallsAtTheBordersOfTheLand) {
    GameCtrl& battle = beginEmpty();
    const Rect land = Camera::main()->bounds();
    for (const Vec2 corner : {land.min, land.max}) {
        battle.DropItem(items::largeOrb, corner);
        world.run(1.0f);
        const Vec2 place = battle.drops->children().back()->position();
        EXPECT_EQ(playerCtrl::nearestReached(place), place);
    }
}

TEST_F(playerCtrlTest, PicksUpWhatIsNearAndSendsTheMagpieForTheRest) {
    GameCtrl& battle = beginEmpty();
    battle.DropItem(items::largeOrb, {20.0f, 0.0f});
    battle.DropItem(items::skillScroll, {20.0f, 2.0f});
    battle.DropItem(items::gold, hero().position(), 5);
    world.run(1.5f);
    EXPECT_EQ(battle.GetItem(items::gold), 5);
    EXPECT_FLOAT_EQ(hero().m_Exp, 0.0f);
    battle.DropItem(items::magnet, hero().position());
    world.run(4.0f);
    EXPECT_GT(hero().m_Exp, 0.0f);
    EXPECT_EQ(battle.drops->childCount(), 1) << "the scroll stays";
}

TEST_F(playerCtrlTest, LosesNoGoldThatIsFetchedWhileHeIsDown) {
    GameCtrl& battle = beginEmpty();
    battle.DropItem(items::gold, {20.0f, 0.0f}, 5);
    world.run(1.0f);
    hero().addHp(-1e9f);
    DropObject::pickAll();
    // Read without another step, so the gold must be counted the moment it is fetched and not when
    // it would reach him.
    EXPECT_EQ(battle.GetItem(items::gold), 5);
}

TEST_F(playerCtrlTest, PushesThroughAThinCrowdButNotThroughADenseOne) {
    constexpr int grumbler = 1, brute = 5, elite = 40;
    const struct {
        const char* why;
        int monster, columns, rows;
        float least, most;  // share of the way that he has when alone
    } cases[] = {
        {"one", grumbler, 1, 1, 0.4f, 0.8f},
        {"two abreast", grumbler, 2, 1, 0.4f, 0.95f},
        {"a dense crowd", grumbler, 5, 6, -0.2f, 0.2f},
        {"a heavy one", brute, 1, 1, 0.1f, 0.4f},
        {"an elite", elite, 1, 1, 0.0f, 0.2f},
    };
    for (const auto& [why, monster, columns, rows, least, most] : cases) {
        GameCtrl& battle = beginEmpty(7);
        // Without this skill he does not shoot his way free, and with so much health he outlives
        // the crowd, so the way he covers depends on pushing alone.
        hero().RemoveSkill(1);
        hero().maxHp = hero().curHp = 1e6f;
        const Vec2 from = hero().position();
        for (int i = 0; i < columns * rows; ++i) {
            // Rows start 0.7 ahead of him and lie 0.6 apart, with the columns centred on his path:
            // two columns stand at -0.3 and 0.3, five reach from -1.2 to 1.2.
            const Vec2 place{
                0.6f * (static_cast<float>(i % columns) - 0.5f * static_cast<float>(columns - 1)),
                0.7f + 0.6f * static_cast<float>(i / columns)};
            battle.CreateOneEnemy(from + place, monster, 1, "", false, 0);
        }
        Input::current().keyDown(Key::W);
        world.run(1.5f);
        // Let go before the next case, or he would already be walking when its crowd is set up.
        Input::current().keyUp(Key::W);
        const float share = (hero().position().y - from.y) / (1.5f * hero().Attr(attributes::walkingSpeed));
        EXPECT_GE(share, least) << why;
        EXPECT_LE(share, most) << why;
    }
}
