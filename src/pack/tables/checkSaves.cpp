/*
 * Checks the tables that a new save is filled from: fixed Ids for the role and the settings, and
 * references that lead to existing items, gear, gems and artifacts.
 */
#include "pack/tables/checks.h"

// Where everybody begins.
void checkSaves(Rules& rules) {
    rules.table("SaveRole1Table")
        .exactly("Id", {{1, 6}, {11, 15}, {21, 25}, {31, 35}, {41, 45}, {51, 55}, {61, 65}});
    const Rows settings = rules.table("SaveSettingTable");
    settings.has("Id", {1, 16, 17, {121, 126}, 5112, 5153});
    // The line above makes sure that these rows exist; this one fixes their values.
    settings.where("Id", either(between(16, 17), between(121, 126))).column("Value", is(1));
    // Unlike those, these Ids are not demanded by has.
    settings.where("Id", oneOf({5, 81, 82, 95})).column("Value", is(0));
    rules.optional("SaveStatTable")
        .column("Id", above(1));  // the first counts the visits: 0 tells a new player
    rules.optional("SaveItemTable").column("Id", idIn("ItemTable")).column("Count", atLeast(0));
    rules.optional("SaveEquipTable").column("EquipId", idIn("EquipTable"));
    rules.optional("SaveGemTable").column("Entry", idIn("GemTable"));
    rules.optional("SaveArtiTable").column("ArtiId", idIn("ArtifactTable"));
}
