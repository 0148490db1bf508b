/*
 * Plays the dragon's part in a battle: he spits at enemies, takes blows, falls and stands up
 * again, and lets gems and skills answer his losses. Most tests go through guard, which sets his
 * level, refreshes his attributes and only then begins a battle. Blows come by two ways that are
 * reckoned differently, EnterAddHp for touches and addHp for shots. Gems have to be worn before
 * guard is called, so that the battle begins with them.
 */
#include "game/battle/dragon/DragonCtrl.h"

#include "engine/base/numbers.h"
#include "game/battle/BattleTest.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/battle/towers/skills/TowerSkill1.h"
#include "game/configdb/dragonTables.h"
#include "game/configdb/gemTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/names/enemies.h"
#include "game/core/names/events/battle.h"
#include "game/core/names/events/fighters.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/progress.h"
#include "game/growth/GemMng.h"
#include "game/player/SettingMng.h"

namespace {
class DragonCtrlTest : public BattleTest {
protected:
    DragonCtrlTest() {
        // Every skill has its first level from the start, so what he can do in a test depends on
        // the level passed to guard.
        for (const DragonSkillInfoTable& skill : db.DragonSkillInfoTable())
            SettingMng::Set(skill.LevelSet, 1);
        SettingMng::Set(settings::highestStage, 4);
        SettingMng::Set(settings::dragonLevel, 1);
    }

    struct Gem {
        int entry, quality;
    };
    // Gives each gem a running number from 1, which ties its row in the gem table to its row in
    // the role table. The attributes are refreshed once, after the last gem.
    static void wear(const std::vector<Gem>& gems) {
        ExcelDB& db = ExcelDB::Instance();
        for (int seq = 1; const Gem& gem : gems) {
            db.SaveGemTable().Insert({seq, gem.entry, gem.quality, GemMng::slots, 0});
            db.SaveRole1Table().Insert({GemMng::GetS2TTabIdx(GemMng::slots, seq), seq});
            ++seq;
        }
        DragonAttr::Instance().RefreshAttr();
    }
    // The level and the attributes must be ready before the battle begins. Each call begins a new
    // battle, so use the reference it returns and not one from an earlier call.
    DragonCtrl& guard(int level = 1) {
        SettingMng::Set(settings::dragonLevel, level);
        DragonAttr::Instance().RefreshAttr();
        beginEmpty(5);
        return *BaseGameCtrl::m_DragonCtrl;
    }
    static enemyCtrl& standing(Vec2 place) {
        enemyCtrl& enemy = *GameCtrl::Instance->CreateOneEnemy(place, 1, 1, "", false, 0);
        enemy.SetStop(1000.0f);
        return enemy;
    }

    ExcelDB& db = ExcelDB::Instance();
};
}  // namespace

TEST_F(DragonCtrlTest, SpitsAtWhoeverIsNearestAndHitsAllAround) {
    guard();
    playerCtrl::Instance->setPosition({0.0f, -20.0f});  // he would help
    // Two enemies stand one unit apart and the third five units behind them. Equal losses of the
    // first two show that one blast hits both in full, and the third shows that it does not reach
    // that far.
    const enemyCtrl& near = standing({0.0f, 6.0f});
    const enemyCtrl& beside = standing({1.0f, 6.0f});
    const enemyCtrl& away = standing({0.0f, 11.0f});
    enemyCtrl& jar = *GameCtrl::Instance->CreateOneEnemy({-1.0f, 6.0f}, enemies::jar, 1, "", false, 0);
    // Plenty of health, so that the jar outlasts five seconds of fire and its state can still be
    // looked at.
    jar.maxHp = jar.curHp = 1e6f;
    world.run(5.0f);
    EXPECT_LT(near.curHp, near.maxHp);
    EXPECT_EQ(near.curHp, beside.curHp);
    EXPECT_EQ(away.curHp, away.maxHp);
    EXPECT_LT(jar.curHp, jar.maxHp);
    EXPECT_EQ(jar.state(), EnemyAnimatorState::Run) << "it still stands";
}

