#include "server/world/Store.h"

#include <fmt/format.h>

#include "engine/base/Log.h"

namespace {
std::unique_ptr<SqlConnection> openPlace(const std::string& place) {
    if (!Store::isShared(place)) return openFile(place);
    if (openPostgres) return openPostgres(place);
    Log::error("this server was built without libpq, which speaks to PostgreSQL: ./check installs it");
    return nullptr;
}
}  // namespace

Store::Store(const std::string& place) : database(openPlace(place)), isWhole(database != nullptr) {}

void Store::begin(std::string_view owners) { isWhole = database && database->begin(owners); }

bool Store::endAttempt() {
    write("release attempt");
    if (isWhole && database->settle()) return true;
    // Everything is done once more, and this with it.
    if (wasInterrupted()) return isWhole = false;
    // The database itself gives up everything when the disk is full. Then there is no attempt to return from.
    isWhole = database && database->isChanging() && database->run("rollback to attempt; release attempt");
    return false;
}

bool Store::finish() {
    isWhole = isWhole && database->commit();
    if (!isWhole && database && database->isChanging()) database->run("rollback");
    return isWhole;
}

void Store::forgetOldest(std::string_view table, std::int64_t time) {
    if (!isFirst()) return;
    write(fmt::format("delete from {0} where time = (select min(time) from {0}) and time < ?", table), time);
}

void Store::keepLatest(std::string_view table, int count) {
    if (!isFirst()) return;
    write(fmt::format("delete from {0} where seq <= (select max(seq) from {0}) - ?", table), count);
}
