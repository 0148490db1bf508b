/*
 * Keeps the latest noteworthy finds and gives each player those he hasn't heard yet. tell() stores
 * a find only if the tables know the thing and a row of RewardTipsTable fits it. takeNew() reads
 * what lies behind the player's mark in heard, and skipOld() moves that mark to the end.
 */
#include "server/world/Gossip.h"

#include <fmt/format.h>

#include <algorithm>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/textTables.h"
#include "game/core/names/rewards.h"
#include "game/player/rewards.h"

namespace {
constexpr int mostAtOnce = 5;
constexpr int mostKept = 100;

// Each kind has a table of its own in which the id must exist; a kind without a case here is never
// news.
bool isThing(int kind, int id) {
    ExcelDB& tables = ExcelDB::Instance();
    switch (kind) {
        case rewards::Equip:
            return tables.EquipTable(id);
        case rewards::Artifact:
            return tables.ArtifactTable(id);
        case rewards::Gem:
            return tables.GemBaseAttrTable(id);
        case rewards::Pet:
            return tables.PetTable(id);
        default:
            return false;
    }
}

bool isNews(const Gossip::Find& find) {
    ExcelDB& tables = ExcelDB::Instance();
    const int best = static_cast<int>(tables.EquipQualityTable().size());
    // A gem's quality counts one higher: with MinQuality 5 a gem of quality 4 fits, but equipment
    // of quality 4 doesn't.
    const auto fits = [&find](const RewardTipsTable& row) {
        return row.Src == find.source && row.Type == find.kind &&
               row.MinQuality <= find.quality + (find.kind == rewards::Gem);
    };
    const auto& rows = tables.RewardTipsTable();
    return find.quality <= best && isThing(find.kind, find.thing) &&
           std::any_of(rows.begin(), rows.end(), fits);
}
}  // namespace

Gossip::Gossip(Store& store) : store(store) {
    // With autoincrement no seq is given twice, so the marks in heard stay right after old lines
    // are dropped.
    store.run(R"(
        create table if not exists gossip (seq integer primary key autoincrement, uid integer, content text);
        create table if not exists heard (uid integer primary key, seq integer);)");
}

bool Gossip::tell(int uid, const Find& find, std::string_view name) {
    if (!isNews(find)) return false;
    // Source 2, kind 3, thing 1001, quality 5 and the name Ann give "2#3#1001|5#Ann".
    store.write("insert into gossip (uid, content) values (?, ?)", uid,
                fmt::format("{}#{}#{}|{}#{}", find.source, find.kind, find.thing, find.quality, name));
    store.keepLatest("gossip", mostKept);
    return true;
}

Json Gossip::takeNew(int uid) {
    Json tips{Json::Items{}};
    // The inner query picks the latest 5 by others, the outer one puts them back in the order in
    // which they were told. Of 8 new ones he gets the last 5.
    Store::Rows found = store.rows(R"(select uid, content from (
            select seq, uid, content from gossip where uid != ?1
                and seq > (select coalesce(max(seq), 0) from heard where uid = ?1)
            order by seq desc limit ?2) as latest
        order by seq)",
                                   uid, mostAtOnce);
    while (found.next()) tips.add(Json().set("uid", found.toInt(0)).set("content", found.toText(1)));
    // The mark passes everything, also what the limit left out, so the 3 older ones never come
    // later.
    if (!tips.items().empty()) skipOld(uid);
    return tips;
}

void Gossip::skipOld(int uid) {
    store.write(R"(insert into heard select ?, coalesce(max(seq), 0) from gossip
                   on conflict (uid) do update set seq = excluded.seq)",
                uid);
}
