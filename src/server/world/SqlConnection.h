#pragma once
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <variant>

// What takes the place of a "?".
using SqlValue = std::variant<std::int64_t, std::string_view>;
using SqlValues = std::span<const SqlValue>;

// What a statement has found.
class SqlRows {
public:
    virtual ~SqlRows() = default;
    virtual bool next() = 0;  // false at the end and after an error
    virtual bool hasFailed() const = 0;
    virtual std::int64_t toLong(int place) const = 0;
    virtual std::string_view toText(int place) const = 0;  // valid until the next row
};

// One of the two databases that can hold a world. They take the same statements: those that SQLite and
// PostgreSQL have in common. Trouble is logged without the values.
class SqlConnection {
public:
    virtual ~SqlConnection() = default;

    // Makes tables. Without values; several statements may follow one another.
    virtual bool run(const std::string& sql) = 0;
    // An error may show only when something is read, or settled.
    virtual bool write(std::string_view sql, SqlValues values) = 0;
    virtual std::unique_ptr<SqlRows> read(std::string_view sql, SqlValues values) = 0;
    // Whether all that was written until now has worked.
    virtual bool settle() = 0;

    // Until the end no other process changes what belongs to these owners, see Store::begin.
    virtual bool begin(std::string_view owners) = 0;
    virtual bool commit() = 0;
    // Whether something was begun and neither committed nor given up. A full disk gives it up by itself.
    virtual bool isChanging() const = 0;

    virtual bool isSpoilt() const = 0;
    virtual bool isFirst() const = 0;
    virtual bool wasInterrupted() const = 0;
};

// "players.db". Null when it can't be opened.
std::unique_ptr<SqlConnection> openFile(const std::string& file);

// "postgresql://...". Null where the library for it was missing when the server was built.
inline std::unique_ptr<SqlConnection> (*openPostgres)(const std::string& address) = nullptr;
