#include "server/world/Gossip.h"

#include <algorithm>
#include <string>

namespace {
constexpr int mostAtOnce = 5;
constexpr int mostKept = 100;
constexpr std::size_t longestNews = 100;

bool isNews(std::string_view text) {
    return text.size() <= longestNews && std::count(text.begin(), text.end(), '#') == 2 &&
           text.find_first_not_of("0123456789#|.,") == text.npos;
}
}  // namespace

Gossip::Gossip(Store& store) : store(store) {
    store.run(R"(
        create table if not exists gossip (seq integer primary key autoincrement, uid integer, content text);
        create table if not exists heard (uid integer primary key, seq integer);)");
}

bool Gossip::tell(int uid, std::string_view news, std::string_view name) {
    if (!isNews(news)) return false;
    store.write("insert into gossip (uid, content) values (?, ?)", uid,
                std::string(news) + "#" + std::string(name));
    store.write("delete from gossip where seq <= (select max(seq) from gossip) - ?", mostKept);
    return true;
}

Json Gossip::takeNew(int uid) {
    Json tips{Json::Items{}};
    Statement found = store.rows(R"(select uid, content from (
            select seq, uid, content from gossip where uid != ?1
                and seq > (select ifnull(max(seq), 0) from heard where uid = ?1)
            order by seq desc limit ?2)
        order by seq)",
                                 uid, mostAtOnce);
    while (found.next()) tips.add(Json().set("uid", found.toInt(0)).set("content", found.toText(1)));
    if (!tips.items().empty()) skipOld(uid);
    return tips;
}

void Gossip::skipOld(int uid) {
    store.write("insert or replace into heard select ?, ifnull(max(seq), 0) from gossip", uid);
}
