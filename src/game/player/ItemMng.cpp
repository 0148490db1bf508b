/*
 * Keeps the counts in the save's item table and spreads the news of a change. AddItem writes the
 * row, lets settle do what belongs to that item (statistics, levels, points), then has
 * TriggerItemChange fire the events and ask for an upload, and at last logs the change. SetItem
 * replaces the count and goes straight to TriggerItemChange.
 */
#include "game/player/ItemMng.h"

#include <algorithm>
#include <random>

#include "engine/base/Log.h"
#include "engine/base/numbers.h"
#include "engine/object/Component.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/Config.h"
#include "game/core/SoundManager.h"
#include "game/core/names/events/items.h"
#include "game/core/names/items.h"
#include "game/core/names/materials.h"
#include "game/core/names/points.h"
#include "game/core/names/rewards.h"
#include "game/core/names/settings/clock.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/stats.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/TimeMng.h"
#include "game/player/UserData.h"
#include "game/player/rewards.h"

Random ItemMng::chance{std::random_device()()};

namespace {
// A missing row is made with 0, so callers can write through the reference. Insert can answer
// null, hence AddItem tests the id with isId first.
SaveItemTable& rowOf(int id) {
    SaveTable<SaveItemTable>& table = ExcelDB::Instance().SaveItemTable();
    SaveItemTable* const row = table.find(id);
    return row ? *row : *table.Insert({id, 0});
}

void record(int gained, int spent, int count) {
    if (count >= 0) {
        StatMng::Record(gained, count);
    } else {
        // Negated as a double, because the smallest int has no positive twin.
        StatMng::Record(spent, cutToZero(-static_cast<double>(count)));
    }
}

// Experience turns into levels as long as it lasts and there are any.
void raiseLevel() {
    ExcelDB& db = ExcelDB::Instance();
    SaveItemTable& experience = rowOf(items::experience);
    const int before = SettingMng::Get(settings::playerLevel);
    int level = before;
    // With 250 experience at level 3, and levels 4 and 5 costing 100 and 120, the player ends at
    // level 5 with 30 left, if level 6 costs more.
    for (const MallExpTable* next = db.MallExpTable(level + 1); next && experience.Count >= next->Exp;
         next = db.MallExpTable(level + 1)) {
        experience.Count -= next->Exp;
        ++level;
    }
    if (level == before) return;
    SettingMng::Set(settings::playerLevel, level);
    fire(events::levelRose);
    Config::hasCheckPop = false;
    // The row holds only what is left over, so the prices of the levels reached are added back.
    int total = experience.Count;
    for (const MallExpTable& row : db.MallExpTable()) {
        if (row.Id >= 1 && row.Id <= level) total += row.Exp;
    }
    ItemMng::levelReached(level, total);
}

// What else happens when the count of an item has changed.
void settle(int id, int count) {
    switch (id) {
        case items::diamonds:
            return record(stats::diamondsGained, stats::diamondsSpent, count);
        case items::gold:
            record(stats::goldGained, stats::goldSpent, count);
            return fire(events::goldChanged);
        case items::stamina:
            if (count < 0) StatMng::Record(stats::staminaSpent, cutToZero(-static_cast<double>(count)));
            return fire(events::staminaChanged);
        case items::experience:
            if (count > 0) raiseLevel();
            return;
        case items::dailyPoints:
            return ItemMng::artifactPointsGained(1, count);
        case items::weeklyPoints:
            return ItemMng::artifactPointsGained(2, count);
        default:
            return;
    }
}
}  // namespace

int ItemMng::ItemCount(int id, int uid) {
    const SaveItemTable* const row = UserData::saveOf(uid).saveItemTable.find(id);
    return row ? row->Count : 0;
}

int ItemMng::AddItem(int id, int count, int src, bool showEffect) {
    if (!SaveTable<SaveItemTable>::isId(id)) {
        Log::errorOnce("There is no item " + std::to_string(id));
        return 0;
    }
    SaveItemTable& row = rowOf(id);
    const int before = row.Count;
    // Added as doubles, so the sum can't overflow an int; taking 10 from 4 leaves 0.
    row.Count = std::max(cutToZero(static_cast<double>(before) + count), 0);
    // Stamina begins to grow again from this moment.
    if (id == items::stamina && before >= GetTotalPowerLimit() && row.Count < GetTotalPowerLimit()) {
        // Only the step from full to not full starts the clock: with a limit of 30, going from 32
        // to 27 does, while from 27 to 22 it runs on.
        SettingMng::Set(settings::staminaSince, TimeMng::Now());
    }
    settle(id, count);
    TriggerItemChange(id, count, showEffect, true);
    logChange(src, rewards::Item, std::to_string(id), count);
    // settle may have spent experience on levels, so this can be less than the sum above.
    return row.Count;
}

int ItemMng::AddDiamond(int count, int src, bool showEffect) {
    return AddItem(items::diamonds, count, src, showEffect);
}

void ItemMng::SetItem(int id, int count, bool playSound) {
    // Read before Insert replaces the row, since the notice carries the difference: 5 set to 8 is
    // told as 3.
    const int before = ItemCount(id);
    if (!ExcelDB::Instance().SaveItemTable().Insert({id, count})) return;
    TriggerItemChange(id, cutToZero(static_cast<double>(count) - before), true, playSound);
}

void ItemMng::TriggerItemChange(int id, int count, bool showEffect, bool playSound) {
    // Losses, hidden gains and ids above stamina are announced at once.
    if (count > 0 && showEffect && id <= items::stamina) {
        // Whoever lets it fly fires itemChanged when it lands.
        fire(events::itemFlies, std::to_string(id) + "|" + std::to_string(count));
        const ItemTable* const item = ExcelDB::Instance().ItemTable(id);
        if (playSound && item && !item->OwnSound.empty()) SoundManager::Instance().PlaySound(item->OwnSound);
    } else {
        fire(events::itemChanged, id);
    }
    uploadSoon();
}

int ItemMng::GetTotalPowerLimit() {
    // Cut before multiplying, so that a huge count can't overflow. With MaxPower 30 and
    // MaxPowerLimit 50, 3 boosters give 45 and 10 give 50.
    const int boosters = std::min(ItemCount(items::staminaBooster), Config::MaxPowerLimit);
    return std::min(Config::MaxPower + 5 * boosters, Config::MaxPowerLimit);
}

OrderedMap<int, int> ItemMng::GetSureItem(std::string_view rewardStr) {
    return rewards::items(rewardStr, chance);
}
