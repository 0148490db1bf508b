/*
 * Fills a table's rows from the database and finds them by one or two key numbers, packed into a
 * single 64-bit key. Loading adds rows, while translating only rewrites those that are there, so
 * pointers to them stay good.
 */
#include "game/configdb/Table.h"

#include <charconv>

#include "game/configdb/TableReader.h"

namespace {
// The first number takes the upper half: 3 and 12 give 3 * 2^32 + 12 = 12884901900. The casts to
// 32 bits keep a negative second number out of the upper half.
std::uint64_t keyOf(int first, int second) {
    return static_cast<std::uint64_t>(static_cast<std::uint32_t>(first)) << 32 |
           static_cast<std::uint32_t>(second);
}
}  // namespace

void AnyTable::load(Database& database, std::string_view name, std::string_view language) {
    if (isWhole) return;
    TableReader reader(database, name, language, columns);
    while (reader.next()) {
        const auto [place, isNew] =
            byKey.try_emplace(keyOf(reader.key(0), keyColumns > 1 ? reader.key(1) : 0));
        if (isNew) reader.fill(place->second = add());  // the first row of a key wins
    }
    // After a failure the next load reads again, and the rows already known are skipped by their
    // keys.
    isWhole = !reader.hasFailed();
}

void AnyTable::translate(Database& database, std::string_view name, std::string_view language) {
    if (byKey.empty()) return;
    TableReader reader(database, name, language, columns);
    while (reader.next()) {
        const auto known = byKey.find(keyOf(reader.key(0), keyColumns > 1 ? reader.key(1) : 0));
        if (known != byKey.end()) reader.fill(known->second);
    }
}

const void* AnyTable::findRow(int first, int second) const {
    const auto found = byKey.find(keyOf(first, second));
    return found == byKey.end() ? nullptr : found->second;
}

const void* AnyTable::findRow(std::string_view key) const {
    int first = 0, second = 0;
    const char *const begin = key.data(), *const end = begin + key.size();
    const auto [bar, firstError] = std::from_chars(begin, end, first);
    // The end is checked before the bar is read, as "3" alone stops there.
    if (firstError != std::errc() || bar == end || *bar != '|') return nullptr;
    const auto [last, secondError] = std::from_chars(bar + 1, end, second);
    if (secondError != std::errc() || last != end) return nullptr;
    const bool isPlain = key == std::to_string(first) + "|" + std::to_string(second);  // not "03|12"
    return isPlain ? findRow(first, second) : nullptr;
}
