/*
 * Keeps friendships, requests, blocks and daily gifts in three tables. A friendship is two rows,
 * one for each side, both with isAgreed 1; a request is a single row that belongs to the one who
 * was asked. ask() writes that row, accept() turns it into the pair through befriend(), and
 * refuse() or part() removes it. Gifts need an agreed row when they are sent, and are kept by
 * receiver, giver and day.
 */
#include "server/world/Friends.h"

#include "server/world/calendar.h"

namespace {
constexpr int mostFriends = 100;
constexpr int mostWaiting = 50;  // who want to be one
constexpr int lastActive = 50;   // strangers are drawn among so many
constexpr int daysKept = 2;      // gifts wait no longer
}  // namespace

Friends::Friends(Store& store, Players& players) : store(store), players(players) {
    store.run(R"(
        create table if not exists friend (
            uid integer, other integer,
            isAgreed integer not null,  -- 0: the other one has asked
            time integer, primary key (uid, other)) without rowid;
        create table if not exists blocked (uid integer, other integer, primary key (uid, other)) without rowid;
        create table if not exists gift (
            receiver integer, giver integer, day integer, isTaken integer not null default 0,
            primary key (receiver, giver, day)) without rowid;)");
}

// ---- friendship ----

bool Friends::ask(int uid, int other, std::int64_t now) {
    if (uid == other || !players.exists(other)) return false;
    // A block by either of the two is enough to stop the request.
    if (store.number("select 1 from blocked where (uid = ?1 and other = ?2) or (uid = ?2 and other = ?1)",
                     uid, other)) {
        return false;
    }
    // Whoever asks somebody that has already asked him accepts. If 5 asks 8, the row (8, 5) waits;
    // when 8 then asks 5, it is found here and both become friends.
    if (accept(uid, other)) return true;
    if (countOf(uid) >= mostFriends || countOf(other) >= mostFriends) return false;
    if (players.isComputer(other)) {
        befriend(uid, other, now);
    } else {
        // The row stands under the other one's uid, so that it appears in his list and not in the
        // asker's.
        store.write("insert into friend values (?, ?, 0, ?) on conflict do nothing", other, uid, now);
        // Only the latest 50 requests to him stay: a 51st drops the oldest. Agreed friends are not
        // touched.
        store.write(R"(delete from friend where uid = ?1 and isAgreed = 0 and other not in (
                           select other from friend where uid = ?1 and isAgreed = 0 order by time desc limit ?2))",
                    other, mostWaiting);
    }
    return true;
}

bool Friends::accept(int uid, int other) {
    // A time of 0 stands for no row. The time of the request becomes that of the friendship.
    const int time = store.number("select time from friend where uid = ? and other = ?", uid, other);
    if (!time || countOf(uid) >= mostFriends || countOf(other) >= mostFriends) return false;
    befriend(uid, other, time);
    return true;
}

void Friends::befriend(int uid, int other, std::int64_t now) {
    // Each side needs a row of its own, since countOf(), list() and sendGift() look only under the
    // player's own uid. A waiting request is raised to agreed instead of colliding.
    for (const auto& [one, another] : {std::pair(uid, other), std::pair(other, uid)}) {
        store.write(R"(insert into friend values (?, ?, 1, ?)
                       on conflict (uid, other) do update set isAgreed = 1, time = excluded.time)",
                    one, another, now);
    }
}

void Friends::refuse(int uid, int other) {
    // The condition on isAgreed keeps a late refusal from ending a friendship.
    store.write("delete from friend where uid = ? and other = ? and isAgreed = 0", uid, other);
}

void Friends::part(int uid, int other) {
    store.write("delete from friend where (uid = ?1 and other = ?2) or (uid = ?2 and other = ?1)", uid,
                other);
}

int Friends::countOf(int uid) {
    return store.number("select count(*) from friend where uid = ? and isAgreed = 1", uid);
}

