/*
 * Ranks players on six boards and works out what their places are worth. update() copies changed
 * values from a player's save into the score table, and best() reads the first hundred of a board
 * from there, except for the arena, whose places come straight from its own table. rows() turns
 * such a result into JSON, while settle() freezes the places of all boards under a week's number.
 * rewards() reads only those frozen places, so later changes of score don't touch it.
 */
#include "server/world/Boards.h"

#include <fmt/format.h>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/arenaTables.h"
#include "game/core/names/settings/nights.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/shown.h"
#include "game/core/names/settings/stages.h"

namespace {
constexpr int longestBoard = 100;
constexpr int hardest = 2;  // of the difficulties
constexpr int lastStage = 999;

// These pieces of SQL name the player as ?1, so the statement they are put into must bind his uid
// first. A setting he doesn't have gives null.
std::string setting(int id) {
    return fmt::format("(select value from saveSetting where uid = ?1 and id = {})", id);
}

// The game knows the hardest stage that somebody has won by its setting.
std::string hardestStage() {
    // The remainder by 3 picks one difficulty within the two ranges of stages. It is taken from
    // stage 1 and used for both, so stageState must give the same remainder in each.
    return fmt::format(
        R"((select max(id) from saveSetting where uid = ?1 and value > 0 and id % 3 = {}
            and (id between {} and {} or id between {} and {})))",
        settings::stageState(1, hardest) % 3, settings::stageState(1, hardest),
        settings::stageState(settings::firstFarStage - 1, hardest),
        settings::stageState(settings::firstFarStage, hardest), settings::stageState(lastStage, hardest));
}

// What a player's score on each board is. The arena has places of its own.
std::string scores() {
    return fmt::format(
        R"(select 'mainboard' as board, {} as worth union all select 'mainchallengeboard', {}
           union all select 'towermodeboard', {} union all select 'powerboard', {}
           union all select 'likeboard', (select likes from player where uid = ?1))",
        setting(settings::highestStageOrder), hardestStage(), setting(settings::towerModeStage),
        setting(settings::fightPower));
}

// Arena places come out negative and all other values are above 0; rankOf() tells the two kinds
// apart by that sign. Equal scores are ordered by uid, so that their order stays the same from
// call to call.
Store::Rows best(Store& store, std::string_view board) {
    if (board == "pvpboard") {
        return store.rows(R"(select uid, -place from arena join player using (uid) where isBanned = 0
                             order by place limit ?)",
                          longestBoard);
    }
    return store.rows(
        R"(select uid, worth from score join player using (uid) where board = ? and worth > 0 and isBanned = 0
                         order by worth desc, uid limit ?)",
        board, longestBoard);
}

// In the arena a banned player leaves a gap; on all others the next one moves up.
int rankOf(const Store::Rows& found, int row) {
    // If place 3 of the arena is banned, the third row holds -4 and its rank is 4. On another
    // board the third row holds, say, 900 and its rank is 3.
    const int worth = found.toInt(1);
    return worth < 0 ? -worth : row;
}

// Boards count from 1, and both ends of a row's range belong to it. A rank outside all ranges
// earns an empty text.
std::string_view rewardOf(int board, int rank) {
    for (const RankTable& row : ExcelDB::Instance().RankTable()) {
        if (row.Type == board && row.Start <= rank && rank <= row.End) return row.Reward;
    }
    return "";
}
}  // namespace

Boards::Boards(Store& store, Players& players) : store(store), players(players) {
    store.run(R"(
        create table if not exists score (
            board text, uid integer, worth integer, primary key (board, uid)) without rowid;
        create index if not exists scoresByWorth on score (board, worth desc, uid);
        create table if not exists settled (  -- this week's places
            uid integer, board integer, place integer, week integer, primary key (uid, board)) without rowid;)");
}

void Boards::update(int uid) {
    // Null and a missing score both count as 0 here, so a player without a value gets no row, and
    // an unchanged score is not written again.
    static const std::string sql = fmt::format(
        R"(insert into score select board, ?1, worth from ({}) as latest where coalesce(worth, 0) !=
           coalesce((select worth from score where board = latest.board and uid = ?1), 0)
           on conflict (board, uid) do update set worth = excluded.worth)",
        scores());
    store.write(sql, uid);
}

Json Boards::rows(std::string_view board) { return rows(best(store, board)); }

Json Boards::amongFriends(int uid, int statistic) {
    return rows(
        store.rows(R"(select uid, total from saveStat where id = ?2 and total > 0 and (uid = ?1 or uid in (
                                  select other from friend where uid = ?1 and isAgreed = 1))
                              order by total desc, uid)",
                   uid, statistic));
}

Json Boards::rows(Store::Rows found) {
    Json rows{Json::Items{}};
    for (int i = 1; found.next(); ++i) {
        const Json card = players.card(found.toInt(0));
        Json row;
        // The value of an arena row is a negative place, which is shown as 0.
        row.add(rankOf(found, i)).add(std::max(found.toInt(1), 0)).add(found.toInt(0));
        rows.add(row.add(card["HeadId"]).add(0).add(card["NickName"]));
    }
    return rows;
}

void Boards::settle(std::int64_t week) {
    // All rows carry the same week, so one is enough to know whether it is done. While nobody is
    // ranked the table stays empty, and each call tries again.
    if (store.number("select week from settled limit 1") == week) return;
    store.run("delete from settled");
    for (std::size_t board = 0; board < names.size(); ++board) {
        Store::Rows found = best(store, names[board]);
        for (int i = 1; found.next(); ++i) {
            // The board's number is its index in names plus 1, as rewardOf() expects: "pvpboard"
            // at index 4 is stored as 5.
            store.write("insert into settled values (?, ?, ?, ?) on conflict do nothing", found.toInt(0),
                        static_cast<int>(board) + 1, rankOf(found, i), week);
        }
    }
}

// Nothing is deleted here, so a second call gives the same text; the caller has to remember who
// was paid.
std::string Boards::rewards(int uid) {
    std::string all;
    Store::Rows found = store.rows("select board, place from settled where uid = ? order by board", uid);
    while (found.next()) {
        const std::string_view reward = rewardOf(found.toInt(0), found.toInt(1));
        // A comma stands only between two rewards that aren't empty: "a", "" and "b" become "a,b".
        if (!all.empty() && !reward.empty()) all += ',';
        all += reward;
    }
    return all;
}
