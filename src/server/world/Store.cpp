#include "server/world/Store.h"

#include <fmt/format.h>

Store::Store(const std::string& file) : database(file, Database::Mode::Write) {
    // What has been answered survives even a power cut.
    if (database.isOpen()) run("pragma journal_mode = wal; pragma synchronous = full");
}

void Store::begin() {
    isWhole = true;
    run("begin immediate");
}

bool Store::endAttempt() {
    write("release attempt");
    if (isWhole) return true;
    // The database itself gives up everything when the disk is full. Then there is no attempt to return from.
    isWhole = database.isChanging() && database.run("rollback to attempt; release attempt");
    return false;
}

Statement& Store::kept(std::string_view sql) {
    const auto found = statements.find(sql);
    if (found != statements.end()) return found->second;
    return statements.emplace(sql, database.prepare(sql)).first->second;
}

bool Store::end(Statement& statement, std::string_view sql) {
    const bool worked = check(statement.run());
    if (!worked) statements.erase(statements.find(sql));
    return worked;
}

bool Store::check(bool worked) {
    wasSpoilt = wasSpoilt || (!worked && database.isSpoilt());
    return worked;
}

bool Store::finish() {
    run("commit");
    if (!isWhole && database.isChanging()) database.run("rollback");
    return isWhole;
}

void Store::forgetOldest(std::string_view table, std::int64_t time) {
    write(fmt::format("delete from {0} where time = (select min(time) from {0}) and time < ?", table), time);
}
