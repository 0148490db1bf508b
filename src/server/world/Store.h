#pragma once
#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "server/world/SqlConnection.h"

// What the server remembers, in a file of its own or in a database that it shares with other processes.
// Requests that have come together are stored together, since most of the time is the disk's; still each is
// kept whole or not at all, also when the server is killed.
//     store.write("update player set nickName = ? where uid = ?", name, uid);
class Store {
public:
    // "players.db", or "postgresql://..." for a world that any number of processes serve.
    explicit Store(const std::string& place);
    static bool isShared(std::string_view place) { return place.starts_with("postgresql://"); }
    // With all its tables. A new file needs room on the disk.
    bool isReady() const { return database && isWhole; }
    // Damaged while it was in use: nothing can be trusted any more.
    bool isSpoilt() const { return database && database->isSpoilt(); }
    // The database has gone, or two processes have waited for each other: nothing was stored, and the same
    // may work when it is done once more.
    bool wasInterrupted() const { return database && database->wasInterrupted(); }
    // Of all the processes that serve this world, one does what has to be done once for everybody.
    bool isFirst() const { return database && database->isFirst(); }

    // `owners`: whose things the requests may change, in words without blanks between them. Other processes
    // wait with theirs until this is finished.
    void begin(std::string_view owners = "");
    // Does all that `work` does or nothing of it. Then the answer is false.
    template <class Work>
    bool attempt(const Work& work) {
        write("savepoint attempt");
        if (isWhole) work();
        return endAttempt();
    }
    // All of it is on the disk when this answers; false when nothing is.
    bool finish();

    // Some of the rows from before that time. Called with each new row it keeps a table small, and never
    // takes long.
    void forgetOldest(std::string_view table, std::int64_t time);
    // For a table that counts its rows by "seq".
    void keepLatest(std::string_view table, int count);

    // For statements without values; several may follow one another.
    void run(const std::string& sql) { isWhole = isWhole && database->run(sql); }
    template <class... Values>
    void write(std::string_view sql, const Values&... values) {
        writeAll(sql, std::array<SqlValue, sizeof...(Values)>{valueOf(values)...});
    }
    void writeAll(std::string_view sql, SqlValues values) {
        isWhole = isWhole && database->write(sql, values);
    }

    // What it finds, row by row. When one can't be read the attempt fails: half a save must not look like a
    // whole one.
    class Rows {
    public:
        Rows(Store& store, std::unique_ptr<SqlRows> found) : store(store), found(std::move(found)) {}
        bool next() {
            if (!found) return false;
            const bool isThere = found->next();
            if (found->hasFailed()) store.isWhole = false;
            return isThere;
        }
        int toInt(int place) const { return static_cast<int>(toLong(place)); }
        std::int64_t toLong(int place) const { return found ? found->toLong(place) : 0; }
        // Valid until the next row.
        std::string_view toText(int place) const { return found ? found->toText(place) : ""; }

    private:
        Store& store;
        std::unique_ptr<SqlRows> found;
    };
    template <class... Values>
    Rows rows(std::string_view sql, const Values&... values) {
        const std::array<SqlValue, sizeof...(Values)> all{valueOf(values)...};
        return {*this, isWhole ? database->read(sql, all) : nullptr};
    }
    // What stands in the first place of the first row; 0 or no text when there is none.
    template <class... Values>
    int number(std::string_view sql, const Values&... values) {
        Rows found = rows(sql, values...);
        return found.next() ? found.toInt(0) : 0;
    }
    template <class... Values>
    std::string text(std::string_view sql, const Values&... values) {
        Rows found = rows(sql, values...);
        return std::string(found.next() ? found.toText(0) : "");
    }

private:
    template <class Value>
    static SqlValue valueOf(const Value& value) {
        if constexpr (std::is_convertible_v<const Value&, std::string_view>) {
            return std::string_view(value);
        } else {
            return static_cast<std::int64_t>(value);
        }
    }
    bool endAttempt();

    std::unique_ptr<SqlConnection> database;
    bool isWhole = true;  // once something has failed, nothing more is written
};
