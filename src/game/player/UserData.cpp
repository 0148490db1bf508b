/*
 * Turns a player's save from Json into typed tables and keeps it by user id. SaveUserData drops
 * what was known of that user, fills the tables through TransferData and only then removes
 * impossible levels and misplaced pieces, since those checks look things up in the filled tables.
 * SaveOwnData copies the running save instead. GetUserData and UserDataValid go by cacheTime to
 * tell whether a save is there and whether it is still fresh.
 */
#include "game/player/UserData.h"

#include <algorithm>
#include <cstdint>
#include <limits>
#include <set>
#include <type_traits>
#include <utility>

#include "engine/base/Log.h"
#include "game/configdb/dragonTables.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/names/settings/gear.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/towers.h"
#include "game/player/TimeMng.h"
#include "game/player/storedTimes.h"

namespace {
// False for what is no number or too large for one.
bool readNumber(const Json& from, int& to) {
    // The fallback lies outside the range of int, so the one test below catches both what is no
    // number and what is too large.
    const std::int64_t number = from.toLong(std::numeric_limits<std::int64_t>::min());
    if (!std::in_range<int>(number)) return false;
    to = static_cast<int>(number);
    return true;
}

// Reads one list of a save. An entry holds the numbers of a row in the order of its columns, but for one that
// nobody needs; the only texts have a list of their own. `isSound` has the last word.
template <class Row, class IsSound>
void addRows(SaveTable<Row>& table, const Json& save, std::string_view list, IsSound isSound,
             std::size_t unread = std::string_view::npos) {
    int left = 0;
    std::size_t place = 0;
    for (const Json& entry : save[list].items()) {
        Row row;
        std::size_t number = 0;
        bool isWhole = true;
        row.visitColumns([&](const char*, auto& column) {
            // Only number columns use up a place in the entry. A text comes from artiSubs, at the
            // index of the entry itself, so the numbers after it don't shift.
            if constexpr (std::is_same_v<decltype(column), int&>) {
                // Steps over the place that no column takes: with `unread` at 1 the columns read
                // places 0, 2, 3 and so on.
                if (number == unread) ++number;
                // The reading stands left of the &&, so `number` moves on even after an earlier
                // column has failed.
                isWhole = readNumber(entry[number++], column) && isWhole;
            } else {
                column = save["artiSubs"][place].toText();
            }
        });
        // In this order isSound sees only rows that were read completely, and the table only gets
        // sound ones.
        if (!isWhole || !isSound(row) || !table.Insert(row)) ++left;
        // Entries that were left out count too, or the texts of all later ones would go to the
        // wrong rows.
        ++place;
    }
    if (left == 0) return;
    Log::error("save: " + std::to_string(left) + " rows of " + std::string(list) + " make no sense");
}

// Levels that the tables don't have would make somebody invincible, or nobody at all.
void leaveOutImpossibleLevels(PlayerSave& save) {
    ExcelDB& db = ExcelDB::Instance();
    const auto limit = [&save](int setting, int most) {
        const SaveSettingTable* const row = save.saveSettingTable.find(setting);
        if (!row || (row->Value >= 0 && row->Value <= most)) return;
        Log::error("save: level " + std::to_string(row->Value) + " in setting " + std::to_string(setting));
        // Without its row the setting reads as 0, so the level starts from there.
        save.saveSettingTable.Delete(setting);
    };
    // Taking the number of rows as the highest level needs a table with one row for each level
    // from 1 on.
    limit(settings::dragonLevel, static_cast<int>(db.DragonUpgradeTable().size()));
    for (const DragonSkillInfoTable& skill : db.DragonSkillInfoTable()) {
        // Counts up to the first gap: with rows for levels 1, 2 and 4 the highest is 2.
        int most = 0;
        while (db.DragonSkillTable(skill.Id, most + 1)) ++most;
        limit(skill.LevelSet, most);
    }
    for (const TowerInfoTable& tower : db.TowerInfoTable())
        limit(settings::towerLevel(tower.Id), tower.MaxLevel);
    for (const TowerTechTable& tech : db.TowerTechTable()) {
        int most = 0;
        while (db.TowerTechUpgradeTable(tech.Id, most + 1)) ++most;
        limit(settings::techLevel(tech.Id), most);
    }
    int highest = 0;
    for (const EquipQualityTable& quality : db.EquipQualityTable())
        highest = std::max(highest, quality.MaxLevel);
    for (int slot = 1; slot <= 6; ++slot) limit(settings::equipSlotLevel(slot), highest);
}

// Each slot holds a piece of its own kind, and no gem's effect twice.
void leaveOutMisplaced(PlayerSave& save) {
    constexpr int slots = 6, sockets = 5;
    for (int slot = 1; slot <= slots; ++slot) {
        // Needs no test for null because TransferData has given each of the six slots a row.
        SaveRole1Table& worn = *save.saveRole1Table.find(slot);
        const SaveEquipTable* const piece = save.saveEquipTable.find(worn.Value);
        // The table surely has the piece, since TransferData admits only those whose EquipId it
        // finds there.
        if (piece && ExcelDB::Instance().EquipTable(piece->EquipId)->Type != slot) worn.Value = 0;
        // Begun anew for each slot: two slots may share an effect, two sockets of one slot may
        // not.
        std::set<int> effects;
        for (int socket = 1; socket <= sockets; ++socket) {
            // Socket 3 of slot 2 has id 23. Unlike the slots, sockets may lack a row.
            SaveRole1Table* const set = save.saveRole1Table.find(slot * 10 + socket);
            const SaveGemTable* const gem = set ? save.saveGemTable.find(set->Value) : nullptr;
            // The first gem with an effect stays and later ones are taken out. A gem of another
            // slot is caught before its effect is noted, so it doesn't displace a fitting one.
            if (gem && (gem->Part != slot || !effects.insert(gem->Entry).second)) set->Value = 0;
        }
    }
}

// "101|2|3.5,104|1|12"
bool isSubEntry(std::string_view text) {
    return text.find_first_not_of("0123456789.,|-+E") == std::string_view::npos;
}
}  // namespace

