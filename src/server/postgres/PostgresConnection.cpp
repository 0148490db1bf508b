#include <libpq-fe.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <map>
#include <thread>
#include <utility>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/numbers.h"
#include "server/postgres/dialect.h"
#include "server/world/SqlConnection.h"

namespace {
constexpr std::chrono::seconds patience{20};  // while the database is started again
constexpr std::chrono::milliseconds rest{100};
constexpr int mostSent = 500;  // before we listen: neither side may wait until the other one listens
// Another one once a copy has taken over.
const std::string timeline = "substr(pg_walfile_name(pg_current_wal_lsn()), 1, 8)";
enum Type : Oid { Number = 20, Letters = 25 };

struct Clear {
    void operator()(PGresult* result) const { PQclear(result); }
    void operator()(PGconn* connection) const { PQfinish(connection); }
};
using Result = std::unique_ptr<PGresult, Clear>;
using Connection = std::unique_ptr<PGconn, Clear>;

// A machine that has gone tells nobody: without these seconds (and milliseconds) we would wait for minutes,
// even with another one in the address. That may name times of its own.
Connection openConnection(const std::string& address) {
    const std::array<const char*, 6> names{"connect_timeout",     "tcp_user_timeout", "keepalives_idle",
                                           "keepalives_interval", "dbname",           nullptr};
    const std::array<const char*, 6> values{"3", "10000", "5", "5", address.c_str(), nullptr};
    return Connection(PQconnectdbParams(names.data(), values.data(), 1));
}

class ResultRows : public SqlRows {
public:
    explicit ResultRows(Result found) : found(std::move(found)) {}
    bool next() override { return ++row < PQntuples(found.get()); }
    bool hasFailed() const override { return !found; }
    std::int64_t toLong(int place) const override { return parseLong(toText(place)).value_or(0); }
    std::string_view toText(int place) const override {
        if (row < 0 || row >= PQntuples(found.get())) return "";
        return {PQgetvalue(found.get(), row, place),
                static_cast<std::size_t>(PQgetlength(found.get(), row, place))};
    }

private:
    const Result found;
    int row = -1;
};

// A database that other processes use, too. What is written is sent at once, but only who reads or settles
// waits for the answers: the way there and back takes longer than the work.
class PostgresConnection : public SqlConnection {
public:
    explicit PostgresConnection(std::string address) : address(std::move(address)) {}
    bool connect();

    bool run(const std::string& sql) override;
    bool write(std::string_view sql, SqlValues values) override;
    std::unique_ptr<SqlRows> read(std::string_view sql, SqlValues values) override {
        return write(sql, values) ? std::make_unique<ResultRows>(hear())
                                  : std::make_unique<ResultRows>(nullptr);
    }
    bool settle() override { return !sent || hear(); }

    bool begin(std::string_view owners) override;
    bool commit() override;
    bool isChanging() const override {
        const PGTransactionStatusType status = PQtransactionStatus(connection.get());
        return status != PQTRANS_IDLE && status != PQTRANS_UNKNOWN;
    }

    bool isSpoilt() const override { return false; }  // it looks after itself
    bool isFirst() const override { return first; }
    bool wasInterrupted() const override { return interrupted; }

private:
    bool isConnected() const { return PQstatus(connection.get()) == CONNECTION_OK; }
    const std::string& prepared(std::string_view sql, SqlValues values);
    Result hear();
    void complain(const PGresult* result);

