#include "game/player/UserData.h"

#include <algorithm>
#include <array>
#include <limits>
#include <optional>
#include <utility>

#include "engine/base/Log.h"
#include "game/configdb/ExcelDB.h"

namespace {
constexpr std::size_t mostColumns = 8;
using Columns = std::array<int, mostColumns>;

// None when there are too few numbers, or what is no number or too large for one.
std::optional<Columns> columnsOf(const Json& entry, std::size_t count) {
    if (entry.items().size() < count) return {};
    Columns columns{};
    for (std::size_t place = 0; place < count; ++place) {
        const std::int64_t number = entry[place].toLong(std::numeric_limits<std::int64_t>::min());
        if (!std::in_range<int>(number)) return {};
        columns[place] = static_cast<int>(number);
    }
    return columns;
}

// Reads one list of a save: `make` turns the numbers of an entry into a row, or refuses them.
template <class Row, class Make>
void addRows(SaveTable<Row>& table, const Json& save, std::string_view list, std::size_t columnCount,
             Make make) {
    int left = 0;
    for (std::size_t place = 0; place < save[list].items().size(); ++place) {
        const std::optional<Columns> columns = columnsOf(save[list][place], columnCount);
        const std::optional<Row> row = columns ? make(*columns, place) : std::nullopt;
        if (!row || !table.Insert(*row)) ++left;
    }
    if (left > 0)
        Log::error("save: " + std::to_string(left) + " rows of " + std::string(list) + " make no sense");
}

template <class Row>
std::optional<Row> rowIf(bool isSound, Row row) {
    return isSound ? std::optional(std::move(row)) : std::nullopt;
}

// "101|2|3.5,104|1|12"
bool isSubEntry(std::string_view text) {
    return text.find_first_not_of("0123456789.,|-+E") == std::string_view::npos;
}
}  // namespace

void UserData::TransferData(const Json& from, PlayerSave& to) {
    ExcelDB& db = ExcelDB::Instance();
    addRows(to.saveItemTable, from, "item", 2, [](const Columns& c, std::size_t) {
        return rowIf(c[1] >= 0, SaveItemTable{c[0], c[1]});
    });
    addRows(to.saveRole1Table, from, "role", 2, [](const Columns& c, std::size_t) {
        return rowIf(c[1] >= 0, SaveRole1Table{c[0], c[1]});
    });
    for (int slot = 1; slot <= 6; ++slot) {
        if (!to.saveRole1Table.contains(slot)) to.saveRole1Table.Insert({slot, 0});
    }
    addRows(to.saveSettingTable, from, "set", 2, [](const Columns& c, std::size_t) {
        return std::optional(SaveSettingTable{c[0], c[1]});
    });
    addRows(to.saveStatTable, from, "stat", 5, [](const Columns& c, std::size_t) {
        return rowIf(std::min({c[1], c[2], c[3], c[4]}) >= 0, SaveStatTable{c[0], c[1], c[2], c[3], c[4]});
    });
    addRows(to.saveEquipTable, from, "equip", 4, [&db](const Columns& c, std::size_t) {
        return rowIf(db.EquipTable(c[1]) && db.EquipQualityTable(c[2]),
                     SaveEquipTable{c[0], c[1], c[2], c[3]});
    });
    addRows(to.saveArtiTable, from, "arti", 8, [&](const Columns& c, std::size_t place) {
        const std::string subEntry = from["artiSubs"][place].toText();
        return rowIf(db.ArtifactTable(c[1]) && isSubEntry(subEntry),
                     SaveArtiTable{c[0], c[1], c[2], c[3], c[4], subEntry, c[5], c[6], c[7]});
    });
    addRows(to.save2TowerArtiTable, from, "artiTower", 3, [](const Columns& c, std::size_t) {
        return rowIf(c[2] >= 0, Save2TowerArtiTable{c[0], c[2]});
    });
    addRows(to.saveGemTable, from, "gem", 5, [&db](const Columns& c, std::size_t) {
        return rowIf(db.GemTable(c[1]), SaveGemTable{c[0], c[1], c[2], c[3], c[4]});
    });
}

void UserData::SaveUserData(int uid, std::string nickName, const Json& save) {
    UserDataStruct user;
    user.cacheTime = now();
    user.nickName = std::move(nickName);
    TransferData(save, user);
    otherUsers.insert_or_assign(uid, std::move(user));
}

const UserDataStruct* UserData::GetUserData(int uid) {
    const auto found = uid == 0 ? otherUsers.end() : otherUsers.find(uid);
    return found == otherUsers.end() ? nullptr : &found->second;
}

bool UserData::UserDataValid(int uid) {
    const UserDataStruct* const user = GetUserData(uid);
    return user && user->cacheTime + CacheTime >= now();
}

void UserData::Clear() { otherUsers.clear(); }
