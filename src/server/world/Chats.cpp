/*
 * Stores the lines that friends write to each other and lists a player's latest ones, whether he
 * sent or received them.
 */
#include "server/world/Chats.h"

#include "server/world/calendar.h"

namespace {
constexpr std::size_t longestLine = 300;
constexpr int longestList = 50;
}  // namespace

Chats::Chats(Store& store, Players& players) : store(store), players(players) {
    store.run(R"(
        create table if not exists chat (
            seq integer primary key autoincrement, uid integer, other integer, line text, time integer);
        create index if not exists chatsFrom on chat (uid, seq);
        create index if not exists chatsTo on chat (other, seq);
        create index if not exists chatsByTime on chat (time);)");
}

bool Chats::say(int uid, int other, std::string_view line, std::int64_t now) {
    // The length is counted in bytes, so in UTF-8 a line with accented letters reaches 300 sooner.
    if (line.empty() || line.size() > longestLine) return false;
    // The sender's own row is enough, because Friends writes an agreed friendship for both sides.
    // A mere request has isAgreed 0 and fails here too.
    if (!store.number("select isAgreed from friend where uid = ? and other = ?", uid, other)) return false;
    store.write("insert into chat (uid, other, line, time) values (?, ?, ?, ?)", uid, other, line, now);
    store.forgetOldest("chat", now - weekSeconds);
    return true;
}

Json Chats::list(int uid) {
    Json lines{Json::Items{}};
    // The limit of 50 covers both directions together, not each conversation.
    Store::Rows found = store.rows(
        "select seq, uid, other, line, time from chat where uid = ?1 or other = ?1 order by seq desc limit "
        "?2",
        uid, longestList);
    while (found.next()) {
        Json line;
        line.set("seq", found.toInt(0))
            .set("channel", 0)
            .set("uid", found.toInt(1))
            .set("toUid", found.toInt(2));
        // This is the receiver's name, even when he is the one who reads the list.
        line.set("toName", players.nickName(found.toInt(2))).set("content", found.toText(3));
        lines.add(line.set("time", found.toLong(4)));
    }
    return lines;
}
