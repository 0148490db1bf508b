#include "pack/tables/checks.h"

void checkSkills(Rules& rules) {
    const Rows skills = rules.table("SkillTable");
    skills.has("Id", {{1, 147}})
        .column("Id", between(1, 999))
        .rises("Id")  // a search for what may be offered ends at the first row above 133
        .column("DamageType", each(',', between(1, 6)))
        .columns({"NextSkillId", "PreSkillId", "NeedSkill"}, noneOr(idIn("SkillTable")))
        .columns({"MainPrefab", "HitPrefab"}, noneOr(idIn("SkillPrefabTable")))
        .column("NeedAttr", noneOr(idIn("AttrTable")));
    skills.where("Id", is(34)).column("Type", is(5));
    skills.where("Id", between(1, 133))
        .where("Level", is(1))
        .where("UnlockLevel", above(0))
        .isUnique("UnlockLevel");

    rules.table("PassiveSkillTable")
        .column("Id", between(1001, 1999))
        .column("AttrId", between(1, 50))  // saved next to the stages
        .column("AttrId", idIn("AttrTable"))
        .columns({"UpgradeSkill", "PreSkillId"}, noneOr(idIn("PassiveSkillTable")))
        .has("AttrId", {10})
        .forEach("AttrId", [](const Rows& chain) { chain.countsUp("Level"); });
    rules.table("SkillPrefabTable").has("Id", {{1, 255}}).column("Effect", filled());

    rules.table("AttrTable").countsUp("Id").number(187, many);
    rules.table("ChallengeAttrTable").column("Type", atLeast(1)).column("AttrId", idIn("AttrTable"));
    const Rows effects = rules.table("ChallengeEffectTable");
    effects.exactly("Id", {{1, 14}});
    effects.where("Type", is(1)).number(2, 13);
}
