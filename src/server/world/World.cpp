/*
 * Creates the tables behind takeRand and gives the server its clock. A new rand goes into usedRand
 * and, if the request has a passage, into passage with its id, so that a retry can be told from a
 * repeat.
 */
#include "server/world/World.h"

#include <ctime>

#include "server/world/calendar.h"

namespace {
constexpr std::size_t longestRand = 64;
}

World::World(const std::string& place) : store(place) {
    store.run(R"(
        create table if not exists usedRand (rand text primary key, time integer) without rowid;
        create index if not exists randsByTime on usedRand (time);
        create table if not exists passage (rand text primary key, id text, time integer);
        create index if not exists passagesByTime on passage (time);)");
}

std::int64_t World::now() const { return std::time(nullptr) + clockOffset; }

bool World::takeRand(std::string_view rand, std::string_view passage) {
    if (rand.empty() || rand.size() > longestRand) return false;
    if (store.number("select 1 from usedRand where rand = ?", rand)) {
        // A used rand passes again only under the passage id stored with it; without a passage it
        // fails.
        return !passage.empty() && store.text("select id from passage where rand = ?", rand) == passage;
    }
    if (!passage.empty()) {
        store.write("insert into passage values (?, ?, ?)", rand, passage, now());
        store.forgetOldest("passage", now() - daySeconds);
    }
    store.write("insert into usedRand values (?, ?)", rand, now());
    store.forgetOldest("usedRand", now() - weekSeconds);
    return true;
}
