/*
 * Stores what players report and the one notice they are to read. takeReport() puts the uid in
 * front of the report's own fields, and toLines() relies on that order when reports() prints them.
 * setNotice() replaces the notice that notice() hands out as JSON.
 */
#include "server/world/Office.h"

#include <fmt/chrono.h>

#include <array>

#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "engine/storage/Json.h"

namespace {
constexpr int reportsKept = 1000;

// Player, kind, version, two languages, the last offer that was bought, and what the player has written.
std::string toLines(std::int64_t time, std::string_view report) {
    constexpr std::array<std::string_view, 3> kinds{"payment", "fault", "other"};
    const std::vector<std::string_view> fields = split(report, '#');
    // A report may have fewer fields than expected; the missing ones read as empty.
    const auto field = [&fields](std::size_t place) { return place < fields.size() ? fields[place] : ""; };
    // Without a number the kind becomes -1, which as an unsigned value lies beyond `kinds` and
    // prints "?". The fields of "1002#1#2.0" make it "fault".
    const auto kind = static_cast<std::size_t>(parseInt(field(1)).value_or(-1));
    return fmt::format("{:%Y-%m-%d %H:%M}  player {}  {}  version {}  last offer {}\n    {}\n",
                       fmt::gmtime(static_cast<std::time_t>(time)), field(0),
                       kind < kinds.size() ? kinds[kind] : "?", field(2), field(5), field(6));
}
}  // namespace

Office::Office(Store& store) : store(store) {
    store.run(R"(
        create table if not exists report (seq integer primary key autoincrement, time integer, content text);
        create table if not exists notice (title text, content text);)");
}

void Office::takeReport(int uid, std::string_view report, std::int64_t now) {
    store.write("insert into report (time, content) values (?, ?)", now, fmt::format("{}#{}", uid, report));
    store.keepLatest("report", reportsKept);
}

std::string Office::reports(int count) {
    std::string lines;
    // Newest first. SQLite takes a negative limit as none.
    Store::Rows found = store.rows("select time, content from report order by seq desc limit ?", count);
    while (found.next()) lines += toLines(found.toLong(0), found.toText(1));
    return lines;
}

void Office::setNotice(std::string_view title, std::string_view text) {
    // Emptying the table first keeps it at one row at most, and notice() reads no more than that.
    store.write("delete from notice");
    if (!text.empty()) store.write("insert into notice values (?, ?)", title, text);
}

std::string Office::notice() {
    Store::Rows found = store.rows("select title, content from notice");
    if (!found.next()) return "";
    return Json()
        .set("contentid", "1")
        .set("title", found.toText(0))
        .set("content", found.toText(1))
        .compact();
}
