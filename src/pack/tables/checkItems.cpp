/*
 * Holds the tables of items, offers, prices, gifts and draws to the Ids, types and rewards
 * expected of them. checkItems fetches each table from the Rules and either checks it in place or
 * passes it to one of the local functions, which narrow the rows with where and chain conditions
 * on their columns. Many Ids are written out as numbers, so whoever renumbers a row has to change
 * the table and this code together. Ranges count both of their ends.
 */
#include "pack/tables/checks.h"

namespace {
void checkItemTable(const Rows& items) {
    // The gaps, such as 5, 11, 15 and 17, are Ids that need not exist.
    items
        .has(
            "Id",
            {{1, 4}, {6, 10}, {12, 14}, 16, {18, 34}, {37, 45}, 47, 48, 50, {56, 58}, 61, {63, 68}, {71, 78}})
        .column("Quality", between(0, 7));
    // Each of these holds exactly one entry of two numbers, an Id from ItemTable and a count above
    // 0; the closing 1, 1 bounds the number of entries.
    items.where("Id", between(8, 10))
        .column("Type", is(1))
        .column("Items", listOf({idIn("ItemTable"), above(0)}, 1, 1));
    items.where("Id", is(12)).column("Type", is(4));
    items.where("Id", is(13)).column("Type", is(5));
    items.where("Id", is(14)).column("Type", is(6));
    items.where("Id", between(37, 38)).column("Type", is(12));
    // Types 7 and 8 are looked for by Type and not by Id, so their rows may be renumbered as long
    // as one of each stays.
    items.where("Type", is(7)).number(1, many);
    items.where("Type", is(8)).number(1, many);
}

// What is delivered for an offer follows from its type.
void checkOffers(const Rows& offers) {
    // Ties a type to the Ids of the offers that must have it. An Id listed under two types could
    // never pass.
    struct Kind {
        int type;
        std::vector<double> ids;
    };
    const Kind kinds[] = {{1, {1, 2, 3, 4, 5, 6}},
                          {2, {7, 8}},
                          {4, {45, 46, 47, 48}},
                          {5, {21, 22, 23, 24, 25, 26, 27}},
                          {8, {60}},
                          {9, {61, 91, 92, 97, 98}},
                          {10, {88, 131, 132, 135, 136, 137, 138, 139, 140, 141, 142}},
                          {11, {89, 90}},
                          {12, {64, 65, 66, 67, 68, 69, 70}},
                          {13, {93, 94, 117}},
                          {14, {104, 105, 106, 107, 108, 109, 110, 111, 112, 113, 114, 115, 116}},
                          {15, {125, 126}},
                          {16, {127, 128}},
                          {17, {99, 100, 118, 119, 120, 121, 122, 123, 124}},
                          {18, {101, 102, 103}}};
    // Some of these Ids, such as 9 to 20, stand in no kind above, so their Type is not checked
    // here.
    offers.has("Id", {{1, 30}, {45, 49}, {56, 94}, {97, 128}, {131, 142}})
        .column("PriceId", idIn("IapPriceTable"))
        .column("PetId", noneOr(idIn("PetTable")))
        .column("Item", rewards(0, 20))
        .column("DailyItem", rewards(0, 20));
    // This goes from Id to Type only: another offer of type 8 besides 60 would pass. Type 1 alone
    // is closed to further Ids, by the next line.
    for (const Kind& kind : kinds) offers.where("Id", oneOf(kind.ids)).column("Type", is(kind.type));
    offers.where("Type", is(1)).exactly("Id", {{1, 6}}).column("Item", listOf({is(1), above(0)}, 1, 1));
    // Reaches one further than type 1: offer 7 is of type 2 and must still have PriceId 7.
    offers.where("Id", between(1, 7)).each("PriceId is not the Id", [&](const Rows::Row& row) {
        return offers.whole(row, "PriceId") == offers.whole(row, "Id");
    });
    // Offer 21 needs SetId 57 and offer 27 needs SetId 63.
    offers.where("Type", is(5))
        .where("Id", between(21, 27))
        .each("SetId is not the Id + 36", [&](const Rows::Row& row) {
            return offers.whole(row, "SetId") == offers.whole(row, "Id") + 36;
        });
    // Offer 49 shares SetId 57 with offer 21.
    offers.where("Id", is(49))
        .column("SetId", is(57))
        .column("Item", listOf({idIn("ItemTable"), above(0)}, 1, 1));
}

void checkGifts(Rules& rules) {
    const Rows gifts = rules.table("SingleRewardTable");
    // With exactly, the gaps count too: a row 23 or 28 is as wrong as a missing row 22.
    gifts.exactly("Id", {{1, 22}, {26, 27}, {30, 93}}).column("Item", rewards(1, 20));
    gifts.where("Id", between(20, 22)).column("Item", items(1, 1));
    gifts.where("Id", between(26, 27))
        .column("Item", listOf({is(2), idIn("EquipTable"), between(1, 7)}, 1, 1));

    const Rows passes = rules.table("TokenTable");
    passes.columns({"FreeReward", "Reward1", "Reward2"}, listOf({anyNumber(), anyNumber(), above(0)}, 1, 1));
    // Condition has to rise within one Type only and may start low again in the next.
    passes.forEach("Type", [](const Rows& pass) { pass.rises("Condition"); });
    passes.where("Type", is(1)).exactly("Id", {{1, 15}});  // saved in places that must not meet
    passes.where("Type", is(2)).exactly("Id", {{16, 35}});
    passes.where("Type", is(3)).exactly("Id", {{36, 48}});
}

void checkDraws(Rules& rules) {
    const Rows wheel = rules.table("GuanyingWeightTable");
    wheel.exactly("Id", {{1, 16}}).column("Weight", atLeast(0)).column("Item", rewards(1, 20));
    // A single weight may be 0, but not all twelve together, or there would be nothing to draw.
    // Rows 13 to 16 must have another Type.
    wheel.where("Type", is(1)).exactly("Id", {{1, 12}}).sumIsAbove("Weight", 0);

    const Rows pool = rules.table("MizangPoolTable");
    pool.column("Items", rewards(1, 20)).has("Id", {22});
    pool.where("Level", is(1)).number(4, many);
    pool.where("Level", is(2)).number(3, many);
    pool.where("Level", is(3)).number(2, many);
    // Row 22 stays out of levels 1 to 3, so it never helps to reach the numbers asked for above.
    pool.where("Id", is(22)).column("Level", either(between(-1, 0), atLeast(4)));
    const Rows draws = rules.table("MizangWeightTable");
    draws.exactly("Id", {{1, 10}}).each("all weights are 0", [&](const Rows::Row& row) {
        return draws.whole(row, "Weight1") + draws.whole(row, "Weight2") + draws.whole(row, "Weight3") +
                   draws.whole(row, "Weight4") >
               0;
    });
}
}  // namespace

void checkItems(Rules& rules) {
    checkItemTable(rules.table("ItemTable"));
    checkOffers(rules.table("IapTable"));
    // The game strips the currency sign and reads the rest.
    rules.table("IapPriceTable")
        .column("Cents", above(0))
        .each("its Price is no sign and a number, such as $4.99", [&](const Rows::Row& row) {
            // The cell holds the name of a text, and its English words are what is read. The size
            // is tested first because substr(1) throws on an empty string; a lone sign fails as
            // well. "$4.99" leaves "4.99", which is a number. Exactly one byte is cut off.
            const std::string& price =
                rules.content.texts.find("en", rules.content.table("IapPriceTable").cell(row, "Price").text);
            return price.size() > 1 && Cell(price.substr(1)).isNumber;
        });
    rules.table("MallExpTable").countsUp("Id").column("Exp", above(0));
    checkGifts(rules);
    checkDraws(rules);
}
