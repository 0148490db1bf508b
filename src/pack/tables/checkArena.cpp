/*
 * Holds the tables of battle waves, their rewards and shop, ranks and player levels to their
 * rules, table by table.
 */
#include "pack/tables/checks.h"

void checkArena(Rules& rules) {
    rules.table("BattlebaseTable").has("Id", {1}).columns({"Winreward", "Losereward"}, items(1, 9));
    rules.table("BattleshopTable")
        .column("Id", between(1, 30))
        .column("Item", items(1, 1))
        .column("Consume", above(0));
    const Rows waves = rules.table("BattleTable");
    waves.countsUp("Id").column("EnemyId", idIn("EnemyTable")).columns({"Hp", "Attack"}, above(0));
    // Just one wave may have an End above 0, and its Duration must be 0.
    waves.where("End", above(0)).number(1).column("Duration", is(0));
    rules.table("RankTable").exactly("Type", {{1, 6}}).column("Reward", rewards(1, 9));
    rules.table("PlayerExpTable").countsUp("Id").number(300, many).columns({"Exp", "Crystal"}, above(0));
}
