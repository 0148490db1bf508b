#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <string_view>

#include "engine/storage/Database.h"

// The server's file. Requests that have come together are stored together, since most of the time is the
// disk's; still each is kept whole or not at all, also when the server is killed.
//     store.write("update player set nickName = ? where uid = ?", name, uid);
class Store {
public:
    explicit Store(const std::string& file);
    // With all its tables. A new file needs room on the disk.
    bool isReady() const { return database.isOpen() && isWhole; }
    // Damaged while it was in use: nothing can be trusted any more.
    bool isSpoilt() const { return wasSpoilt; }

    void begin();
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

    // For statements without values; several may follow one another.
    void run(const std::string& sql) { isWhole = isWhole && check(database.run(sql)); }
    template <class... Values>
    void write(std::string_view sql, const Values&... values) {
        writeWith(sql, [&](Statement& statement) { (statement.bind(values), ...); });
    }
    // `bind` fills as many places as there are.
    template <class Bind>
    void writeWith(std::string_view sql, const Bind& bind) {
        if (!isWhole) return;
        Statement& statement = kept(sql);
        bind(statement);
        isWhole = end(statement, sql);
    }
    // What it finds, row by row. When one can't be read the attempt fails: half a save must not look like a
    // whole one.
    class Rows : Statement {
    public:
        Rows(Store& store, Statement&& found) : Statement(std::move(found)), store(store) {}
        bool next() {
            const bool isThere = Statement::next();
            if (hasFailed()) store.isWhole = store.check(false);
            return isThere;
        }
        using Statement::toInt, Statement::toLong, Statement::toText;

    private:
        Store& store;
    };
    template <class... Values>
    Rows rows(std::string_view sql, const Values&... values) {
        Statement statement = database.prepare(sql);
        (statement.bind(values), ...);
        return {*this, std::move(statement)};
    }
    // What stands in the first place of the first row; 0 or no text when there is none.
    template <class... Values>
    int number(std::string_view sql, const Values&... values) {
        Statement& found = kept(sql);
        (found.bind(values), ...);
        const int number = found.next() ? found.toInt(0) : 0;
        isWhole = end(found, sql) && isWhole;
        return number;
    }
    template <class... Values>
    std::string text(std::string_view sql, const Values&... values) {
        Statement& found = kept(sql);
        (found.bind(values), ...);
        const std::string text(found.next() ? found.toText(0) : "");
        isWhole = end(found, sql) && isWhole;
        return text;
    }

private:
    // Kept for the next time, since to read their SQL takes longer than to run them.
    Statement& kept(std::string_view sql);
    bool end(Statement& statement, std::string_view sql);
    bool check(bool worked);
    bool endAttempt();

    Database database;
    std::map<std::string, Statement, std::less<>> statements;
    bool isWhole = true;  // once something has failed, nothing more is written
    bool wasSpoilt = false;
};
