/*
 * Draws a slice of a weighted wheel, grants its reward and counts the turn. Slices and chests come
 * from one table, told apart by Type and numbered by their order in it. The state is two counters,
 * one of the week and one of the day, and a flag for each opened chest. A chest is ready once the
 * week's counter has reached its threshold and its flag is not set.
 */
#include "game/rules/offers/advertWheel.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/RedDot.h"
#include "game/core/names/redDots/shop.h"
#include "game/core/names/settings/adverts.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/sources/draws.h"
#include "game/player/SettingMng.h"
#include "game/rules/events/keptRewards.h"
#include "game/rules/grantRewards.h"

namespace {
constexpr int sliceRows = 1;  // GuanyingWeightTable::Type; the others are chests

std::vector<const GuanyingWeightTable*> rowsOf(bool areSlices) {
    std::vector<const GuanyingWeightTable*> rows;
    for (const GuanyingWeightTable& row : ExcelDB::Instance().GuanyingWeightTable()) {
        if ((row.Type == sliceRows) == areSlices) rows.push_back(&row);
    }
    return rows;
}

std::string rewardOf(bool isSlice, int number) {
    const std::vector<const GuanyingWeightTable*> rows = rowsOf(isSlice);
    return number >= 0 && number < static_cast<int>(rows.size()) ? std::string(rows[number]->Item) : "";
}

int sumOf(const std::vector<const GuanyingWeightTable*>& rows) {
    int sum = 0;
    for (const GuanyingWeightTable* row : rows) sum += row->Weight;
    return sum;
}

int drawSlice(Random& chance) {
    const std::vector<const GuanyingWeightTable*> rows = rowsOf(true);
    // With weights 5, 3 and 2, a draw of 6 falls to 1 at the first row and to -2 at the second, so
    // slice 1 comes out. The bigger a weight, the more draws end at its row.
    int drawn = chance.below(sumOf(rows)), number = 0;
    for (const GuanyingWeightTable* row : rows) {
        drawn -= row->Weight;
        if (drawn < 0) break;
        ++number;
    }
    return number;
}
}  // namespace

std::string advertWheel::slice(int number) { return rewardOf(true, number); }
std::string advertWheel::chest(int number) { return rewardOf(false, number); }

float advertWheel::chanceOf(int slice) {
    const std::vector<const GuanyingWeightTable*> rows = rowsOf(true);
    return static_cast<float>(rows.at(slice)->Weight) / static_cast<float>(sumOf(rows));
}

int advertWheel::turns() { return SettingMng::Get(settings::wheelDraws); }

int advertWheel::turnsLeft() {
    // Both limits hold: after 33 turns this week and none today, 35 - 33 leaves 2 turns, not 5.
    const int today = turnsOfDay - SettingMng::Get(settings::wheelDrawsToday);
    return std::max(std::min(today, chests.back() - turns()), 0);
}

void advertWheel::beginWeek() {
    for (int number = 0; number < static_cast<int>(chests.size()); ++number) {
        // isReady reads the flag and the week's counter, so the reward is kept before the flag is
        // cleared, and the counter goes to 0 only after the last chest.
        if (isReady(number)) keptRewards::keep(chest(number));
        SettingMng::SetFlag(settings::lastingFlags, settings::lastingFlag::wheelChest(number), false);
    }
    SettingMng::Set(settings::wheelDraws, 0);
}

bool advertWheel::isReady(int chest) { return !isOpened(chest) && turns() >= chests[chest]; }

bool advertWheel::isOpened(int chest) {
    return SettingMng::GetFlag(settings::lastingFlags, settings::lastingFlag::wheelChest(chest));
}

void advertWheel::mark(int chest) {
    SettingMng::SetFlag(settings::lastingFlags, settings::lastingFlag::wheelChest(chest), true);
}

std::optional<advertWheel::Turn> advertWheel::turn(Random& chance) {
    const int drawn = drawSlice(chance);
    const std::string reward = slice(drawn);
    // Nothing is counted before this check, so a refused turn costs the player none. The draw from
    // chance has been made all the same.
    if (turnsLeft() == 0 || reward.empty()) return std::nullopt;
    SettingMng::Add(settings::wheelDraws, 1);
    SettingMng::Add(settings::wheelDrawsToday, 1);
    return Turn{drawn, grantRewards(reward, sources::advertWheel)};
}

RED_DOT(redDots::advertWheel) {
    if (advertWheel::turnsLeft() > 0) return true;
    for (int chest = 0; chest < static_cast<int>(advertWheel::chests.size()); ++chest) {
        if (advertWheel::isReady(chest)) return true;
    }
    return false;
}
