/*
 * Checks skills, passive skills, their prefabs and the attributes and burdens that they refer to.
 * The tables point at each other by Id, so a row that is removed here can break a rule for another
 * table.
 */
#include "game/core/names/skills.h"
#include "pack/tables/checks.h"

namespace {
// All that the game shows by number.
NumberList effects() {
    return {1,   4,   20,  24,         {28, 35},   49,         51,         {87, 89},
            91,  92,  94,  96,         {98, 100},  {102, 121}, 135,        151,
            169, 173, 192, {197, 203}, {205, 209}, {211, 215}, {218, 237}, {250, 255}};
}
}  // namespace

void checkSkills(Rules& rules) {
    const Rows skills = rules.table("SkillTable");
    // Rows 148 to 999 may be added freely, as has asks only for the first 147.
    skills.has("Id", {{1, 147}})
        .column("Id", between(1, 999))
        .rises("Id")  // a search for what may be offered ends at the first row beyond those of the hero
        .column("DamageType", each(',', between(1, 6)))
        .columns({"NextSkillId", "PreSkillId", "NeedSkill"}, noneOr(idIn("SkillTable")))
        .columns({"MainPrefab", "HitPrefab"}, noneOr(idIn("SkillPrefabTable")))
        .column("NeedAttr", noneOr(idIn("AttrTable")));
    skills.where("Id", is(34)).column("Type", is(5));
    // Two first-level skills of the hero must not unlock at the same level. Those with UnlockLevel
    // 0 are left out and may share it.
    skills.where("Id", between(1, skills::lastOfHero))
        .where("Level", is(1))
        .where("UnlockLevel", above(0))
        .isUnique("UnlockLevel");

    // These Ids begin above 999, where those of SkillTable end, so a number belongs to one of the
    // two tables only. The rows of one AttrId form a chain whose Level counts up.
    rules.table("PassiveSkillTable")
        .column("Id", between(1001, 1999))
        .column("AttrId", between(1, 50))  // saved next to the stages
        .column("AttrId", idIn("AttrTable"))
        .columns({"UpgradeSkill", "PreSkillId"}, noneOr(idIn("PassiveSkillTable")))
        .has("AttrId", {10})
        .forEach("AttrId", [](const Rows& chain) { chain.countsUp("Level"); });
    rules.table("SkillPrefabTable").has("Id", effects()).column("Effect", filled());

    rules.table("AttrTable").countsUp("Id").number(187, many);
    rules.table("ChallengeAttrTable").column("Type", atLeast(1)).column("AttrId", idIn("AttrTable"));
    const Rows burdens = rules.table("ChallengeEffectTable");
    burdens.exactly("Id", {{1, 14}});
    // With 14 rows in all, at most 13 of Type 1 leave room for at least one of another type.
    burdens.where("Type", is(1)).number(2, 13);
}
