#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

struct sqlite3;
struct sqlite3_stmt;

// One SQL statement. Outside values only ever come in through bind, so they can't change what it does:
//     for (Statement rows = database.prepare("select id, name from Item where kind = ?").bind(kind);
//     rows.next();)
class Statement {
public:
    // Fills the next "?".
    Statement& bind(std::int64_t number) &;
    Statement& bind(double number) &;
    Statement& bind(std::string_view text) &;
    template <class Value>
    Statement&& bind(Value value) && {
        return std::move(bind(value));
    }
    Statement& bind(int number) & { return bind(std::int64_t{number}); }

    // Steps to the next row. False at the end and after an error.
    bool next();
    // Runs it to its end and makes it ready for new values. False after an error, which is logged.
    bool run();

    bool hasFailed() const { return failed; }

    int columns() const;
    std::string_view column(int place) const;  // its name
    bool isNull(int place) const;
    int toInt(int place) const { return static_cast<int>(toLong(place)); }
    std::int64_t toLong(int place) const;
    double toDouble(int place) const;
    std::string_view toText(int place) const;  // valid until the next row

    Statement() = default;

private:
    friend class Database;
    struct Finish {
        void operator()(sqlite3_stmt* statement) const;
    };
    std::unique_ptr<sqlite3_stmt, Finish> statement;
    int bound = 0;
    bool isDone = false;
    bool failed = false;
};

// A file with tables, encrypted when there is a key. Trouble is logged without the values and answered with
// false.
class Database {
public:
    enum class Mode { ReadOnly, Write };

    // Answers isOpen() false for a missing or spoilt file and a wrong key.
    Database(const std::string& file, Mode mode, std::string_view key = "");
    // From the first one on, memory is used again, so that a battle can be kept while it runs. Only for who
    // has all databases in one thread.
    static void keepMemory();
    bool isOpen() const { return connection != nullptr; }
    // Not a database, or damaged; a wrong key looks the same. A file that is busy or locked is not.
    bool isSpoilt() const;
    // Looks at every page, which takes a while: opening only shows that the file begins well.
    bool isSpoiltAnywhere();

    // Whether something was begun and neither committed nor given up. A full disk gives it up by itself.
    bool isChanging() const;

    // Writes all as it is now to a new file, and takes its time so that others can use the disk. What is
    // written meanwhile, through another connection, is not in there.
    bool copyTo(const std::string& file);

    // A broken statement has no rows.
    Statement prepare(std::string_view sql);
    // For statements without outside values; several may follow one another.
    bool run(const std::string& sql);

private:
    struct Close {
        void operator()(sqlite3* connection) const;
    };
    std::unique_ptr<sqlite3, Close> connection;
    bool wasSpoilt = false;  // when it was opened
};
