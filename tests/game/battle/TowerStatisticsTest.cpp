/*
 * Checks under which key the damage of a source is booked, and that large totals can be read back
 * from text.
 */
#include "game/battle/stage/TowerStatistics.h"

#include <gtest/gtest.h>

TEST(TowerStatistics, KnowWhoseDamageItWas) {
    const struct {
        int source, key;
        const char* why;
    } cases[] = {{5, 5, "a hero's skill"},
                 {1005, 5, "a tower"},
                 {9921, 2, "what a tower leaves behind"},
                 {10004, 10, "the tenth tower's"},
                 {19003, 99, "the dragon"}};
    for (const auto& [source, key, why] : cases) {
        TowerStatistics statistics;
        // A loss comes in as -40 and is kept as 40. Sources 5 and 1005 share key 5.
        statistics.RecordTowerDamage(source, -40.0);
        ASSERT_TRUE(statistics.towerDamage.find(key)) << why;
        EXPECT_EQ(*statistics.towerDamage.find(key), 40.0) << why;
    }
}

TEST(TowerStatistics, HoldLongBattles) {
    TowerStatistics statistics;
    // Three billion is above 2147483647, the greatest 32-bit int.
    statistics.ReloadTowerDamage("2|3000000000,99|5");
    EXPECT_EQ(*statistics.towerDamage.find(2), 3e9) << "more than an int";
}
