/*
 * Checks the tables of the dragon, the pets with their pasture, the towers, and the techs. The
 * four helpers share nothing but the rules, so each can be read and changed alone. Where an Id or
 * Type has a row for each level, forEach takes the rows in groups, so that levels are counted anew
 * for each.
 */
#include "pack/tables/checks.h"

namespace {
void checkDragon(Rules& rules) {
    rules.table("DragonUpgradeTable").exactly("Id", {{1, 99}});
    rules.table("DragonSkillInfoTable")
        .exactly("Id", {{1, 6}})
        .exactly("LevelSet", {{121, 126}})  // where each level is saved
        .columns({"MainPrefab", "Prefab2"}, noneOr(idIn("SkillPrefabTable")));
    rules.table("DragonSkillTable")
        .exactly("Id", {{1, 6}})
        .column("UpgradeCost", items(0, 1))
        .forEach("Id", [](const Rows& skill) { skill.countsUp("Level"); });
}

void checkPets(Rules& rules) {
    // Shared by pets and pasture talents: up to 20 entries of an attribute and a number, or none.
    const Demand attributes = listOf({idIn("AttrTable"), anyNumber()}, 0, 20);
    rules.table("PetTable").exactly("Id", {{1, 5}}).columns({"Prefab", "Icon"}, filled());
    rules.table("PetattrTable")
        .exactly("Id", {{1, 5}})
        .column("Consume", listOf({anyNumber(), idIn("ItemTable"), above(0)}, 1, 1))
        .column("Attr", attributes)
        .column("Skill", noneOr(idIn("PassiveSkillTable")))
        .forEach("Id", [](const Rows& pet) { pet.exactly("Level", {{1, 5}}); });
    rules.table("PastureCollectTable")
        .exactly("Id", {{1, 5}})
        .column("PetId", idIn("PetTable"))
        .column("Maxfeeling", above(0));
    rules.table("PastureRandomTable")
        .exactly("Type", {{1, 4}})
        .has("Id", {16})  // the gold
        .column("Item", items(1, 9))
        .forEach("Type", [](const Rows& group) { group.sumIsAbove("Weight", 0); });
    rules.table("PastureUpgradeTable")
        .exactly("Type", {1, 2})
        .column("Consume", items(1, 1))
        .columns({"Attr", "Allattr"}, attributes)
        .forEach("Type", [](const Rows& talents) { talents.countsUp("Lvl"); });
}

void checkTowers(Rules& rules) {
    const Rows towers = rules.table("TowerInfoTable");
    towers.exactly("Id", {{1, 10}})
        .columns({"Icon", "Prefab"}, filled())
        .column("MaxLevel", idIn("TowerUpgradeTable"))
        .column("DamageType", between(1, 6))
        .column("AtkSpeed", above(0))
        .column("BaseLevel", atLeast(1))
        .columns({"SkillPrefab", "HitPrefab"}, noneOr(idIn("SkillPrefabTable")));
    towers.where("UnlockLevel", between(-1, 0)).number(1, many);  // or no first tower could be offered
    // Levels begin at 0 here, while countsUp starts at 1 unless told otherwise.
    rules.table("TowerUpgradeTable").countsUp("Id", 0);
    rules.table("TowerTable").has("Id", {{1, 10}}).column("NextTower", noneOr(idIn("TowerTable")));

    const Rows skills = rules.table("TowerSkillTable");
    skills.has("Id", {{1, 20}})
        .column("Times", atLeast(1))
        .column("NeedId", noneOr(idIn("TowerTechTable")))
        .column("Needs", noneOr(each(',', idIn("TowerSkillTable"))))
        .column("AdditionId", idIn("TowerInfoTable"));
    // Skills 1 to 10 need no other skill, and skill 3, say, must have AdditionId 3. As
    // TowerInfoTable must have exactly the Ids 1 to 10, each tower has a skill that builds it.
    skills.where("Id", between(1, 10))
        .column("Needs", is(""))
        .each("does not build its own tower", [&](const Rows::Row& row) {
            return skills.whole(row, "AdditionId") == skills.whole(row, "Id");
        });
}

void checkTechs(Rules& rules) {
    const Rows techs = rules.table("TowerTechTable"), levels = rules.table("TowerTechUpgradeTable");
    // Rows cannot look up a row by its key, so the table itself is taken for its find. The key
    // joins Id and Level, as in "7|1".
    const WrittenTable& written = rules.content.table("TowerTechUpgradeTable");
    // A tech without levels forms no group in the forEach below, so its lack has to be found from
    // this side. An empty level table passes, having been told of already.
    techs.has("Id", {{1, 7}, 28})
        .column("Id", between(1, 99))  // where their levels are saved
        .column("CondTech", listOf({idIn("TowerTechTable"), atLeast(1)}, 0, 9))
        .column("CondTower", listOf({idIn("TowerInfoTable"), atLeast(1)}, 0, 9))
        .each("has no level 1 in TowerTechUpgradeTable", [&](const Rows::Row& row) {
            return written.rows.empty() || written.find(techs.cell(row, "Id").text + "|1");
        });
    // Each tech must start at Level 1 and leave none out.
    levels.column("Id", idIn("TowerTechTable")).forEach("Id", [](const Rows& tech) {
        tech.countsUp("Level");
    });
    levels.where("Id", is(1)).has("Level", {{1, 5}}).rises("Value1");  // the looks of the towers
}
}  // namespace

void checkHelpers(Rules& rules) {
    checkDragon(rules);
    checkPets(rules);
    checkTowers(rules);
    checkTechs(rules);
}
