#include "server/world/Mails.h"

#include "server/world/calendar.h"

namespace {
constexpr std::int64_t mailSeconds = 30 * daySeconds;
}

Mails::Mails(Store& store) : store(store) {
    store.run(R"(
        create table if not exists mail (
            seq integer primary key autoincrement, uid integer not null, title text, content text, item text,
            state integer not null default 0,
            session integer not null default 0,  -- in which it got there
            isTold integer not null default 0,
            createtime integer, expiretime integer);
        create index if not exists mailsOf on mail (uid, isTold);)");
}

void Mails::send(int uid, int letter, std::string_view item, std::int64_t now) {
    store.write(
        "insert into mail (uid, title, content, item, createtime, expiretime) values (?, ?, ?, ?, ?, ?)", uid,
        std::to_string(letter), std::to_string(letter + 1), item, now, now + mailSeconds);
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
    }
    if (!mails.items().empty()) store.write("update mail set isTold = 1 where uid = ? and isTold = 0", uid);
    return mails;
}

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
