/*
 * Runs the adventure scene with its hero, enemies and weapons and moves them into place to provoke
 * one encounter at a time. Fights develop over frames, so each test sets positions, lets the world
 * run and then looks at what became of the fighters.
 */
#include "game/battle/adventure/AdventureCtrl.h"

#include "BattleTest.h"
#include "game/battle/adventure/AdventureEnemyCtrl.h"
#include "game/battle/adventure/MonsterController.h"
#include "game/battle/adventure/RotateWeaponCtrl.h"

namespace {
class AdventureCtrlTest : public BattleTest {
protected:
    AdventureCtrlTest() {
        CacheUserData::UpdateGameData("");
        BaseGameCtrl::nextChance = Random(1);
        // Cleared so that the loop below waits for the controller of the new scene and does not
        // stop at an old pointer. The fixed seed above makes chances repeat.
        AdventureCtrl::Instance = nullptr;
        Scenes::load("RingScene");
        while (!AdventureCtrl::Instance) world.run(World::stepSeconds);
        world.run(0.1f);
    }
    std::vector<AdventureEnemyCtrl*> enemies() {
        return AdventureCtrl::Instance->enemys->findAllInChildren<AdventureEnemyCtrl>();
    }
    static RotateWeaponCtrl& weaponOf(const creatureCtrl& owner) {
        return *owner.object().findInChildren<RotateWeaponCtrl>();
    }
};
}  // namespace

TEST_F(AdventureCtrlTest, HurtsWhomAWeaponMeetsAndSendsTheNext) {
    ASSERT_EQ(enemies().size(), 2U);
    // Turns false once the enemy is gone, which ends the loop; a bare pointer would dangle.
    const LifeRef<AdventureEnemyCtrl> first = enemies()[0];
    playerCtrl& hero = *playerCtrl::Instance;
    weaponOf(*first).object().setActive(false);
    for (int i = 0; i < 3000 && first; ++i) {
        // Put back in each step, since enemies move by themselves and this one has to stay 1.3
        // from the hero.
        first->setPosition(hero.position() + Vec2{1.3f, 0.0f});
        world.run(World::stepSeconds);
    }
    EXPECT_FALSE(first);
    world.run(0.1f);
    EXPECT_EQ(enemies().size(), 2U);
    for (const AdventureEnemyCtrl* enemy : enemies()) {
        EXPECT_EQ(enemy->object().findAllInChildren<RotateWeaponCtrl>(true).size(), 1U);
        const Vec2 before = enemy->position();
        world.run(0.1f);
        EXPECT_NE(enemy->position(), before) << "it comes closer in its second life, too";
    }
}

TEST_F(AdventureCtrlTest, LetsWeaponsBounceOnlyWhenTheyTurnTheSameWay) {
    RotateWeaponCtrl& ours = weaponOf(*playerCtrl::Instance);
    for (const bool isSame : {true, false}) {
        AdventureEnemyCtrl& enemy = *enemies()[0];
        RotateWeaponCtrl& theirs = weaponOf(enemy);
        // Far away first, so that the weapons do not meet before Init has set their directions.
        enemy.setPosition({40.0f, 40.0f});
        world.run(0.1f);
        ours.Init(true, 1);
        theirs.Init(isSame, 1);
        enemy.setPosition(playerCtrl::Instance->position() + Vec2{0.0f, 0.3f});
        theirs.object().setRotation(ours.object().rotation());
        world.run(0.1f);
        // Turning alike, both are reversed from true to false. Turning against each other, neither
        // changes, so ours stays true and theirs false.
        EXPECT_EQ(ours.turnsClockWise(), !isSame);
        EXPECT_EQ(theirs.turnsClockWise(), false);
    }
}

TEST_F(AdventureCtrlTest, AHecklerRunsAfterTheHeroAndStopsOnlyForABlow) {
    using enum MonsterController::MonsterState;
    MonsterController& heckler = *findInScene<MonsterController>();
    playerCtrl& hero = *playerCtrl::Instance;
    hero.setPosition({0.0f, -20.0f});
    heckler.ChangeState(Idle);
    world.run(0.1f);
    EXPECT_EQ(heckler.state(), Idle) << "too far away";
    heckler.setPosition(hero.position() + Vec2{0.0f, 8.0f});
    world.run(0.1f);
    EXPECT_EQ(heckler.state(), Walk);
    heckler.OnHit();
    world.run(0.3f);
    EXPECT_EQ(heckler.state(), Hit);
    // The blow wears off by itself; the heckler then covers the rest of the 8 units and attacks
    // from within 2.
    world.run(3.5f);
    EXPECT_EQ(heckler.state(), Attack);
    EXPECT_LE(distance(heckler.position(), hero.position()), 2.0f);
}
