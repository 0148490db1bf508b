#include "game/battle/night/TowerModeGameCtrl.h"

#include "game/battle/BattleTest.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/night/TMJsonRecord.h"

namespace {
class NightTest : public BattleTest {
protected:
    TowerModeGameCtrl& beginNight() {
        CacheUserData::UpdateTMGameData("");
        return loadNight();
    }
    // Goes on with one that was left.
    TowerModeGameCtrl& loadNight() {
        BaseGameCtrl::stage = 1;
        BaseGameCtrl::chance = Random(1);
        TowerModeGameCtrl::Instance = nullptr;
        Scenes::load("TowerModeScene");
        while (!TowerModeGameCtrl::Instance) world.run(World::stepSeconds);
        world.run(World::stepSeconds);
        TowerModeGameCtrl& battle = *TowerModeGameCtrl::Instance;
        battle.Skip_TowerSkill = true;
        return battle;
    }
};
}  // namespace

TEST_F(NightTest, BringsBackWhoeverIsPushedAway) {
    TowerModeGameCtrl& battle = beginNight();
    enemyCtrl* const enemy = battle.MakeOneEnemy({0.0f, 6.0f}, 1, 1);
    ASSERT_TRUE(enemy);
    world.run(0.5f);
    enemy->AttackKoockback({1.0f, 1.0f});
    world.run(1.0f);
    const Vec2 place = enemy->position();
    world.run(1.0f);
    EXPECT_NEAR(enemy->position().x, place.x, 0.01f);
    EXPECT_LT(enemy->position().y, place.y);
}

TEST_F(NightTest, GoesOnWithWhoeverWasThereAndIsStillToCome) {
    TowerModeGameCtrl* battle = &beginNight();
    world.run(25.0f);
    battle->m_DragonCtrl->addHp(-20.0f);
    battle->RecordGame();
    world.run(0.02f);
    const std::string left = CacheUserData::TMGameData();
    ASSERT_NE(left, "");
    const int towers = static_cast<int>(battle->side().towerIds.size());
    EXPECT_GT(towers, 0);

    battle = &loadNight();
    EXPECT_EQ(static_cast<int>(battle->side().towerIds.size()), towers);
    battle->RecordGame();
    world.run(0.02f);
    EXPECT_EQ(CacheUserData::TMGameData(), left);
}
