/*
 * Wraps SQLite connections and statements with SQLCipher's keys. A Database tries its file with a
 * real query when it opens and lets go of the connection if that fails, remembering whether the
 * file was spoilt. prepare() gives a Statement, whose values are bound from left to right and
 * whose rows are fetched with next(), or passed over with run(), which makes it ready for new
 * values. SQL errors are logged where they occur and reach the caller as false or as a statement
 * that yields nothing. keepMemory() has to come before the first database.
 */
#include "engine/storage/Database.h"

#define SQLITE_HAS_CODEC
#include <sqlcipher/sqlite3.h>

#include <chrono>
#include <cstring>
#include <thread>

#include "engine/base/Log.h"
#include "engine/object/FreeLists.h"

void Statement::Finish::operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }
// With statements still open, sqlite3_close_v2() puts off the real closing until the last of them
// is finalized, so a Statement may outlive its Database.
void Database::Close::operator()(sqlite3* connection) const { sqlite3_close_v2(connection); }

// ---- statements ----

Statement& Statement::bind(std::int64_t number) & {
    // SQLite counts parameters from 1, so the counter goes up before it is used.
    sqlite3_bind_int64(statement.get(), ++bound, number);
    return *this;
}

Statement& Statement::bind(double number) & {
    sqlite3_bind_double(statement.get(), ++bound, number);
    return *this;
}

Statement& Statement::bind(std::string_view text) & {
    const char* const start = text.data() ? text.data() : "";  // a null pointer would mean no text at all
    // SQLITE_TRANSIENT makes SQLite copy the text, which may therefore be gone after this call.
    sqlite3_bind_text64(statement.get(), ++bound, start, text.size(), SQLITE_TRANSIENT, SQLITE_UTF8);
    return *this;
}

bool Statement::next() {
    // SQLite would start the query over if it were stepped again after its end; isDone prevents
    // that until run() resets the statement.
    if (!statement || isDone) return false;
    const int result = sqlite3_step(statement.get());
    if (result == SQLITE_ROW) return true;
    isDone = true;
    failed = result != SQLITE_DONE;
    if (failed) Log::error(std::string("database: ") + sqlite3_errmsg(sqlite3_db_handle(statement.get())));
    return false;
}

bool Statement::run() {
    while (next()) {
    }
    // Read before the flags are cleared. A statement that could not be prepared gives false here.
    const bool isFine = statement && !failed;
    if (statement) sqlite3_reset(statement.get());
    // The next bind() starts at the first parameter again. A reset doesn't clear the values, so a
    // parameter that isn't bound anew keeps its old one.
    bound = 0;
    isDone = failed = false;
    return isFine;
}

int Statement::columns() const { return sqlite3_column_count(statement.get()); }
std::string_view Statement::column(int place) const { return sqlite3_column_name(statement.get(), place); }
bool Statement::isNull(int place) const { return sqlite3_column_type(statement.get(), place) == SQLITE_NULL; }
std::int64_t Statement::toLong(int place) const { return sqlite3_column_int64(statement.get(), place); }
double Statement::toDouble(int place) const { return sqlite3_column_double(statement.get(), place); }

std::string_view Statement::toText(int place) const {
    // The text is asked for before its length, as this call may convert the value and so change
    // the number of bytes. NULL gives an empty view; any view holds only until the statement moves
    // on or is reset.
    const void* const text = sqlite3_column_text(statement.get(), place);
    return {static_cast<const char*>(text),
            static_cast<std::size_t>(sqlite3_column_bytes(statement.get(), place))};
}

// ---- memory ----

namespace {
void* takeAgain(void* memory, int size) {
    const std::size_t wanted = static_cast<std::size_t>(size), had = FreeLists::sizeOf(memory);
    // A block may be larger than was asked for, so growth within it needs no copy.
    if (wanted <= had) return memory;
    void* const larger = std::memcpy(FreeLists::takeSized(wanted), memory, had);
    FreeLists::giveSized(memory);
    return larger;
}
}  // namespace

void Database::keepMemory() {
    // SQLite copies this table, so it may be a local. Sizes are rounded up to a multiple of 8: 13
    // becomes 16, and 16 stays.
    const sqlite3_mem_methods methods{
        .xMalloc = [](int size) { return FreeLists::takeSized(static_cast<std::size_t>(size)); },
        .xFree = FreeLists::giveSized,
        .xRealloc = takeAgain,
        .xSize = [](void* memory) { return static_cast<int>(FreeLists::sizeOf(memory)); },
        .xRoundup = [](int size) { return (size + 7) / 8 * 8; },
        .xInit = [](void*) { return SQLITE_OK; },
        .xShutdown = [](void*) {},
        .pAppData = nullptr};
    sqlite3_config(SQLITE_CONFIG_MALLOC, &methods);  // refused once there is a database
}

