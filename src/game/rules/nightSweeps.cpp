/*
 * Goes once more through the table rows of the nights won and gathers their rewards, as a list of
 * items in finds and as a sum in sweep. Taking diamonds and granting the text from sweep are left
 * to the caller. The price has to be read before sweep, which raises it by 50.
 */
#include "game/rules/nightSweeps.h"

#include <algorithm>

#include "game/configdb/ExcelDB.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/treasureKeys.h"

namespace {
template <class Call>
void forEachQuietNight(Call call) {
    for (int night = 1; night <= nightSweeps::quietNights(); ++night) {
        if (const TMStageTable* const row = ExcelDB::Instance().TMStageTable(night)) call(*row);
    }
}
}  // namespace

int nightSweeps::quietNights() { return SettingMng::Get(settings::towerModeStage); }

std::vector<int> nightSweeps::finds() {
    std::vector<int> all;
    const auto add = [&all](int item) {
        if (std::ranges::find(all, item) == all.end()) all.push_back(item);
    };
    forEachQuietNight([&](const TMStageTable& night) {
        for (const rewards::Entry& entry : rewards::read(night.Reward2)) add(entry.number(0));
    });
    if (canFindTreasureKeys()) add(items::treasureKey);
    return all;
}

int nightSweeps::price() {
    constexpr int firstNights = 6, least = 300, more = 250, eachNight = 10, eachTime = 50;
    const int nights = quietNights();
    // Up to five nights cost 300, six cost 310. Ten nights after two sweeps cost 10 * 10 + 250 + 2
    // * 50 = 450.
    return (nights < firstNights ? least : eachNight * nights + more) +
           eachTime * SettingMng::Get(settings::towerModeSweeps);
}

std::string nightSweeps::sweep(bool isDouble) {
    SettingMng::Add(settings::towerModeSweeps, 1);
    OrderedMap<int, int> found;
    forEachQuietNight([&](const TMStageTable& night) {
        for (const auto& [item, count] : ItemMng::GetSureItem(night.Reward2))
            if (count > 0) found[item] += isDouble ? 2 * count : count;
    });
    // Added after the doubling on purpose: findTreasureKeys has booked exactly this many against
    // its limit.
    if (const int keys = findTreasureKeys(1, ItemMng::chance)) found[items::treasureKey] += keys;
    return rewards::text(found);
}
