#include <algorithm>

#include "BattleTest.h"
#include "game/battle/shots/KnifeCtrl.h"
#include "game/battle/zones/GemCollide.h"

using HeroSkillsTest = BattleTest;

TEST_F(HeroSkillsTest, HurtWhoComesNear) {
    for (const int skill : {8, 15, 22, 28, 57, 78}) {
        GameCtrl& battle = beginEmpty();
        playerCtrl& hero = *playerCtrl::Instance;
        hero.RemoveSkill(1);
        std::vector<enemyCtrl*> around;
        for (float degrees = 0.0f; degrees < 360.0f; degrees += 45.0f) {
            around.push_back(&call(battle, {.enemyId = 1}));
            around.back()->setPosition(hero.position() + direction(degrees) * 3.0f);
            around.back()->maxHp = around.back()->curHp = 1e6f;
        }
        hero.addSkill(skill);
        const auto isHurt = [](const enemyCtrl* enemy) { return enemy->curHp < 1e6f; };
        bool isAnyHurt = false;  // not each bottle lands where somebody stands
        for (int second = 0; second < 30 && !isAnyHurt; ++second) {
            world.run(1.0f);
            isAnyHurt = std::any_of(around.begin(), around.end(), isHurt);
        }
        EXPECT_TRUE(isAnyHurt) << skill;
    }
}

TEST_F(HeroSkillsTest, AreLearnedWhileTheHeroIsDown) {
    beginEmpty();
    playerCtrl& hero = *playerCtrl::Instance;
    hero.addHp(-1e9f);
    for (const int skill : {3, 8, 15, 22, 28, 57, 63, 78, 83, 113}) hero.addSkill(skill);
    world.run(0.5f);
    const Log::Catcher log;
    hero.Revive(1.0f, false);
    world.run(1.0f);
    EXPECT_EQ(log.errors(), std::vector<std::string>());
    EXPECT_EQ(hero.object().findAllInChildren<GemCollide>().size(), 6u);
}

TEST_F(HeroSkillsTest, TakeBackWhatStaysForGood) {
    const GameCtrl& battle = beginEmpty();
    playerCtrl& hero = *playerCtrl::Instance;
    const auto knives = [&] { return battle.bullets->findAllInChildren<KnifeCtrl>().size(); };
    const auto seals = [&] { return hero.object().findAllInChildren<GemCollide>().size(); };
    hero.addSkill(63);
    hero.addSkill(83);
    world.run(10.0f);
    EXPECT_EQ(knives(), 1u);
    EXPECT_EQ(seals(), 6u);
    hero.addHp(-1e9f);
    hero.Revive(1.0f, true);
    world.run(0.5f);
    EXPECT_EQ(knives(), 1u);
    EXPECT_EQ(seals(), 6u);
    hero.RemoveSkill(9);
    hero.RemoveSkill(12);
    world.run(0.5f);
    EXPECT_EQ(knives(), 0u);
    EXPECT_EQ(seals(), 0u);
}
