/*
 * Draws a number below the sum of a group's weights and walks its rows, taking off each weight
 * until the number fits.
 */
#include "game/battle/stage/loot.h"

#include "engine/base/Random.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/enemyTables.h"

Loot GetDropItem(int group, Random& chance) {
    const Table<DropTable>& rows = ExcelDB::Instance().DropTable();
    int weight = 0;
    for (const DropTable& row : rows) weight += row.LootId == group ? row.Weight : 0;
    int drawn = chance.below(weight);
    for (const DropTable& row : rows) {
        if (row.LootId != group) continue;
        // With weights 1 and 3, 0 gives the first row and 1 to 3 the second.
        if (drawn < row.Weight) return {row.ItemId, row.ItemNumber};
        drawn -= row.Weight;
    }
    return {};
}
