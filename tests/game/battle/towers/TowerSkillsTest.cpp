#include "../BattleTest.h"
#include "game/battle/towers/LaserDamageCtrl.h"
#include "game/battle/towers/TowerCtrl.h"

class TowerSkillsTest : public BattleTest {
protected:
    // On its ground, with somebody beside it who can take it. Nobody else fights.
    TowerCtrl& build(int type, const std::vector<int>& cards = {}) {
        GameCtrl& battle = beginEmpty();
        playerCtrl::Instance->RemoveSkill(1);
        battle.BuildTower(true, 0, type);
        TowerCtrl& tower = *battle.side().GetTower(type);
        tower.TowerAddSkillMuti(cards);
        target = battle.CreateOneEnemy(tower.position() + Vec2{-2.5f, 0.0f}, 1, 1, "", false, 0);
        target->maxHp = target->curHp = 1e6f;
        target->SetStop(1000.0f);
        return tower;
    }
    int rays() const {
        return static_cast<int>(GameCtrl::Instance->bullets->findAllInChildren<LaserDamageCtrl>().size());
    }

    Ref<enemyCtrl> target;
};

TEST_F(TowerSkillsTest, HurtWhoeverIsNear) {
    for (const int tower : {1, 2, 10}) {
        build(tower);
        world.run(5.0f);
        EXPECT_LT(target->curHp, 1e6f) << tower;
    }
}

TEST_F(TowerSkillsTest, DartsSplitAndPoison) {
    TowerCtrl& tower = build(2);
    while (target->curHp == 1e6f) world.run(World::stepSeconds);
    tower.addHp(-1e9f);
    const float left = target->curHp;
    world.run(3.0f);
    EXPECT_LT(target->curHp, left) << "the poison goes on";
    constexpr int splits = 23;  // card
    build(2, {splits});
    enemyCtrl& other =
        *GameCtrl::Instance->CreateOneEnemy(target->position() + Vec2{-1.5f, 1.5f}, 1, 1, "", false, 0);
    other.maxHp = other.curHp = 1e6f;
    other.SetStop(1000.0f);
    world.run(6.0f);
    EXPECT_LT(other.curHp, 1e6f);
}

TEST_F(TowerSkillsTest, WaitUntilALastingAttackIsOver) {
    TowerCtrl& tower = build(10);
    int most = 0, attacks = 0, before = 0;
    for (float time = 0.0f; time < 20.0f; time += World::stepSeconds) {
        world.run(World::stepSeconds);
        attacks += rays() > before;
        before = rays();
        most = std::max(most, before);
    }
    EXPECT_EQ(most, 1);
    EXPECT_NEAR(attacks, 20.0f / (3.3f + 2.1f), 1.0f) << "a rest after each";
    while (rays() == 0) world.run(0.1f);
    tower.addHp(-1e9f);
    world.run(0.1f);
    EXPECT_EQ(rays(), 0) << "a broken tower has none";
}
