#include <map>

#include "engine/storage/Database.h"
#include "server/world/SqlConnection.h"

namespace {
// The SQLite of SQLCipher is too old for "insert ... on conflict", which stands at the end. It replaces the
// whole row: so must who says "do update".
std::string toOldWords(std::string_view sql) {
    const std::size_t end = sql.rfind("on conflict");
    if (end == sql.npos) return std::string(sql);
    constexpr std::string_view insert = "insert";
    const std::size_t start = sql.rfind(insert, end);
    const bool isKept = sql.substr(end).starts_with("on conflict do nothing");
    return std::string(sql.substr(0, start)) + (isKept ? "insert or ignore" : "insert or replace") +
           std::string(sql.substr(start + insert.size(), end - start - insert.size()));
}

// A file that belongs to this process alone.
class SqliteConnection : public SqlConnection {
public:
    explicit SqliteConnection(const std::string& file) : database(file, Database::Mode::Write) {}
    bool isOpen() const { return database.isOpen(); }

    bool run(const std::string& sql) override { return check(database.run(toOldWords(sql))); }
    bool write(std::string_view sql, SqlValues values) override {
        Kept::node_type statement = take(sql, values);
        if (!check(statement.mapped().run())) return false;
        statements.insert(std::move(statement));
        return true;
    }
    std::unique_ptr<SqlRows> read(std::string_view sql, SqlValues values) override {
        return std::make_unique<Found>(*this, take(sql, values));
    }
    bool settle() override { return true; }

    bool begin(std::string_view) override { return run("begin immediate"); }
    bool commit() override { return run("commit"); }
    bool isChanging() const override { return database.isChanging(); }

    bool isSpoilt() const override { return wasSpoilt; }
    bool isFirst() const override { return true; }
    bool wasInterrupted() const override { return false; }

private:
    // Kept for the next time, since to read their SQL takes longer than to run them.
    using Kept = std::multimap<std::string, Statement, std::less<>>;

    // Has its statement for itself: while its rows are read the same one may be needed once more.
    class Found : public SqlRows {
    public:
        Found(SqliteConnection& home, Kept::node_type taken) : home(home), taken(std::move(taken)) {}
        ~Found() override {
            if (home.check(statement().run())) home.statements.insert(std::move(taken));
        }
        Found(const Found&) = delete;

        bool next() override {
            const bool isThere = statement().next();
            home.check(!hasFailed());
            return isThere;
        }
        // One that can't be understood has no columns.
        bool hasFailed() const override { return statement().hasFailed() || statement().columns() == 0; }
        std::int64_t toLong(int place) const override { return statement().toLong(place); }
        std::string_view toText(int place) const override { return statement().toText(place); }

    private:
        Statement& statement() const { return taken.mapped(); }

        SqliteConnection& home;
        Kept::node_type taken;
    };

    Kept::node_type take(std::string_view sql, SqlValues values) {
        auto place = statements.find(sql);
        if (place == statements.end())
            place = statements.emplace(std::string(sql), database.prepare(toOldWords(sql)));
        Kept::node_type taken = statements.extract(place);
        for (const SqlValue& value : values) {
            std::visit([&taken](auto plain) { taken.mapped().bind(plain); }, value);
        }
        return taken;
    }
    bool check(bool worked) {
        wasSpoilt = wasSpoilt || (!worked && database.isSpoilt());
        return worked;
    }

    Database database;
    Kept statements;
    bool wasSpoilt = false;
};
}  // namespace

std::unique_ptr<SqlConnection> openFile(const std::string& file) {
    auto connection = std::make_unique<SqliteConnection>(file);
    // What has been answered survives even a power cut.
    const bool isReady =
        connection->isOpen() && connection->run("pragma journal_mode = wal; pragma synchronous = full");
    return isReady ? std::move(connection) : nullptr;
}
