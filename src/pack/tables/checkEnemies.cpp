/*
 * Holds enemies, their levels and skills, and the drops to their rules, and checks that references
 * between these tables lead somewhere.
 */
#include "pack/tables/checks.h"

void checkEnemies(Rules& rules) {
    const Rows enemies = rules.table("EnemyTable");
    // These Ids must exist, but others may stand beside them.
    enemies.has("Id", {1, 3, 15, 23, 36, 45, 52, 53, 140})
        .column("Image", filled())
        .column("Grade", between(1, 3))
        .column("HpEdit", above(0))
        .column("Skill", noneOr(each('|', idIn("EnemySkillTable"))));
    enemies.where("Id", is(15)).column("MoveSpeed", is(0));
    enemies.where("Grade", is(3))
        .where("MoveSpeed", above(0))
        .number(1, many);  // some stages draw any boss that walks

    rules.table("EnemyLevelTable").has("Id", {5, 8}).columns({"Hp", "Attack"}, above(0));
    rules.table("EnemySkillTable")
        .exactly("Id", {{1, 65}})
        .column("Cd", above(0))
        .column("Penetrate", atLeast(1))
        .columns({"MainPrefab", "Prefab2"}, noneOr(idIn("SkillPrefabTable")));
    // A single Weight may be 0, but the rows of a LootId together must weigh more.
    rules.table("DropTable")
        .column("ItemId", noneOr(idIn("ItemTable")))
        .column("Weight", atLeast(0))
        .forEach("LootId", [](const Rows& group) { group.sumIsAbove("Weight", 0); });
}
