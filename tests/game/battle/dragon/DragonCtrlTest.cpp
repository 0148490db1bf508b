#include "game/battle/dragon/DragonCtrl.h"

#include "game/battle/BattleTest.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/core/names/enemies.h"
#include "game/core/names/events.h"
#include "game/growth/growthSources.h"
#include "game/player/SettingMng.h"

namespace {
class DragonCtrlTest : public BattleTest {
protected:
    DragonCtrlTest() {
        for (const DragonSkillInfoTable& skill : db.DragonSkillInfoTable())
            SettingMng::Set(skill.LevelSet, 1);
        SettingMng::Set(settings::highestStage, 4);
        SettingMng::Set(settings::dragonLevel, 1);
    }
    ~DragonCtrlTest() override { growthSources::addGemEffects = nullptr; }

    // As if he wore such jewels.
    void wear(std::function<void(GemEffects&)> jewels) {
        for (const GemTable& gem : db.GemTable()) {
            if (gem.Target == gemTargets::dragon) db.SaveGemTable().Insert({1, gem.Id, 4, 1, 0});
        }
        db.SaveRole1Table().Insert({11, 1});
        growthSources::addGemEffects = [jewels](int, int, growthSources::GemReader reader,
                                                GemEffects& effects) {
            if (reader == growthSources::DragonGems) jewels(effects);
        };
        DragonAttr::Instance().RefreshAttr();
    }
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
    const enemyCtrl& near = standing({0.0f, 6.0f});
    const enemyCtrl& beside = standing({1.0f, 6.0f});
    const enemyCtrl& away = standing({0.0f, 11.0f});
    enemyCtrl& jar = *GameCtrl::Instance->CreateOneEnemy({-1.0f, 6.0f}, enemies::jar, 1, "", false, 0);
    jar.maxHp = jar.curHp = 1e6f;
    world.run(5.0f);
    EXPECT_LT(near.curHp, near.maxHp);
    EXPECT_EQ(near.curHp, beside.curHp);
    EXPECT_EQ(away.curHp, away.maxHp);
    EXPECT_LT(jar.curHp, jar.maxHp);
    EXPECT_EQ(jar.state(), EnemyAnimatorState::Run) << "it still stands";
}

TEST_F(DragonCtrlTest, TakesLessOfShotsThanOfTouches) {
    const struct {
        float patience, touch, shot;  // what is left of 100
        int level;
        const char* why;
    } cases[] = {{0.0f, 100.0f, 50.0f, 1, "half of a shot"},
                 {20.0f, 80.0f, 30.0f, 1, "patience comes last"},
                 {20.0f, 80.0f, 27.0f, 10, "his shield only holds shots"},
                 {200.0f, 1.0f, 1.0f, 1, "something always gets through"}};
    constexpr int thickSkin = 5;
    for (const auto& [patience, touch, shot, level, why] : cases) {
        wear([skin = patience](GemEffects& effects) { effects.attributes.add(thickSkin, skin); });
        DragonCtrl& dragon = guard(level);
        dragon.EnterAddHp(-100.0f);
        EXPECT_FLOAT_EQ(dragon.maxHp - dragon.curHp, touch) << why;
        dragon.addHp(-100.0f);
        EXPECT_FLOAT_EQ(dragon.maxHp - dragon.curHp, touch + shot) << why;
    }
}

TEST_F(DragonCtrlTest, LosesTheBattleWithHisFallUnlessHeStandsUpAgain) {
    DragonCtrl& dragon = guard();
    std::vector<int> ends;
    dragon.listen(events::battleEnds, [&ends](int winner) { ends.push_back(winner); });
    dragon.ReviveAtkTimes = 1;
    dragon.EnterAddHp(-1e9f);
    world.run(1.0f);
    EXPECT_EQ(dragon.curHp, dragon.maxHp) << "he had one more life";
    dragon.EnterAddHp(-1e9f);
    dragon.EnterAddHp(1e9f);
    EXPECT_EQ(dragon.curHp, 0.0f);
    world.run(5.0f);
    EXPECT_EQ(ends, std::vector<int>{0});

    dragon.ReviveAtkTimes = 1;
    GameCtrl::Instance->Reborn();
    EXPECT_EQ(dragon.curHp, dragon.maxHp);
    dragon.EnterAddHp(-1e9f);
    world.run(5.0f);
    EXPECT_EQ(ends.size(), 2u) << "no life of his own after one that was given";
}

TEST_F(DragonCtrlTest, FightsBackAsHisJewelsSay) {
    constexpr int protectedWhileWeak = 123, healthAfterHundred = 124, towersWhileWeak = 127;
    wear([](GemEffects& effects) {
        effects.healthLosses = {0.5f};
        effects.attributes.add(protectedWhileWeak, 2.0f);
        effects.attributes.add(healthAfterHundred, 50.0f);
        effects.attributes.add(towersWhileWeak, 0.25f);
    });
    DragonCtrl& dragon = guard();
    std::vector<float> told;
    dragon.listen(events::dragonWeak, [&told](float bonus) { told.push_back(bonus); });
    dragon.EnterAddHp(-0.8f * dragon.maxHp);
    EXPECT_EQ(dragon.bonusWhileWeak(), 0.25f);
    dragon.addHp(-100.0f);
    EXPECT_FLOAT_EQ(dragon.curHp, 0.2f * dragon.maxHp) << "nothing hurts him for a while";
    world.run(2.1f);
    for (int kill = 0; kill < 100; ++kill) dragon.CountEnemy(1);
    EXPECT_FLOAT_EQ(dragon.curHp, 0.2f * dragon.maxHp + 50.0f);
    dragon.addHpPercent(0.5f);
    EXPECT_EQ(told, (std::vector<float>{0.25f, 0.0f}));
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
    dragon.EnterAddHp(-0.5f * dragon.maxHp);
    const float before = tower.curHp;
    world.run(20.0f);
    EXPECT_GT(tower.curHp, before);
    EXPECT_FLOAT_EQ(dragon.curHp, 0.5f * dragon.maxHp) << "none is left for himself";
}
