/*
 * Turns the text of attributes and values into Gift records, joining each pair with the
 * attribute's name from the config tables and its number as the language writes it.
 */
#include "game/ui/parts/offers/gifts.h"

#include "engine/base/lists.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/core/language/localNumbers.h"
#include "game/growth/AttributeFacts.h"

std::vector<Gift> readGifts(std::string_view text) {
    std::vector<Gift> gifts;
    for (const std::vector<double>& entry : numberRows(text, 2)) {
        const int attribute = static_cast<int>(entry[0]);
        const AttrTable* const row = ExcelDB::Instance().AttrTable(attribute);
        const std::string number = localNumbers::text(static_cast<float>(entry[1]));
        // An attribute without a table row still gives a gift, with an empty name.
        gifts.push_back(
            {attribute, row ? std::string(row->Name) : "", number,
             AttributeFacts::of(attribute).isShare ? localNumbers::percent("+" + number) : "+" + number});
    }
    return gifts;
}
