/*
 * Loads whole battles and checks where the pet stands and what the hero or the battle's choices
 * gain from it. In the first test the settings give the player a pet, which follows at once. In
 * the second, stage 9 lends one, which stays where it lies until the hero has come to it and
 * TryPet is called.
 */
#include "game/battle/hero/BattlePet.h"

#include "BattleTest.h"
#include "game/core/names/settings/pets.h"
#include "game/core/names/settings/petsInBattle.h"
#include "game/growth/PetMng.h"
#include "game/player/SettingMng.h"

using BattlePetTest = BattleTest;

TEST_F(BattlePetTest, RunsBehindTheHeroAndLendsHimItsSkill) {
    // Both settings have to be there before the battle is loaded, since the pet is looked up right
    // after that.
    SettingMng::Set(settings::battlePet, 1);
    SettingMng::Set(settings::petStar(1), 1);
    beginEmpty(2);
    const Ref<BattlePet> pet = findInScene<BattlePet>();
    ASSERT_TRUE(pet);
    playerCtrl& hero = *playerCtrl::Instance;
    EXPECT_TRUE(hero.isSkillExist(PetMng::GetPetSkill(pet->id())));
    hero.setPosition({0.0f, 10.0f});
    world.run(5.0f);
    EXPECT_NEAR(distance(pet->position(), hero.position()), 2.0f, 0.1f);
}

TEST_F(BattlePetTest, WaitsForTheHeroWhenItIsOnlyLent) {
    GameCtrl& battle = beginEmpty(9);
    const Ref<BattlePet> pet = findInScene<BattlePet>();
    ASSERT_TRUE(pet);
    const Vec2 bed = pet->position();
    playerCtrl::Instance->RemoveSkill(1);
    Random before = BaseGameCtrl::chance();
    world.run(6.0f);
    EXPECT_EQ(pet->position(), bed);
    EXPECT_EQ(BaseGameCtrl::chance().bits(), before.bits()) << "what it mumbles changes nothing";
    playerCtrl::Instance->setPosition(bed);
    world.run(0.1f);
    battle.TryPet();
    EXPECT_TRUE(BaseGameCtrl::isPlaying());
    EXPECT_TRUE(battle.choices.Skip_TowerSkill) << "it picks the plans";
    playerCtrl::Instance->setPosition(bed + Vec2{6.0f, 0.0f});
    world.run(1.0f);
    EXPECT_GT(pet->position().x, bed.x);

    // load keeps the record that was just written, where beginEmpty would clear it, so the answer
    // has to come from there.
    static_cast<BaseGameCtrl&>(battle).writeGameData();
    GameCtrl& later = load(Fight::at(9));
    EXPECT_TRUE(findInScene<BattlePet>()->runsAlong()) << "it has been asked already";
    EXPECT_TRUE(later.choices.Skip_TowerSkill);
}