void UserData::TransferData(const Json& from, PlayerSave& to) {
    ExcelDB& db = ExcelDB::Instance();
    const auto isSlot = [](const auto& row) { return row.Value >= 0; };
    addRows(to.saveItemTable, from, "item", [](const SaveItemTable& item) { return item.Count >= 0; });
    addRows(to.saveRole1Table, from, "role", isSlot);
    // A slot that the save lacks, or whose row was refused, becomes an empty one.
    for (int slot = 1; slot <= 6; ++slot) {
        if (!to.saveRole1Table.contains(slot)) to.saveRole1Table.Insert({slot, 0});
    }
    addRows(to.saveSettingTable, from, "set", [](const SaveSettingTable&) { return true; });
    addRows(to.saveStatTable, from, "stat", [](const SaveStatTable& stat) {
        return std::min({stat.Day, stat.Week, stat.Month, stat.Total}) >= 0;
    });
    addRows(to.saveEquipTable, from, "equip", [&db](const SaveEquipTable& equip) {
        return db.EquipTable(equip.EquipId) && db.EquipQualityTable(equip.Quality);
    });
    addRows(to.saveArtiTable, from, "arti", [&db](const SaveArtiTable& artifact) {
        return db.ArtifactTable(artifact.ArtiId) && isSubEntry(artifact.SubEntry);
    });
    addRows(to.save2TowerArtiTable, from, "artiTower", isSlot, 1);
    addRows(to.saveGemTable, from, "gem",
            [&db](const SaveGemTable& gem) { return db.GemTable(gem.Entry) != nullptr; });
}

namespace {
UserDataStruct& beginAnew(int uid, std::string nickName) {
    // This ends all parts of that user, also those of other types, so nothing worked out from the
    // older save survives. Pointers that GetUserData gave out for him are invalid from here on.
    Player::forget(uid);
    UserDataStruct& user = Player::part<UserDataStruct>(uid);
    user.cacheTime = TimeMng::Now();
    user.nickName = std::move(nickName);
    return user;
}
}  // namespace

void UserData::SaveUserData(int uid, std::string nickName, const Json& save) {
    UserDataStruct& user = beginAnew(uid, std::move(nickName));
    TransferData(save, user);
    leaveOutImpossibleLevels(user);
    leaveOutMisplaced(user);
}

void UserData::SaveOwnData(int uid, std::string nickName) {
    // Held as a PlayerSave, so that the assignment replaces the tables but not the time and name
    // just set.
    PlayerSave& copy = beginAnew(uid, std::move(nickName));
    copy = ExcelDB::ownSave();
}

const UserDataStruct* UserData::GetUserData(int uid) {
    const UserDataStruct& user = Player::part<UserDataStruct>(uid);
    // Asking for an unknown id creates an empty entry, so its existence proves nothing; a time
    // below 0 marks one without a save.
    return user.cacheTime < 0 ? nullptr : &user;
}

bool UserData::UserDataValid(int uid) {
    const UserDataStruct* const user = GetUserData(uid);
    return user && !storedTimes::isOver(user->cacheTime + CacheTime, CacheTime);
}