TEST_F(DragonCtrlTest, CannotFallOnceTheBattleIsWon) {
    DragonCtrl& dragon = guard();
    GameCtrl::Instance->WaitToEnd();
    dragon.EnterAddHp(-1e9f);  // the blow of a boss who had raised his hand before
    EXPECT_EQ(dragon.curHp, dragon.maxHp);
}

TEST_F(DragonCtrlTest, TakesLessOfShotsThanOfTouches) {
    // A shot is halved first and the gem takes its 6 afterwards: 30 / 2 - 6 = 9, where the other
    // order would give 12. At level 10 the shield then takes a tenth of what is left, 9 * 0.9 =
    // 8.1. A touch is neither halved nor shielded, so 30 - 6 = 24 at both levels.
    const struct {
        bool hasGem;
        float touch, shot;  // what is left of 30, of which the gem takes 6
        int level;
        const char* why;
    } cases[] = {{false, 30.0f, 15.0f, 1, "half of a shot"},
                 {true, 24.0f, 9.0f, 1, "patience comes last"},
                 {true, 24.0f, 8.1f, 10, "his shield only holds shots"}};
    constexpr int thickSkin = 42;  // entry
    // The case without the gem has to come first, because nothing takes the gem off again.
    for (const auto& [hasGem, touch, shot, level, why] : cases) {
        if (hasGem) wear({{thickSkin, 0}});
        DragonCtrl& dragon = guard(level);
        GameCtrl::Instance->gameTime = 100.0f;  // no longer spared
        dragon.EnterAddHp(-30.0f);
        EXPECT_FLOAT_EQ(dragon.maxHp - dragon.curHp, touch) << why;
        dragon.addHp(-30.0f);
        // The touch before is still missing from his health, so both losses are added up.
        EXPECT_NEAR(dragon.maxHp - dragon.curHp, touch + shot, 0.05f) << why;
    }
    DragonCtrl& dragon = guard();
    dragon.addHp(-30.0f);
    EXPECT_LT(dragon.maxHp - dragon.curHp, 15.0f) << "nobody can help him in the first seconds";
    dragon.curHp = dragon.maxHp;
    // The gem from the cases above is still worn and would take 6 of these 5, yet one point is
    // lost.
    dragon.EnterAddHp(-5.0f);
    EXPECT_EQ(dragon.maxHp - dragon.curHp, 1.0f) << "something always gets through";
}

TEST_F(DragonCtrlTest, LosesTheBattleWithHisFallUnlessHeStandsUpAgain) {
    DragonCtrl& dragon = guard();
    std::vector<int> ends;
    dragon.listen(events::battleEnds, [&ends](int winner) { ends.push_back(winner); });
    // One life in reserve: the first fall fills his health again within a second and does not end
    // the battle.
    dragon.ReviveAtkTimes = 1;
    dragon.EnterAddHp(-1e9f);
    world.run(1.0f);
    EXPECT_EQ(dragon.curHp, dragon.maxHp) << "he had one more life";
    dragon.EnterAddHp(-1e9f);
    // Even a huge heal does nothing after the second fall, and the battle's end is told once, with
    // 0 as the winner.
    dragon.EnterAddHp(1e9f);
    EXPECT_EQ(dragon.curHp, 0.0f);
    world.run(5.0f);
    EXPECT_EQ(ends, std::vector<int>{0});

    // The reserve is filled again on purpose. After Reborn it must not be used, so this fall ends
    // the battle a second time.
    dragon.ReviveAtkTimes = 1;
    GameCtrl::Instance->Reborn();
    EXPECT_EQ(dragon.curHp, dragon.maxHp);
    dragon.EnterAddHp(-1e9f);
    world.run(5.0f);
    EXPECT_EQ(ends.size(), 2u) << "no life of his own after one that was given";
}

