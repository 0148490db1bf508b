/*
 * Reads version lists and works out which files must be fetched to get from the local list to the
 * server's. ParseMsg splits a text into lines and addLine splits each into path, hash and size;
 * GetDownLoadFiles then compares two parsed lists by path. It looks at the lists alone, not at the
 * files on disk, and files that only the local list names don't show up in the result.
 */
#include "game/content/files/VersionSource.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/numbers.h"
#include "engine/storage/Url.h"
#include "game/content/files/GamePath.h"

namespace {
constexpr std::string_view lineEnds = "\n\t\r";
constexpr std::string_view marks = "|@";

void addLine(std::string_view line, VersionSourceItems& items) {
    const std::size_t first = line.find_first_of(marks);
    // The search must not go on after a missing first mark, since npos + 1 wraps to 0 and would
    // start over.
    const std::size_t second = first == line.npos ? line.npos : line.find_first_of(marks, first + 1);
    // Exactly two marks make an entry: "a.png|h=@12" gives "a.png", "h=" and "12". A path that
    // contains a mark itself is therefore dropped.
    if (second == line.npos || line.find_first_of(marks, second + 1) != line.npos) return;
    const std::string path(line.substr(0, first));
    if (items.contains(path)) return;
    items[path] = {path, std::string(line.substr(first + 1, second - first - 1)),
                   std::string(line.substr(second + 1)), std::string(line)};
}

// In an address "%", "?" and "#" mean something else.
std::string inAddress(std::string_view path) {
    std::string text;
    for (const char& letter : path) {
        const std::string_view one(&letter, 1);
        text += one.find_first_of("%?#") == one.npos ? std::string(one) : Url::encode(one);
    }
    return text;
}
}  // namespace

bool VersionSourceItem::Compare(const VersionSourceItem& other) const {
    // Compares texts, so sizes "12" and "012" differ. The source line doesn't count.
    return Path == other.Path && HashValue == other.HashValue && FileSize == other.FileSize;
}

std::string VersionSourceItem::ToString() const { return Path + "|" + HashValue + "@" + FileSize; }

VersionSourceItems VersionSource::ParseMsg(std::string_view text) {
    VersionSourceItems items;
    while (!text.empty()) {
        // "\r\n" ends two lines, the second of them empty; addLine drops it for want of marks.
        const std::size_t end = std::min(text.find_first_of(lineEnds), text.size());
        addLine(text.substr(0, end), items);
        // A last line without an end has nothing after it to skip, and removing more than there is
        // would be undefined.
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    return items;
}

std::optional<VersionSource::Changes> VersionSource::GetDownLoadFiles(const VersionSourceItems& local,
                                                                      const VersionSourceItems& server,
                                                                      const std::string& downloadroot) {
    Changes changes;
    for (const auto& [path, item] : server) {
        // One bad path discards the whole result, including what was gathered before it. The
        // version list itself may not be an entry either.
        if (!GamePath::isContentPath(item.Path) || item.Path == VersionFileName) {
            Log::error("the version list names a file that is none of its own: " + item.Path);
            return std::nullopt;
        }
        const VersionSourceItem* const known = local.find(path);
        const std::int64_t size = parseLong(item.FileSize).value_or(-1);
        // Asked before the size, so an unchanged entry is up to date even if its size is no
        // number.
        if (known && known->Compare(item)) {
            changes.upToDate.push_back(item.SourceMsg);
        } else if (size < 0) {
            // Such an entry is only logged and lands in neither list.
            Log::error("the version list tells no size: " + item.SourceMsg);
        } else {
            // Only the address is encoded; the path on disk keeps the letters of the list.
            changes.files.push_back({downloadroot + inAddress(item.Path), item.Path,
                                     GamePath::persistentDataPath() + "/" + item.Path, item.HashValue, size,
                                     item.SourceMsg});
        }
    }
    return changes;
}