// ---- the file ----

Database::Database(const std::string& file, Mode mode, std::string_view key) {
    const int flags =
        mode == Mode::ReadOnly ? SQLITE_OPEN_READONLY : SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE;
    sqlite3* opened = nullptr;
    const int result = sqlite3_open_v2(file.c_str(), &opened, flags, nullptr);
    // SQLite usually hands out a connection even when opening fails, and that one has to be closed
    // too.
    connection.reset(opened);
    // The key must be set before the first statement reads the file. This call doesn't test it;
    // the query below does.
    if (result == SQLITE_OK && !key.empty()) sqlite3_key(opened, key.data(), static_cast<int>(key.size()));
    sqlite3_busy_timeout(opened, 1000);
    // A wrong key and a spoilt file show only now.
    if (result == SQLITE_OK && run("select count(*) from sqlite_master")) {
        // Tables are read once, from their first row to their last: to keep 2 MB of them helps nobody.
        if (mode == Mode::ReadOnly) run("pragma cache_size = 16");
        return;
    }
    // Saved before the connection goes, as its error code goes with it. A wrong key looks the same
    // as a spoilt file, while a file that is merely locked does not count as spoilt.
    wasSpoilt = isSpoilt();
    connection.reset();
}

bool Database::isSpoilt() const {
    const int last = connection ? sqlite3_errcode(connection.get()) : SQLITE_OK;
    return wasSpoilt || last == SQLITE_NOTADB || last == SQLITE_CORRUPT;
}

bool Database::isSpoiltAnywhere() {
    if (!isOpen()) return isSpoilt();
    Statement check = prepare("pragma quick_check(1)");
    // The check yields the single row "ok" or the first fault found. If it yields no row at all,
    // the error code decides.
    return check.next() ? check.toText(0) != "ok" : isSpoilt();
}

// SQLite leaves autocommit mode between begin and commit.
bool Database::isChanging() const { return sqlite3_get_autocommit(connection.get()) == 0; }

bool Database::copyTo(const std::string& file) {
    constexpr int pagesAtOnce = 256;
    constexpr std::chrono::milliseconds rest{20};
    const Database copy(file, Mode::Write);
    // Without a transaction that lasts, each change would make it begin again.
    if (!copy.isOpen() || !run("begin; select count(*) from sqlite_master")) return false;
    sqlite3_backup* const backup =
        sqlite3_backup_init(copy.connection.get(), "main", connection.get(), "main");
    int result = SQLITE_OK;
    // SQLITE_OK means that pages remain. A file of 1000 pages takes four steps with three rests
    // between them; anything but SQLITE_OK or SQLITE_DONE ends the copy as failed.
    while (backup && (result = sqlite3_backup_step(backup, pagesAtOnce)) == SQLITE_OK) {
        std::this_thread::sleep_for(rest);
    }
    // The finish stands before the test of the result, so the backup is released after a failed
    // step too.
    const bool isDone = backup && sqlite3_backup_finish(backup) == SQLITE_OK && result == SQLITE_DONE;
    // The commit stands first for the same reason: the transaction must end even when the copy has
    // failed.
    return run("commit") && isDone;
}

Statement Database::prepare(std::string_view sql) {
    Statement result;
    sqlite3_stmt* made = nullptr;
    // Only the first statement in the text is compiled; run() is for several at once. The length
    // is passed, so the view needs no closing zero.
    if (sqlite3_prepare_v2(connection.get(), sql.data(), static_cast<int>(sql.size()), &made, nullptr) !=
        SQLITE_OK) {
        Log::error(std::string("database: ") + sqlite3_errmsg(connection.get()));
    }
    // Null after an error, which next() and run() answer with false.
    result.statement.reset(made);
    return result;
}

bool Database::run(const std::string& sql) {
    const int result = sqlite3_exec(connection.get(), sql.c_str(), nullptr, nullptr, nullptr);
    if (result == SQLITE_OK) return true;
    Log::error(std::string("database: ") + sqlite3_errmsg(connection.get()));
    return false;
}
