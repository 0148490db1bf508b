/*
 * Keeps a ladder of numbered places in the store and lets players fight for them. A fight takes
 * three calls, each reading what the one before it left in a table: opponents() writes who was
 * offered, begin() accepts only a place from that offer and notes the fight in debate, and
 * finish() uses up that note, logs the result and may swap the two places. The lists for the
 * client go through ranks() or log(), which add the players' cards. The season's times are worked
 * out from the calendar alone and are stored nowhere.
 */
#include "server/world/Arena.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "server/world/calendar.h"

namespace {
constexpr std::int64_t closedSeconds = 7200;  // at the end of a week: the places are settled
constexpr int shown = 3;                      // of the best, and of the opponents to choose from
constexpr std::int64_t keptSeconds = 30 * daySeconds;
constexpr std::int64_t shortestFight = 5;  // seconds: at thrice the speed nobody has reached a dragon yet
}  // namespace

Arena::Arena(Store& store, Players& players) : store(store), players(players) {
    store.run(R"(
        create table if not exists arena (place integer primary key, uid integer unique);
        create table if not exists debate (uid integer primary key, other integer, begun integer);
        create table if not exists fightLog (
            seq integer primary key autoincrement, uid integer, other integer, gain integer, hasWon integer,
            time integer);
        create index if not exists fightsOf on fightLog (uid, seq);
        create index if not exists fightsAgainst on fightLog (other, seq);
        create index if not exists fightsByTime on fightLog (time);
        create table if not exists opponent (  -- who was offered to somebody
            uid integer, place integer, other integer, primary key (uid, place)) without rowid;)");
}

int Arena::place(int uid) {
    // The max of an empty table is null, so coalesce makes the very first place 1.
    store.write("insert into arena select coalesce(max(place), 0) + 1, ? from arena on conflict do nothing",
                uid);
    return store.number("select place from arena where uid = ?", uid);
}

// Showtime is the second in which isOpen() turns false, 7200 seconds before Endtime, so a change
// of the closing time has to reach both. Status is 1 until then and 2 for the rest of the week.
Json Arena::season(std::int64_t now) {
    const std::int64_t week = weekOf(now);
    Json days;
    days.set("Seq", week).set("Idx", 1).set("Starttime", weekStart(week));
    days.set("Showtime", weekStart(week + 1) - closedSeconds).set("Endtime", weekStart(week + 1));
    return days.set("Status", isOpen(now) ? 1 : 2);
}

bool Arena::isOpen(std::int64_t now) { return now < weekStart(weekOf(now) + 1) - closedSeconds; }

Json Arena::best() { return ranks(store.rows("select place, uid from arena order by place limit ?", shown)); }

Json Arena::opponents(int uid) {
    place(uid);
    // The old offer goes first, so that begin() accepts nobody but those drawn last.
    store.write("delete from opponent where uid = ?", uid);
    // Index 0 holds the weaker or equally strong ones, index 1 the stronger.
    std::array<std::vector<int>, 2> sides{rivals(uid, false), rivals(uid, true)};
    // Always a weaker and a stronger one, as far as there are any.
    for (int i = 0; i < shown; ++i) {
        // The first draw wants a weaker one, the second a stronger one, the third either. A side
        // that is used up is replaced by the other: with one weaker and three stronger, the first
        // draw takes the weaker one and the other two draws both take stronger ones.
        const int wanted = i < 2 ? i : random.below(2);
        std::vector<int>& side = sides[sides[wanted].empty() ? 1 - wanted : wanted];
        if (side.empty()) break;
        const auto drawn = side.begin() + random.below(static_cast<int>(side.size()));
        store.write("insert into opponent select ?, place, uid from arena where uid = ?", uid, *drawn);
        // Nobody may be drawn twice: his place would break the primary key of opponent.
        side.erase(drawn);
    }
    return ranks(store.rows("select place, other from opponent where uid = ? order by place", uid));
}

