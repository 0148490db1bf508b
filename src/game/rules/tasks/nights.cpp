/*
 * Answers which night shifts are won and which comes next, what a sweep of the won ones may bring
 * and what it costs, and carries it out. One setting holds the number of quiet nights, and another
 * counts the sweeps, on which the price depends. sweep() neither takes the price nor grants the
 * finds: it returns them as text.
 */
#include "game/rules/tasks/nights.h"

#include <algorithm>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/towerModeTables.h"
#include "game/core/names/settings/nights.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/tickets.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/countChoices.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/events/treasureKeys.h"

namespace {
template <class Call>
void forEachQuietNight(Call call) {
    for (int night = 1; night <= nights::quiet(); ++night) {
        if (const TMStageTable* const row = ExcelDB::Instance().TMStageTable(night)) call(*row);
    }
}
}  // namespace

int nights::quiet() { return SettingMng::Get(settings::towerModeStage); }

const TMStageTable* nights::next() { return ExcelDB::Instance().TMStageTable(quiet() + 1); }

bool nights::isOpen(const TMStageTable& night) {
    return SettingMng::Get(settings::highestStageOrder) >= night.MianLevelLock;
}

OrderedMap<int, float> nights::finds() {
    OrderedMap<int, float> all;
    forEachQuietNight([&](const TMStageTable& night) {
        // The second field can be a choice of counts, so its mean is taken, and the means of all
        // quiet nights are added up for each item.
        for (const rewards::Entry& entry : rewards::read(night.Reward2))
            if (entry.fields.size() == 2) all[entry.number(0)] += meanCount(entry.fields[1]);
    });
    // Merely naming the key enters it in the map, so it is listed among the finds without an
    // average.
    if (canFindTreasureKeys()) all[items::treasureKey];
    return all;
}

int nights::sweepPrice() {
    constexpr int firstNights = 6, least = 300, more = 250, eachNight = 10, eachTime = 50;
    const int nights = quiet();
    // With 3 quiet nights the first sweep is 300. With 10 nights after two sweeps it is 100 + 250,
    // and 2 * 50 on top: 450.
    return (nights < firstNights ? least : eachNight * nights + more) +
           eachTime * SettingMng::Get(settings::towerModeSweeps);
}

std::string nights::sweep(bool isDouble) {
    // This raises sweepPrice() by 50, so the price has to be asked before the sweep.
    SettingMng::Add(settings::towerModeSweeps, 1);
    OrderedMap<int, int> found;
    forEachQuietNight([&](const TMStageTable& night) {
        for (const auto& [item, count] : ItemMng::GetSureItem(night.Reward2))
            if (count > 0) found[item] += isDouble ? 2 * count : count;
    });
    // Keys are added after the doubling and are not doubled themselves.
    if (const int keys = findTreasureKeys(1, ItemMng::chance)) found[items::treasureKey] += keys;
    return rewards::text(found);
}