TEST_F(DragonCtrlTest, FightsBackAsHisJewelsSay) {
    constexpr int afterLosses = 41, healing = 43, forTowers = 46, shelter = 47;  // entries
    wear({{afterLosses, 4}, {healing, 0}, {forTowers, 4}, {shelter, 4}});
    // A gem's Attr column holds the attribute's number as text, and text that is no number counts
    // as 0. The value then comes from the dragon's attributes, so this works only after wear.
    const auto gives = [this](int entry) {
        return DragonAttr::Instance().Attr(parseInt(db.GemTable(entry)->Attr).value_or(0));
    };
    const float bonus = gives(forTowers);
    EXPECT_GT(bonus, 0.0f);
    DragonCtrl& dragon = guard();
    std::vector<float> told;
    dragon.listen(events::dragonWeak, [&told](float bonus) { told.push_back(bonus); });
    // A fifth of his health is left, which is low enough for the weak bonus and also raises his
    // shelter.
    dragon.EnterAddHp(-0.8f * dragon.maxHp);
    EXPECT_EQ(dragon.bonusWhileWeak(), bonus);
    dragon.addHp(-100.0f);
    EXPECT_FLOAT_EQ(dragon.curHp, 0.2f * dragon.maxHp) << "nothing hurts him for a while";
    // The shelter's attribute is its length in seconds, and the extra 0.1 makes sure that it is
    // over.
    world.run(gives(shelter) + 0.1f);
    // A hundred fallen enemies bring the healing exactly once.
    for (int kill = 0; kill < 100; ++kill) dragon.CountEnemy(1);
    EXPECT_FLOAT_EQ(dragon.curHp, 0.2f * dragon.maxHp + gives(healing));
    // Half his health on top of the fifth ends his weakness. The listener has then heard two
    // things in all: the bonus when it began and 0 when it ended.
    dragon.addHpPercent(0.5f);
    EXPECT_EQ(told, (std::vector<float>{bonus, 0.0f}));
}

TEST_F(DragonCtrlTest, HasNoLossAnsweredTwiceForWhoeverLeavesAndComesBack) {
    constexpr int afterLosses = 41, forTowers = 46, shelter = 47;  // entries
    wear({{afterLosses, 2}, {forTowers, 4}, {shelter, 4}});
    DragonCtrl& dragon = guard();
    GameCtrl::Instance->BuildTower(true, 0, 1);
    const TowerSkill1& tower = *GameCtrl::Instance->side().GetTower(1)->find<TowerSkill1>();
    // Takes up a battle in which he was already down to a fifth. The bonus while weak holds again,
    // but what answers the loss itself, his shelter and the towers' stronger shots, must not come
    // a second time.
    dragon.goOnWith(roundDown(0.2f * dragon.maxHp));
    EXPECT_GT(dragon.bonusWhileWeak(), 0.0f);
    const float left = dragon.curHp, usual = tower.BaseDamage();
    dragon.EnterAddHp(-100.0f);
    EXPECT_FLOAT_EQ(dragon.curHp, left - 100.0f) << "his shelter";
    EXPECT_FLOAT_EQ(tower.BaseDamage(), usual) << "an over-drive";

    DragonCtrl& unhurt = guard();
    GameCtrl::Instance->BuildTower(true, 0, 1);
    // Here he goes on unhurt, so the next wound is his first and does make the tower stronger than
    // usual.
    unhurt.goOnWith(roundDown(unhurt.maxHp));
    unhurt.EnterAddHp(-100.0f);
    EXPECT_GT(GameCtrl::Instance->side().GetTower(1)->find<TowerSkill1>()->BaseDamage(), usual)
        << "the first wound is still to come";
}

TEST_F(DragonCtrlTest, ServesTeaAndKeepsTheHeroCompany) {
    DragonCtrl& dragon = guard(6);
    GameCtrl::Instance->BuildTower(true, 0, 1);
    TowerCtrl& tower = *GameCtrl::Instance->side().GetTower(1);
    playerCtrl::Instance->setPosition({0.0f, -3.0f});
    world.run(0.1f);
    EXPECT_TRUE(dragon.skill3);
    playerCtrl::Instance->setPosition({0.0f, -15.0f});
    world.run(0.1f);
    EXPECT_FALSE(dragon.skill3) << "too far away";

    tower.addHp(-0.5f * tower.maxHp);
    // He is hurt as well, so that any healing of his own would show.
    dragon.EnterAddHp(-0.5f * dragon.maxHp);
    const float before = tower.curHp;
    world.run(20.0f);
    EXPECT_GT(tower.curHp, before);
    EXPECT_FLOAT_EQ(dragon.curHp, 0.5f * dragon.maxHp) << "none is left for himself";
}
