/*
 * Fills one DamageTypes from both sources and checks that 9921 gets the types of 1002. That 1002
 * has any is asserted first, as two missing results would be equal too.
 */
#include "game/battle/DamageTypes.h"

#include "BattleTest.h"

using DamageTypesTest = BattleTest;

TEST_F(DamageTypesTest, AreThoseOfWhoeverHasLeftIt) {
    DamageTypes types;
    types.InitTowerDamageType();
    types.InitDragonDamageType();
    ASSERT_TRUE(types.GetDamageTypeFormSource(1002));
    EXPECT_EQ(types.GetDamageTypeFormSource(9921), types.GetDamageTypeFormSource(1002));
    EXPECT_EQ(*types.GetDamageTypeFormSource(19003), std::vector<int>{6});
}