Json Friends::list(int uid, std::int64_t now) {
    Json friends{Json::Items{}};
    // CanSend is 0 for a request, and for a friend who already has today's gift from him. The day
    // is bound before the uid because its mark comes first in the text.
    Store::Rows found = store.rows(
        R"(select other, isAgreed, time,
                  case when isAgreed = 0 or exists (
                      select 1 from gift where receiver = other and giver = friend.uid and day = ?) then 0 else 1 end
           from friend where uid = ? order by time desc)",
        players.dayOf(uid, now), uid);
    while (found.next()) {
        Json entry;
        entry.set("Agree", found.toInt(1)).set("Time", found.toInt(2)).set("CanSend", found.toInt(3));
        friends.add(entry.set("User", players.card(found.toInt(0))));
    }
    return friends;
}

// First the 50 who logged in last are picked, then some of them by chance, so that the offer
// changes but stays among active players.
Json Friends::strangers(int uid, int count) {
    return cards(store.rows(R"(select uid from (
            select uid from player where uid != ?1 and isBanned = 0
                and uid not in (select other from friend where uid = ?1)
                and uid not in (select other from blocked where uid = ?1)
            order by lastLogin desc limit ?2) as latest
        order by random() limit ?3)",
                            uid, lastActive, count));
}

Json Friends::cards(Store::Rows found) {
    Json cards{Json::Items{}};
    while (found.next()) cards.add(players.card(found.toInt(0)));
    return cards;
}

// ---- those he does not want to know ----

void Friends::block(int uid, int other) {
    // Friendship and requests have to go as well: sendGift() and the chat ask only the friend
    // table and would still let the blocked one through.
    part(uid, other);
    store.write("insert into blocked values (?, ?) on conflict do nothing", uid, other);
}

void Friends::unblock(int uid, int other) {
    store.write("delete from blocked where uid = ? and other = ?", uid, other);
}

Json Friends::blocked(int uid) { return cards(store.rows("select other from blocked where uid = ?", uid)); }

// ---- gifts ----

bool Friends::sendGift(int uid, int other, std::int64_t now) {
    if (!store.number("select isAgreed from friend where uid = ? and other = ?", uid, other)) return false;
    const std::int64_t today = players.dayOf(uid, now);
    if (store.number("select 1 from gift where receiver = ? and giver = ? and day = ?", other, uid, today))
        return false;
    store.write("insert into gift (receiver, giver, day) values (?, ?, ?)", other, uid, today);
    forgetGifts(other, now);
    return true;
}

void Friends::forgetGifts(int uid, std::int64_t now) {
    // On day 100 this deletes what is older than day 98, so the gifts of 98, 99 and 100 stay. It
    // makes no difference whether they were taken.
    store.write("delete from gift where receiver = ? and day < ?", uid, dayOf(now) - daysKept);
}

bool Friends::takeGift(int uid, int other) {
    // Takes one gift for each call, the oldest first. When none waits the day is 0, the update
    // finds no row and the answer is false.
    const int day = store.number("select min(day) from gift where receiver = ? and giver = ? and isTaken = 0",
                                 uid, other);
    // A taken gift is marked and not deleted: its row keeps the giver from sending another on the
    // same day.
    store.write("update gift set isTaken = 1 where receiver = ? and giver = ? and day = ?", uid, other, day);
    return day != 0;
}

// Gifts from computer players, who have no identity, are written only when the list is read. One
// already taken today keeps its row, so the insert passes over it and it doesn't come back.
Json Friends::gifts(int uid, std::int64_t now) {
    // Computer players never forget.
    store.write(R"(insert into gift (receiver, giver, day) select friend.uid, other, ? from friend
                   join player on player.uid = other and identity is null where friend.uid = ? and isAgreed = 1
                   on conflict do nothing)",
                players.dayOf(uid, now), uid);
    forgetGifts(uid, now);
    Json gifts{Json::Items{}};
    Store::Rows found =
        store.rows("select giver from gift where receiver = ? and isTaken = 0 order by day", uid);
    while (found.next()) {
        gifts.add(Json().set("user", players.card(found.toInt(0))).set("item", gift).set("status", 0));
    }
    return gifts;
}
