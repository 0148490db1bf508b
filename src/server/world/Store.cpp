#include "server/world/Store.h"

Store::Store(const std::string& file) : database(file, Database::Mode::Write) {
    // Killed at any moment, the file holds all that was finished.
    if (isOpen()) run("pragma journal_mode = wal; pragma synchronous = normal");
}

void Store::begin() {
    isWhole = true;
    run("begin immediate");
}

bool Store::finish() {
    if (isWhole) run("commit");
    if (!isWhole) database.run("rollback");
    return isWhole;
}
