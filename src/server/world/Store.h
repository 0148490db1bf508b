#pragma once
#include <string>
#include <string_view>

#include "engine/storage/Database.h"

// The server's file. What one request changes is kept whole or not at all, also when the server is killed.
//     store.write("update player set nickName = ? where uid = ?", name, uid);
class Store {
public:
    explicit Store(const std::string& file);
    bool isOpen() const { return database.isOpen(); }

    void begin();
    // False when the disk refused anything since: then nothing has changed.
    bool finish();

    // For statements without values; several may follow one another.
    void run(const std::string& sql) { note(database.run(sql)); }
    Statement prepare(std::string_view sql) { return database.prepare(sql); }
    void write(Statement& statement) { note(statement.run()); }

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
    void note(bool worked) { isWhole = isWhole && worked; }

    Database database;
    bool isWhole = true;
};