    const std::string address;
    Connection connection;
    std::map<std::string, std::string, std::less<>> names;  // of statements that it knows, by their SQL
    std::vector<std::string> newNames;                      // of which we have not heard yet
    int namesGiven = 0;
    int sent = 0;
    std::string change;   // how the database calls what we have begun
    std::string history;  // where that name holds
    bool first = false;
    bool interrupted = false;
};

bool PostgresConnection::connect() {
    const auto end = std::chrono::steady_clock::now() + patience;
    while (!isConnected()) {
        connection = openConnection(address);
        if (isConnected()) break;
        if (std::chrono::steady_clock::now() > end) {
            Log::error(std::string("database: ") + PQerrorMessage(connection.get()));
            return interrupted = false;
        }
        std::this_thread::sleep_for(rest);
    }
    if (PQpipelineStatus(connection.get()) != PQ_PIPELINE_OFF) return true;
    names.clear();
    sent = 0;
    first = false;
    // A process that hangs must not keep the others waiting for what it has begun, nor stay the first one.
    const Result set(PQexec(connection.get(),
                            "set client_min_messages = warning; set idle_session_timeout = '30s';"
                            "set idle_in_transaction_session_timeout = '10s'"));
    return PQenterPipelineMode(connection.get()) == 1;
}

bool PostgresConnection::run(const std::string& sql) {
    settle();
    PQexitPipelineMode(connection.get());
    // Several processes that start at the same time make their tables one after the other.
    const bool isAlone = !isChanging();
    const std::string turn = isAlone ? "select pg_advisory_xact_lock(0);" : "";
    const Result result(PQexec(connection.get(), (turn + toPostgres(sql)).c_str()));
    const ExecStatusType status = PQresultStatus(result.get());
    const bool worked = status == PGRES_COMMAND_OK || status == PGRES_TUPLES_OK;
    if (!worked) complain(result.get());
    PQenterPipelineMode(connection.get());
    // The database may be starting, too.
    return worked || (isAlone && std::exchange(interrupted, false) && connect() && run(sql));
}

// ---- statements ----

const std::string& PostgresConnection::prepared(std::string_view sql, SqlValues values) {
    if (const auto known = names.find(sql); known != names.end()) return known->second;
    std::vector<Oid> types;
    for (const SqlValue& value : values) types.push_back(value.index() == 0 ? Number : Letters);
    const std::string name = "s" + std::to_string(++namesGiven);
    PQsendPrepare(connection.get(), name.c_str(), toPostgres(sql).c_str(), static_cast<int>(types.size()),
                  types.data());
    newNames.emplace_back(sql);
    return names.emplace(sql, name).first->second;
}

bool PostgresConnection::write(std::string_view sql, SqlValues values) {
    if (sent >= mostSent && !settle()) return false;
    const std::string& name = prepared(sql, values);
    std::vector<std::string> texts;
    for (const SqlValue& value : values) {
        const auto* const number = std::get_if<std::int64_t>(&value);
        texts.push_back(number ? std::to_string(*number) : wholeLetters(std::get<std::string_view>(value)));
    }
    std::vector<const char*> places;
    for (const std::string& text : texts) places.push_back(text.c_str());
    ++sent;
    if (PQsendQueryPrepared(connection.get(), name.c_str(), static_cast<int>(places.size()), places.data(),
                            nullptr, nullptr, 0)) {
        return true;
    }
    complain(nullptr);
    return false;
}

// Waits for all that was sent. Answers with what the last statement has found; with nothing when one of them
// has failed.
Result PostgresConnection::hear() {
    Result last;
    bool worked = PQpipelineSync(connection.get()) == 1, isOver = !worked;
    int silences = 0;
    while (!isOver) {
        Result result(PQgetResult(connection.get()));
        silences = result ? 0 : silences + 1;
        switch (PQresultStatus(result.get())) {
            case PGRES_PIPELINE_SYNC:
                isOver = true;
                break;
            case PGRES_COMMAND_OK:
            case PGRES_TUPLES_OK:
                last = std::move(result);
                break;
            default:
                if (result && std::exchange(worked, false)) complain(result.get());
                // One stands between two answers. After a second one there would be no end of them: what we
                // have said did not get there.
                if (silences > 1) connection.reset();
                isOver = !isConnected();
        }
    }
    interrupted = interrupted || !isConnected();
    worked = worked && isConnected();
    if (!worked) {
        for (const std::string& sql : newNames) names.erase(sql);
    }
    newNames.clear();
    sent = 0;
    return worked ? std::move(last) : nullptr;
}

void PostgresConnection::complain(const PGresult* result) {
    const char* const code = PQresultErrorField(result, PG_DIAG_SQLSTATE);
    const char* const reason = PQresultErrorField(result, PG_DIAG_MESSAGE_PRIMARY);
    const std::string_view kind = code ? code : "";
    constexpr std::string_view deadlock = "40P01", shutdown = "57P";
    interrupted = interrupted || !isConnected() || kind == deadlock || kind.starts_with(shutdown);
    Log::error(std::string("database: ") + (reason ? reason : "the connection is lost"));
}

// ---- changes ----

bool PostgresConnection::begin(std::string_view owners) {
    interrupted = false;
    if (!connect()) return false;
    const std::array<SqlValue, 1> names{owners};
    write("begin", {});
    // A server that starts and makes its tables waits for us, and we for it: each would hold what the other
    // needs.
    write("select pg_advisory_xact_lock_shared(0)", {});
    // In one order for all, so that no two of them wait for each other.
    write(R"(select pg_advisory_xact_lock(owner) from (
                 select distinct hashtextextended(name, 0) as owner from unnest(string_to_array(?, ' ')) as name
                 where name != ''
                 order by owner) as owners)",
          names);
    const std::unique_ptr<SqlRows> found = read(
        "select pg_current_xact_id(), case when pg_try_advisory_lock(1) then 1 else 0 end, " + timeline, {});
    if (!found->next()) return false;
    change = found->toText(0);
    first = found->toLong(1) == 1;
    history = found->toText(2);
    return true;
}

bool PostgresConnection::commit() {
    if (!settle() || PQtransactionStatus(connection.get()) != PQTRANS_INTRANS) return false;
    if (write("commit", {}) && settle()) return true;
    // Everything or nothing was stored in the moment in which the connection was lost. The database knows.
    if (isConnected() || !connect()) return false;
    // But one that has taken over may have given our number to somebody else.
    const std::array<SqlValue, 2> names{change, history};
    const std::unique_ptr<SqlRows> found =
        read("select pg_xact_status(cast(? as xid8)) where ? = " + timeline, names);
    return found->next() && found->toText(0) == "committed";
}

// Of an address that is none the library may quote the password.
bool isAddress(const std::string& address) {
    PQconninfoOption* const parts = PQconninfoParse(address.c_str(), nullptr);
    const bool isRead = parts != nullptr;
    PQconninfoFree(parts);
    return isRead && std::ranges::count(address, '@') <= 1;
}

std::unique_ptr<SqlConnection> open(const std::string& address) {
    if (!isAddress(address)) {
        Log::error("the database's address can't be read: signs in its password are written like %40");
        return nullptr;
    }
    auto connection = std::make_unique<PostgresConnection>(address);
    // For names that differ in nothing but capitals.
    const bool isReady =
        connection->connect() &&
        (connection->read("select 1 from pg_collation where collname = 'nocase'", {})->next() ||
         connection->run("create collation if not exists nocase (provider = icu, locale = 'und-u-ks-level2', "
                         "deterministic = false)"));
    return isReady ? std::move(connection) : nullptr;
}

const bool isKnown = (openPostgres = open) != nullptr;
}  // namespace
