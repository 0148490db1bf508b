#pragma once
#include <string_view>

#include "engine/storage/Database.h"
#include "game/configdb/columnPlaces.h"

// Reads the columns that a record has, whatever their order in the file and the case of their letters.
// Columns that the file lacks and empty cells read as 0 or no text.
class TableReader {
public:
    // A table that can't be read has no rows, and a line in the log.
    TableReader(Database& database, std::string_view table, std::string_view language,
                const ColumnPlaces& columns);

    bool next() { return rows.next(); }
    int key(int place) const { return rows.toInt(place); }
    void fill(void* row) const;
    bool hasFailed() const { return !isOpen || rows.hasFailed(); }

private:
    const ColumnPlaces& columns;
    Statement rows;
    bool isOpen = false;
};
