/*
 * Copies AttrTable into a flat array on first use, so that later reads of a value need no search.
 * Rates may point to further attributes, and chains that never end are cut before anyone follows
 * them.
 */
#include "game/growth/AttributeFacts.h"

#include "engine/base/Log.h"
#include "engine/base/lists.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"

AttributeFacts AttributeFacts::all[AttributeSet::limit];

namespace {
// Reading a value reads its rate, and so on: a circle would never end.
void cutCircle(AttributeFacts* all, int start) {
    int id = start;
    // A chain without repeats has at most `limit` ids, so one that has not reached 0 by then runs
    // in a circle. If 5 leads to 7 and 7 to 5, then 5 loses its rate, and 7, checked later, ends
    // at 5.
    for (int steps = 0; steps < AttributeSet::limit; ++steps) {
        id = all[id].rate;
        if (id == 0) return;
    }
    Log::error("AttrTable: the rate of " + std::to_string(start) + " comes back to itself");
    all[start].rate = 0;
}
}  // namespace

void AttributeFacts::read() {
    const Table<AttrTable>& table = ExcelDB::Instance().AttrTable();
    areRead = !table.isEmpty();  // else the database is not open yet
    for (const AttrTable& row : table) {
        if (!AttributeSet::isId(row.Id)) {
            Log::error("AttrTable: there is no room for attribute " + std::to_string(row.Id));
            continue;
        }
        const int rate = AttributeSet::isId(row.SubAttr) ? row.SubAttr : 0;
        all[row.Id] = {row.InitValue, rate, row.Power, row.PowerType == 2, row.IsRate >= 1};
    }
    // Only once all rows are in, since a rate may name an attribute whose row comes later.
    for (int id = 0; id < AttributeSet::limit; ++id) cutCircle(all, id);
}

// Repeated attributes add up: "7|25,7|5" gives 0.3 if 7 is written in percent.
void AttributeFacts::addFromTable(AttributeSet& to, std::string_view entries) {
    for (const std::vector<double>& entry : numberRows(entries, 2)) {
        const int id = static_cast<int>(entry[0]);
        to.add(id, fromTable(id, static_cast<float>(entry[1])));
    }
}
