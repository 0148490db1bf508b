/*
 * Ties each leaderboard to its request, texts and icon, and turns the raw numbers of its lines
 * into what players read. A line from the server goes through valueOf; a player without a rank
 * gets a number from ownValue, which valueOf reads by another rule for worse days. Rewards are
 * looked up by board and rank. Apart from addStandIns, which fills the gaps in the list it is
 * given, the functions change nothing.
 */
#include "game/ui/people/rankings.h"

#include <algorithm>
#include <array>
#include <set>

#include "engine/base/numbers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/arenaTables.h"
#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/features/battles.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/settings/nights.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/stages.h"
#include "game/core/names/tips/people.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/stages.h"

namespace {
constexpr int firstWorseDay = 5;  // the stage that has it
constexpr int hardest = 2;        // of the difficulties
constexpr int mostPlaces = 10'000;

// The server tells the setting of the last worse day that somebody has survived.
int worseDayOf(int setting) {
    // The far stages have settings in a range of their own, so the count starts at that range's
    // first stage. Three settings belong to a stage: one that lies 18 above the hardest of stage 0
    // means stage 6, which is worse day 2.
    const bool isFar = setting >= settings::stageState(settings::firstFarStage, 0);
    const int first = isFar ? settings::firstFarStage : 0;
    const int stage = first + (setting - settings::stageState(first, hardest)) / 3;
    return stage - firstWorseDay + 1;
}

int ownWorseDay() {
    const int last =
        std::min(std::max(SettingMng::Get(settings::highestStage), firstWorseDay), Config::StageCount);
    // Counts without gaps: with stages 5 and 6 survived and 7 not, it stops at 7 and returns 2,
    // whatever comes later.
    int stage = firstWorseDay;
    while (stage <= last && SettingMng::GetStageState(stage, hardest) != 0) ++stage;
    return stage - firstWorseDay;
}
}  // namespace

const rankings::Facts& rankings::of(boards::Board board) {
    // The board is the index, so the rows must keep the order of boards::Board. at() throws for a
    // board beyond the last row.
    static constexpr std::array<Facts, 6> all{{
        {"mainboard", tips::stageRanking, tips::stageValue, 0, "icons/map"},
        {"mainchallengeboard", tips::difficultyRanking, tips::worseDayValue, UnlockFuncIdx::Challenge,
         "icons/skull"},
        {"towermodeboard", tips::towerModeRanking, tips::nightValue, UnlockFuncIdx::TowerDefense,
         "icons/moon"},
        {"likeboard", tips::likeRanking, tips::likeValue, 0, "icons/heart"},
        {"pvpboard", tips::arenaRanking, 0, 0, "icons/chat"},
        {"powerboard", tips::powerRanking, tips::powerRanking, 0, "icons/swords"},
    }};
    return all.at(board);
}

std::string rankings::valueOf(boards::Board board, const LeaderBoardData& line) {
    switch (board) {
        case boards::Stages: {
            const std::string name = stages::GetStageNameFromOrder(line.RankValue);
            // A name without a dash stays whole, since find then gives npos.
            return name.substr(0, name.find('-'));  // "12-1" stands beside the road
        }
        case boards::WorseDays:
            // Without a rank the value is already a number of days, as ownValue counts it; with
            // one it is a setting that must be converted.
            return std::to_string(line.Rank == unlisted ? line.RankValue : worseDayOf(line.RankValue));
        case boards::Arena:
            return "";
        default:
            return Util::FormatPower(line.RankValue);
    }
}

int rankings::ownValue(boards::Board board) {
    switch (board) {
        case boards::Stages:
            return SettingMng::Get(settings::highestStageOrder);
        case boards::WorseDays:
            return ownWorseDay();
        case boards::NightShift:
            return SettingMng::Get(settings::towerModeStage);
        case boards::Power:
            return cutToZero(static_cast<double>(GameMng::GetTotalPower()));
        default:
            return 0;
    }
}

std::string_view rankings::rewardOf(boards::Board board, int rank) {
    for (const RankTable& row : ExcelDB::Instance().RankTable()) {
        // The table counts its types from 1, the boards count from 0. Both ends of a range belong
        // to it, and the first row that fits wins.
        if (row.Type == board + 1 && row.Start <= rank && rank <= row.End) return row.Reward;
    }
    return "";
}

void rankings::addStandIns(std::vector<LeaderBoardData>& lines) {
    if (lines.empty()) return;
    std::set<int> held;
    for (const LeaderBoardData& line : lines) held.insert(line.Rank);
    // The lines must come sorted by rank, for the last is taken as the highest. Ranks 1 and 4 get
    // 2 and 3 added between them.
    const int last = std::min(lines.back().Rank, mostPlaces);
    for (int rank = 1; rank <= last; ++rank) {
        if (held.contains(rank)) continue;
        LeaderBoardData& line = lines.emplace_back();
        line.Rank = rank;
        line.RankValue = standIn;
        line.Nickname.take(LocalLanguage::GetTips(tips::computerPlayer));
    }
    std::ranges::sort(lines, {}, &LeaderBoardData::Rank);
}
