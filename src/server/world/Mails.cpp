/*
 * Keeps the mails of the players as rows of one table and moves them through the states unread,
 * read, claimed and deleted. send() writes a row, takeNew() hands out those not told yet, and
 * raise() lifts their state. A second table, claim, remembers which mails were claimed for a wish
 * whose outcome is still open: expect() notes the wish, and then either arrived() closes it by its
 * mark or reopen() makes the mails claimable again.
 */
#include "server/world/Mails.h"

#include "game/core/names/tips/serverLetters.h"
#include "game/core/onceMark.h"
#include "server/world/calendar.h"

namespace {
// After this time takeNew() passes a mail over; the row itself stays.
constexpr std::int64_t mailSeconds = 30 * daySeconds;
}

Mails::Mails(Store& store) : store(store) {
    // Claims refer to mails by `seq`, and arrived() deletes mails: autoincrement keeps a number
    // from being given out a second time.
    store.run(R"(
        create table if not exists mail (
            seq integer primary key autoincrement, uid integer not null, title text, content text, item text,
            state integer not null default 0,
            session integer not null default 0,  -- in which it got there
            isTold integer not null default 0,
            createtime integer, expiretime integer);
        create index if not exists mailsOf on mail (uid, isTold);
        create table if not exists claim (uid integer, mail integer, wish text, mark integer, primary key (uid, mail))
            without rowid;)");
}

void Mails::send(int uid, int letter, std::string_view item, std::int64_t now) {
    send(uid, std::to_string(letter), std::to_string(letter + 1), item, now);
}

void Mails::send(int uid, std::string_view title, std::string_view text, std::string_view item,
                 std::int64_t now) {
    store.write(
        "insert into mail (uid, title, content, item, createtime, expiretime) values (?, ?, ?, ?, ?, ?)", uid,
        title, text, item, now, now + mailSeconds);
}

void Mails::answer(int uid, std::string_view text, std::string_view item, std::int64_t now) {
    send(uid, std::to_string(tips::officeLetter), text, item, now);
}

// The week is half open: a mail written at the very start of the next week counts for that one.
bool Mails::wasSent(int uid, int letter, std::int64_t week) {
    return store.number(
               "select 1 from mail where uid = ? and title = ? and createtime >= ? and createtime < ?", uid,
               std::to_string(letter), weekStart(week), weekStart(week + 1)) != 0;
}

Json Mails::takeNew(int uid, std::int64_t now) {
    Json mails{Json::Items{}};
    Store::Rows found =
        store.rows(R"(select seq, title, content, item, state, createtime, expiretime from mail
                                    where uid = ? and isTold = 0 and state < ? and expiretime > ? order by seq)",
                   uid, Deleted, now);
    while (found.next()) {
        Json mail;
        mail.set("seq", found.toInt(0)).set("title", found.toText(1)).set("content", found.toText(2));
        mail.set("item", found.toText(3)).set("state", found.toInt(4));
        mail.set("createtime", found.toLong(5)).set("expiretime", found.toLong(6));
        mails.add(std::move(mail));
        // No other one: a friend's may arrive at this moment, through another server.
        store.write("update mail set isTold = 1 where seq = ?", found.toInt(0));
    }
    return mails;
}

// Has to come before takeNew(), which skips expired mails: an unread one that ran out while he was
// away gets its full time again here.
void Mails::welcome(int uid, std::int64_t lastLogin, std::int64_t now) {
    store.write("update mail set expiretime = ? where uid = ? and state = ? and createtime >= ?",
                now + mailSeconds, uid, Unread, lastLogin);
}

// The first loop checks and the second writes, so one wrong mail leaves all of them as they were.
// The state must rise: Read to Claimed passes, Claimed to Read fails. An empty list succeeds.
bool Mails::raise(int uid, const std::vector<int>& mails, int state, int session) {
    for (const int seq : mails) {
        if (!store.number(
                "select 1 from mail where seq = ? and uid = ? and (state < ? or (state = ? and session = ?))",
                seq, uid, state, state, session)) {
            return false;
        }
    }
    for (const int seq : mails) {
        store.write("update mail set state = ?, session = ? where seq = ?", state, session, seq);
    }
    return true;
}

// ---- claimed, while what they brought is not in the save yet ----

void Mails::expect(int uid, const std::vector<int>& mails, std::string_view wish) {
    // A mail has one claim per player, so a later wish replaces the earlier one together with its
    // mark.
    for (const int seq : mails) {
        store.write(R"(insert into claim values (?, ?, ?, ?) on conflict (uid, mail) do update set
                           wish = excluded.wish, mark = excluded.mark)",
                    uid, seq, wish, onceMark(wish));
    }
}

void Mails::expect(int uid, std::string_view item, std::string_view wish, std::int64_t now) {
    send(uid, tips::lostPresentLetter, item, now);
    const int seq = store.number("select max(seq) from mail where uid = ? and title = ?", uid,
                                 std::to_string(tips::lostPresentLetter));
    // As Deleted it is skipped by takeNew(). reopen() sets it to Unread, and then he sees it for
    // the first time.
    store.write("update mail set state = ? where seq = ?", Deleted, seq);
    expect(uid, {seq}, wish);
}

std::string Mails::arrived(int uid, int mark) {
    const std::string wish = store.text("select wish from claim where uid = ? and mark = ?", uid, mark);
    if (wish.empty()) return wish;
    // Before the claims go, since the subquery finds the mails through them. Other mails that were
    // claimed for this wish keep their row and state.
    store.write(
        "delete from mail where title = ? and state = ? and seq in (select mail from claim where uid = ? and "
        "mark = ?)",
        std::to_string(tips::lostPresentLetter), Deleted, uid, mark);
    store.write("delete from claim where uid = ? and mark = ?", uid, mark);
    return wish;
}

std::vector<std::string> Mails::reopen(int uid, std::int64_t now) {
    std::vector<std::string> wishes;
    {
        // A wish that took several mails has a claim for each; distinct returns it once.
        Store::Rows found = store.rows("select distinct wish from claim where uid = ?", uid);
        while (found.next()) wishes.emplace_back(found.toText(0));
    }
    if (wishes.empty()) return wishes;
    // Must precede the deletion of the claims it reads. `isTold` stays as it is, so a mail that
    // the game was already told of comes up again only after tellAgain().
    store.write(
        "update mail set state = ?, expiretime = ? where seq in (select mail from claim where uid = ?)",
        Unread, now + mailSeconds, uid);
    store.write("delete from claim where uid = ?", uid);
    return wishes;
}