// Those on one side of him whose strength is nearest to his own. Above him in the club comes first: only
// there he can gain a place.
std::vector<int> Arena::rivals(int uid, bool areStronger) {
    // The inner query takes up to 20 of those nearest in strength, the outer one keeps 3 of them.
    // "place > ?3" is 0 for those above him in the club, so they sort first, and nearness decides
    // among the rest. Equal strength counts only as weaker, which keeps the two sides apart.
    constexpr int known = 20, drawnFrom = 3;
    const std::string_view than = areStronger ? ">" : "<=", order = areStronger ? "asc" : "desc";
    Store::Rows found = store.rows(
        fmt::format(R"(select uid from (
                           select uid, place, worth from score join arena using (uid)
                           where board = 'powerboard' and uid != ?1 and worth {} ?2 order by worth {} limit {}) as near
                       order by place > ?3, worth {} limit {})",
                    than, order, known, order, drawnFrom),
        uid, store.number("select worth from score where board = 'powerboard' and uid = ?", uid), place(uid));
    std::vector<int> rivals;
    while (found.next()) rivals.push_back(found.toInt(0));
    return rivals;
}

// Expects the place in the first column and the uid in the second.
Json Arena::ranks(Store::Rows found) {
    Json ranks{Json::Items{}};
    while (found.next()) {
        // Computer players have a name and a card as well.
        ranks.add(
            Json().set("Rank", found.toInt(0)).set("IsNpc", 0).set("UserData", players.card(found.toInt(1))));
    }
    return ranks;
}

bool Arena::begin(int uid, int place, std::int64_t now) {
    const int other = store.number("select other from opponent where uid = ? and place = ?", uid, place);
    if (!other) return false;
    // There is one row for each player, so a new fight replaces one that was never finished.
    store.write(R"(insert into debate values (?, ?, ?)
                   on conflict (uid) do update set other = excluded.other, begun = excluded.begun)",
                uid, other, now);
    return true;
}

int Arena::finish(int uid, bool hasWon, std::int64_t now) {
    // A win counts only from 5 seconds after the beginning, a defeat at once. If he began at 100,
    // a win reported at 104 gives -1 and leaves the fight standing; at 105 it counts.
    const int other = store.number("select other from debate where uid = ? and begun <= ?", uid,
                                   hasWon ? now - shortestFight : now);
    if (!other) return -1;
    const int own = place(uid);
    // Uses the places of this moment, not those of the offer. From 12 against 7 a win gains 5;
    // from 7 against 12 it gains 0 and nobody moves.
    const int gain = hasWon ? std::max(0, own - place(other)) : 0;
    // Without this the same fight could be finished twice.
    store.write("delete from debate where uid = ?", uid);
    store.write("insert into fightLog (uid, other, gain, hasWon, time) values (?, ?, ?, ?, ?)", uid, other,
                gain, int{hasWon}, now);
    store.forgetOldest("fightLog", now - keptSeconds);
    if (gain) {
        // Both rows have to go before either is written again, since place and uid are each
        // unique. With own 12 and gain 5, he gets 7 and the other one 12.
        store.write("delete from arena where uid in (?, ?)", uid, other);
        store.write("insert into arena values (?, ?), (?, ?)", own - gain, uid, own, other);
    }
    return gain;
}

Json Arena::log(int uid, int count) {
    Json logs{Json::Items{}};
    // His own fights and those against him are each cut to the latest few by their own index
    // before they are joined. The extra "select *" is there because SQLite allows no order or
    // limit inside a part of a union.
    Store::Rows found = store.rows(R"(select seq, uid, other, gain, hasWon, time from fightLog where seq in (
                                        select * from (select seq from fightLog where uid = ?1 order by seq desc limit ?2) as own
                                        union select * from (select seq from fightLog where other = ?1 order by seq desc limit ?2) as others)
                                    order by seq desc limit ?2)",
                                   uid, count);
    while (found.next()) {
        Json log;
        log.set("seq", found.toInt(0)).set("uid", found.toInt(1)).set("toUid", found.toInt(2));
        // Gain and victory are those of "uid", who began the fight, also when the log is read by
        // his opponent.
        log.set("rank", found.toInt(3)).set("isWin", found.toInt(4)).set("time", found.toLong(5));
        const int other = found.toInt(1) == uid ? found.toInt(2) : found.toInt(1);
        logs.add(Json().set("log", std::move(log)).set("user", players.card(other)));
    }
    return logs;
}
