#include "server/world/Boards.h"

#include <fmt/format.h>

#include "game/configdb/ExcelDB.h"
#include "game/core/names/settings.h"

namespace {
constexpr int longestBoard = 100;
constexpr int hardest = 2;  // of the difficulties

std::string bySetting(int id) {
    return fmt::format("select uid, value as worth from saveSetting where id = {} and value > 0", id);
}

// The game knows the hardest stage that somebody has won by its setting.
std::string byHardestStage() {
    constexpr int bend = 334;  // from here on the settings lie elsewhere
    return fmt::format(
        R"(select uid, max(id) as worth from saveSetting where value > 0 and id % 3 = {}
           and (id between {} and {} or id between {} and {}) group by uid)",
        settings::stageState(1, hardest) % 3, settings::stageState(1, hardest),
        settings::stageState(bend - 1, hardest), settings::stageState(bend, hardest),
        settings::stageState(999, hardest));
}

std::string contents(std::string_view board) {
    if (board == "mainboard") return bySetting(settings::highestStageOrder);
    if (board == "mainchallengeboard") return byHardestStage();
    if (board == "towermodeboard") return bySetting(settings::towerModeStage);
    if (board == "likeboard") return "select uid, likes as worth from player where likes > 0";
    if (board == "pvpboard") return "select uid, -place as worth from arena";
    return bySetting(settings::fightPower);
}

std::string ranked(const std::string& contents) {
    return fmt::format(
        "select uid, worth from ({}) where uid not in (select uid from player where isBanned) "
        "order by worth desc, uid limit {}",
        contents, longestBoard);
}

std::string_view rewardOf(int board, int rank) {
    for (const RankTable& row : ExcelDB::Instance().RankTable()) {
        if (row.Type == board && row.Start <= rank && rank <= row.End) return row.Reward;
    }
    return "";
}
}  // namespace

Boards::Boards(Store& store, Players& players) : store(store), players(players) {
    store.run("create index if not exists settingsByWorth on saveSetting (id, value)");
}

Json Boards::rows(std::string_view board) { return rowsOf(store.rows(ranked(contents(board)))); }

Json Boards::statistic(int id) {
    return rowsOf(
        store.rows(ranked("select uid, total as worth from saveStat where id = ? and total > 0"), id));
}

Json Boards::rowsOf(Statement found) {
    Json board{Json::Items{}};
    for (int rank = 1; found.next(); ++rank) {
        const Json card = players.card(found.toInt(0));
        Json row;
        row.add(rank).add(std::max(found.toInt(1), 0)).add(found.toInt(0));
        board.add(row.add(card["HeadId"]).add(0).add(card["NickName"]));
    }
    return board;
}

std::string Boards::rewards(int uid) {
    std::string all;
    for (std::size_t board = 0; board < names.size(); ++board) {
        Statement found = store.rows(ranked(contents(names[board])));
        for (int rank = 1; found.next(); ++rank) {
            if (found.toInt(0) != uid) continue;
            const std::string_view reward = rewardOf(static_cast<int>(board) + 1, rank);
            if (!all.empty() && !reward.empty()) all += ',';
            all += reward;
        }
    }
    return all;
}
