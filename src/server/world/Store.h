#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "engine/storage/Database.h"

// The server's file. Requests that have come together are stored together, since most of the time is the
// disk's; still each is kept whole or not at all, also when the server is killed.
//     store.write("update player set nickName = ? where uid = ?", name, uid);
class Store {
public:
    explicit Store(const std::string& file);
    bool isOpen() const { return database.isOpen(); }
    // Damaged while it was in use: nothing can be trusted any more.
    bool isSpoilt() const { return wasSpoilt; }

    void begin();
    // Does all that `work` does or nothing of it. Then the answer is false.
    template <class Work>
    bool attempt(const Work& work) {
        run("savepoint attempt");
        if (isWhole) work();
        return endAttempt();
    }
    // All of it is on the disk when this answers; false when nothing is.
    bool finish();

    // Some of the rows from before that time. Called with each new row it keeps a table small, and never
    // takes long.
    void forgetOldest(std::string_view table, std::int64_t time);

    // For statements without values; several may follow one another.
    void run(const std::string& sql) { isWhole = isWhole && note(database.run(sql)); }
    Statement prepare(std::string_view sql) { return database.prepare(sql); }
    void write(Statement& statement) { isWhole = isWhole && note(statement.run()); }

    template <class... Values>
    void write(std::string_view sql, const Values&... values) {
        Statement statement = rows(sql, values...);
        write(statement);
    }
    template <class... Values>
    Statement rows(std::string_view sql, const Values&... values) {
        Statement statement = prepare(sql);
        (statement.bind(values), ...);
        return statement;
    }
    // What stands in the first place of the first row; 0 or no text when there is none.
    template <class... Values>
    int number(std::string_view sql, const Values&... values) {
        Statement found = rows(sql, values...);
        return found.next() ? found.toInt(0) : 0;
    }
    template <class... Values>
    std::string text(std::string_view sql, const Values&... values) {
        Statement found = rows(sql, values...);
        return found.next() ? std::string(found.toText(0)) : "";
    }

private:
    bool note(bool worked) {
        wasSpoilt = wasSpoilt || (!worked && database.isSpoilt());
        return worked;
    }
    bool endAttempt();

    Database database;
    bool isWhole = true;  // once something has failed, nothing more is written
    bool wasSpoilt = false;
};
