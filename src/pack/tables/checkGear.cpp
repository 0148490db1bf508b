/*
 * Checks equipment with its levels and skins, then artifacts, then gems. The three helpers do not
 * depend on each other, so their order only sets that of the messages. Besides ranges and
 * references, they ask that groups to draw from hold enough: weights that add up to more than 0,
 * or at least two gems.
 */
#include "pack/tables/checks.h"

namespace {
void checkEquip(Rules& rules) {
    const Rows equip = rules.table("EquipTable");
    equip.exactly("Id", {{1, 37}})
        .exactly("Type", {{1, 6}})
        .column("SkillId", noneOr(idIn("SkillTable")))
        .column("Attr", oneOf({1, 2}))
        .columns({"Value1", "Value2", "Value3", "Value4", "Value5", "Value6"},
                 listOf({idIn("AttrTable"), anyNumber()}, 0, 1));
    equip.where("Id", oneOf({6, 12, 18, 24, 30, 36})).column("MinQuality", is(4)).column("Grade", is(2));
    equip.where("Id", is(1)).column("SkillId", is(1));
    equip.forEach("Type", [](const Rows& slot) { slot.sumIsAbove("Weight", 0); });
    // The pools overlap: a row with MinQuality 1 counts for between(0, 3) and for is(1).
    for (const Demand& pool : {between(0, 3), atLeast(4), is(1), is(4)})  // each is drawn from by itself
        equip.where("MinQuality", pool).sumIsAbove("Weight", 0);

    // Together these make UpQuality climb from 1 to 7 without missing one, while several rows may
    // share a value.
    rules.table("EquipQualityTable")
        .countsUp("Id")
        .number(11, many)
        .exactly("UpQuality", {{1, 7}})
        .neverFalls("UpQuality")
        .column("MaxLevel", idIn("EquipLevelUpTable"));
    rules.table("EquipLevelUpTable").countsUp("Id");
    rules.table("SkinUpgradeTable")
        .exactly("Id", {{1, 4}})
        .column("Consume", listOf({anyNumber(), idIn("ItemTable"), above(0)}, 1, 1))
        .column("Attr", listOf({idIn("AttrTable"), anyNumber()}, 0, 1))
        .columns({"Skill", "ReplaceSkill"}, noneOr(idIn("SkillTable")))
        .forEach("Id", [](const Rows& skin) { skin.exactly("Level", {{1, 5}}); });
}

void checkArtifacts(Rules& rules) {
    rules.table("ArtifactEntryTable").exactly("Id", {{1, 10}});
    rules.table("ArtiSuitTable").exactly("Id", {{1, 5}});
    const Rows artifacts = rules.table("ArtifactTable");
    artifacts.exactly("Id", {{1, 15}}).column("Part", oneOf({1, 2, 99}));
    // Whole division puts three Ids in a suit: 1 to 3 give 1, 4 gives 6 / 3 = 2, and 15 gives 17 /
    // 3 = 5.
    artifacts.each("Type is not its suit of three", [&](const Rows::Row& row) {
        return artifacts.whole(row, "Type") == (artifacts.whole(row, "Id") + 2) / 3;
    });
    artifacts.forEach("Type", [](const Rows& suit) {
        for (const char* shared : {"Artt2Value", "Artt4Value1", "Artt4Value2"}) suit.isSame(shared);
    });
    const Rows levels = rules.table("ArtifactUpgradeTable");
    levels.exactly("Id", {{1, 5}});
    levels.where("Id", is(1)).exactly("Level", {0});
    // The top level is three times the quality: levels 0 to 6 for 2, and 0 to 15 for 5. Quality 1
    // has level 0 alone.
    for (int quality = 2; quality <= 5; ++quality)
        levels.where("Id", is(quality)).exactly("Level", {{0, 3 * quality}});
}

void checkGems(Rules& rules) {
    const Rows gems = rules.table("GemTable");
    gems.has("Id", {1, 2, 23, {30, 39}, 41, 53, 54, 58, 70, 74})
        .column("Part", each('|', between(1, 6)))
        .column("Attr", noneOr(each('|', idIn("AttrTable"))))
        .column("ValueType", atLeast(1));
    const Demand pair = listOf({anyNumber(), anyNumber()}, 1, 1);
    // ValueType decides the form of these cells: one number for 1, two parted by "|" for 2 and
    // more.
    for (const char* level : {"Lv0", "Lv1", "Lv2", "Lv3", "Lv4", "Lv5", "Lv6"}) {
        gems.where("ValueType", is(1)).column(level, anyNumber());
        gems.where("ValueType", atLeast(2)).column(level, pair);
    }
    // Drawing another one until it differs needs two to draw from.
    for (int part = 1; part <= 6; ++part) {
        // Looks for the digit in the text, so "1|3" fits parts 1 and 3. This works only while
        // parts have one digit, as between(1, 6) above asks.
        const Demand fits{"for part " + std::to_string(part), [part](const Cell& cell, const Content&) {
                              return cell.text.find(std::to_string(part)) != std::string::npos;
                          }};
        gems.where("Part", fits).where("StartGrade", between(0, 4)).where("Weight", above(0)).number(2, many);
    }
    rules.table("GemBaseAttrTable").exactly("Id", {{1, 6}}).column("Attr", idIn("AttrTable"));
}
}  // namespace

void checkGear(Rules& rules) {
    checkEquip(rules);
    checkArtifacts(rules);
    checkGems(rules);
}
