/*
 * Carries out what an operator asks for on the command line. The table of orders joins each name
 * to a function and to the number of words it takes, and both the help and carryOut read it.
 * carryOut finds the order, checks the number of words and calls the function between begin and
 * finish of the store. A function answers with the text to print, or with nothing when it refuses,
 * and it does its checks before it changes anything.
 */
#include "server/operators/orders.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdio>
#include <optional>

#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/configdb/ExcelDB.h"

namespace {
constexpr int reportsShown = 20;

using Words = std::vector<std::string>;
// What to tell; nothing when it can't be done.
using Outcome = std::optional<std::string>;

// Answers 0 for a word that is no number, for an unknown player and for one that the computer
// plays, so callers need a single check.
int playerIn(World& world, const Words& words) {
    const int uid = parseInt(words[1]).value_or(0);
    return world.players.exists(uid) && !world.players.isComputer(uid) ? uid : 0;
}

// "1|1|100,1|2|2000": things, by number, and how many.
bool isPresent(std::string_view text) {
    // "1|2|2000" gives the parts "1", "2" and "2000": the first must be "1", the second an item in
    // the tables, the third more than 0. One bad entry refuses the whole present.
    const std::vector<std::string_view> entries = split(text, ',');
    return std::ranges::all_of(entries, [](std::string_view entry) {
        const std::vector<std::string_view> parts = split(entry, '|');
        return parts.size() == 3 && parts[0] == "1" && parseInt(parts[2]).value_or(0) > 0 &&
               ExcelDB::Instance().ItemTable(parseInt(parts[1]).value_or(0));
    });
}

Outcome showReports(World& world, const Words&) { return world.office.reports(reportsShown); }

Outcome answer(World& world, const Words& words) {
    const int uid = playerIn(world, words);
    // The present may be left out or empty; then the letter goes without one. Anything else must
    // pass the check before the letter is written.
    const std::string present = words.size() > 3 ? words[3] : "";
    if (!uid || (!present.empty() && !isPresent(present))) return std::nullopt;
    world.mails.answer(uid, words[2], present, world.now());
    return fmt::format("player {} finds a letter\n", uid);
}

Outcome setBan(World& world, const Words& words) {
    const int uid = playerIn(world, words);
    if (!uid) return std::nullopt;
    // Serves "ban" and "pardon"; the order's own name tells which.
    const bool isBanned = words[0] == "ban";
    world.players.setBanned(uid, isBanned);
    return fmt::format("player {} {}\n", uid, isBanned ? "is banned" : "may play again");
}

Outcome addCode(World& world, const Words& words) {
    if (!isPresent(words[2])) return std::nullopt;
    return fmt::format("{} brings {}, once to each player\n", world.presents.addCode(words[1], words[2]),
                       words[2]);
}

Outcome removeCode(World& world, const Words& words) {
    return fmt::format("{} brings nothing\n", world.presents.addCode(words[1], ""));
}

Outcome setNotice(World& world, const Words& words) {
    // "notice" comes with three words and "unnotice" with one, as the table demands. Two empty
    // texts take the notice away.
    const bool isThere = words.size() == 3;
    world.office.setNotice(isThere ? words[1] : "", isThere ? words[2] : "");
    return isThere ? "everybody reads it before the login\n" : "there is no notice\n";
}

struct Order {
    std::string_view name, facts;
    std::size_t fewest, most;  // words, with its name
    Outcome (*carryOut)(World&, const Words&);
    std::string_view what;
};
// The functions read their words without looking at the size, so the fewest words must cover each
// one that they use unasked. "answer" reads words[2] and so needs 3; it asks before it reads a
// fourth.
constexpr Order all[] = {
    {"reports", "", 1, 1, showReports, "the latest reports, and the numbers of who sent them"},
    {"answer", "PLAYER TEXT [PRESENT]", 3, 4, answer, "a letter; a present is \"1|1|100\" for 100 diamonds"},
    {"ban", "PLAYER", 2, 2, setBan, "at his next request he is out"},
    {"pardon", "PLAYER", 2, 2, setBan, "he may play again"},
    {"code", "WORD PRESENT", 3, 3, addCode, "a gift code, or another present for it"},
    {"uncode", "WORD", 2, 2, removeCode, "the code brings nothing any more"},
    {"notice", "TITLE TEXT", 3, 3, setNotice, "everybody reads it before the login"},
    {"unnotice", "", 1, 1, setNotice, "nobody reads it any more"},
};
}  // namespace

std::string orders::help() {
    std::string lines;
    // The width of 31 holds the longest entry, "answer PLAYER TEXT [PRESENT]" with 28 letters, so
    // the explanations stand in one column.
    for (const Order& order : all)
        lines += fmt::format("  {:<31} {}\n", fmt::format("{} {}", order.name, order.facts), order.what);
    return lines;
}

// There must be at least one word. An unknown name, or a wrong number of words, is refused before
// the store is touched.
bool orders::carryOut(World& world, const Words& words) {
    const auto* const order = std::ranges::find(all, words.front(), &Order::name);
    Outcome outcome;
    if (order != std::end(all) && order->fewest <= words.size() && words.size() <= order->most) {
        world.store.begin(World::others);
        const bool isStored = world.store.attempt([&] { outcome = order->carryOut(world, words); });
        // finish stands first in the condition, so it also runs when the attempt has failed, and
        // what was begun gets its end. Success is told only after both have worked.
        if (!world.store.finish() || !isStored) outcome.reset();
    }
    std::fputs(outcome ? outcome->c_str() : "This can't be done. --help tells what can.\n",
               outcome ? stdout : stderr);
    return outcome.has_value();
}
