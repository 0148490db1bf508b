/*
 * Runs a board of ten places that are opened with keys: drawers with drawn contents and a chest
 * that holds the player's wish. openNext checks the event, the wish and the keys, draws a level by
 * weight and then a shut place of that level, pays, sets the flag and grants the reward. The
 * contents are texts on the device, while the flags of open places are in the save; price, weights
 * and red dots follow from those flags. Once the chest is open, refill() shuts everything and lets
 * board() draw new contents.
 */
#include "game/rules/events/treasureBoard.h"

#include <algorithm>
#include <numeric>
#include <ranges>

#include "engine/base/Random.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "engine/storage/KeyValueStore.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/RedDot.h"
#include "game/core/names/redDots/shop.h"
#include "game/core/names/settings/shop.h"
#include "game/core/names/sources/draws.h"
#include "game/core/names/tickets.h"
#include "game/player/CacheUserData.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/grantRewards.h"

namespace {
using treasureBoard::chest, treasureBoard::drawers, treasureBoard::isOpen;

// What lies in the drawers stays on the device, for each of its players; which are open is in the save.
constexpr std::string_view storedThings = "mzitms", storedWish = "MiZangselfAward";

std::string stored(std::string_view what) {
    // The user's id is part of the key, so that players on one device do not share a board.
    return KeyValueStore::instance().text(std::string(what) + CacheUserData::userId());
}
void store(std::string_view what, std::string_view text) {
    KeyValueStore::instance().set(std::string(what) + CacheUserData::userId(), text);
}

constexpr int wishRow = 22;                                 // of MizangPoolTable
// Equal levels must stand side by side, since fillDrawers starts a new choice whenever the level
// changes.
constexpr std::array levels{1, 1, 1, 1, 2, 2, 2, 3, 3, 4};  // of the places
// The price depends on how many places are open, not on which one is drawn: the first costs 1 key,
// the tenth 30, and all ten together 121. There must be as many prices as places.
constexpr std::array prices{1, 2, 3, 5, 8, 11, 16, 20, 25, 30};
constexpr int places = static_cast<int>(levels.size());

// Different things in each drawer of a level.
std::vector<int> fillDrawers(Random& chance) {
    std::vector<int> known, things;
    for (int place = 0; place < drawers; ++place) {
        if (place == 0 || levels[place] != levels[place - 1]) {
            known.clear();
            for (const MizangPoolTable& row : ExcelDB::Instance().MizangPoolTable()) {
                if (row.Level == levels[place]) known.push_back(row.Id);
            }
        }
        // With fewer rows of a level than it has drawers there is no board at all, rather than
        // half of one.
        if (known.empty()) return {};
        const auto drawn = known.begin() + chance.below(static_cast<int>(known.size()));
        things.push_back(*drawn);
        // A thing that has been drawn leaves the choice, so it cannot lie in two drawers.
        known.erase(drawn);
    }
    return things;
}

// Tables change, and files get spoilt: whatever does not fit into its drawer is no board.
std::vector<int> storedBoard() {
    std::vector<int> things;
    const std::string text = stored(storedThings);
    for (const std::string_view part : split(text, '|')) {
        const int id = parseInt(part).value_or(0);
        const MizangPoolTable* const row = ExcelDB::Instance().MizangPoolTable(id);
        // The count is tested before levels is indexed, so a text that is too long does not read
        // past the drawers. One that is too short gets through, and board() turns it down by its
        // size.
        if (!row || things.size() == drawers || row->Level != levels[things.size()]) return {};
        things.push_back(id);
    }
    return things;
}

std::vector<int> board() {
    std::vector<int> things = storedBoard();
    if (things.size() == drawers) return things;
    things = fillDrawers(ItemMng::chance);
    std::string text;
    for (const int id : things) text += (text.empty() ? "" : "|") + std::to_string(id);
    // Stored at once, so that later calls show the same things until a refill.
    store(storedThings, text);
    return things;
}

bool isWish(std::string_view one) {
    const std::string text = treasureBoard::wishes();
    // The wish has to equal one whole entry of the row, whose entries are separated by commas.
    const std::vector<std::string_view> all = split(text, ',');
    return std::ranges::find(all, one) != all.end();
}

std::vector<int> shutPlaces(int level) {
    std::vector<int> shut;
    for (int place = 0; place < places; ++place) {
        if (levels[place] == level && !isOpen(place)) shut.push_back(place);
    }
    return shut;
}

// When nothing of that level is left, something from nearby opens, rather a worse one. 0: nothing is left.
int levelInstead(int level) {
    // For level 2 the order is 2, 1, 3, 0, 4. Levels outside 1 to 4 have no places and drop out by
    // themselves.
    for (const int away : {0, -1, 1, -2, 2, -3, 3}) {
        if (!shutPlaces(level + away).empty()) return level + away;
    }
    return 0;
}

// Of the levels 1 to 4, for the next one.
std::array<int, 4> weights() {
    std::array<int, 4> all{};
    const MizangWeightTable* const row =
        ExcelDB::Instance().MizangWeightTable(places + 1 - treasureBoard::placesLeft());
    if (!row) return all;
    const std::array written{row->Weight1, row->Weight2, row->Weight3, row->Weight4};
    for (int i = 0; i < static_cast<int>(written.size()); ++i) {
        // A level without shut places hands its weight on instead of losing it. If level 1 is used
        // up and the weights are 50 and 30 for levels 1 and 2, level 2 gets 80.
        if (const int level = levelInstead(i + 1); level > 0) all[level - 1] += std::max(written[i], 0);
    }
    return all;
}

int drawPlace(Random& chance) {
    const std::array<int, 4> all = weights();
    int drawn = chance.below(std::accumulate(all.begin(), all.end(), 0)), level = 1;
    for (const int weight : all) {
        // With the weights 0, 80, 15 and 5, a drawn 85 passes level 1, leaves 5 after level 2 and
        // stops at level 3, since 5 is below 15.
        if (drawn < weight) break;
        drawn -= weight;
        ++level;
    }
    const std::vector<int> shut = shutPlaces(levelInstead(level));
    // Places of one level are equally likely. Something has to be shut here, which openNext has
    // checked.
    return shut[chance.below(static_cast<int>(shut.size()))];
}
}  // namespace

std::string treasureBoard::contents(int place) {
    if (place == chest) {
        const std::string wish = stored(storedWish);
        // The stored wish is checked against the table again, so one that the table no longer has
        // counts as none.
        return isWish(wish) ? wish : "";
    }
    const std::vector<int> things = board();
    return things.empty() ? "" : std::string(ExcelDB::Instance().MizangPoolTable(things[place])->Items);
}

// Flags count from 1, places from 0.
bool treasureBoard::isOpen(int place) { return SettingMng::GetFlag(settings::treasureBoard, place + 1); }

bool treasureBoard::isBegun() { return SettingMng::Get(settings::treasureBoard) != 0; }

int treasureBoard::placesLeft() {
    return static_cast<int>(
        std::ranges::count_if(std::views::iota(0, places), [](int place) { return !isOpen(place); }));
}

// With all ten places open the index would be 10, so it stops at the last price.
int treasureBoard::price() { return prices[std::min(places - placesLeft(), places - 1)]; }

std::array<float, 4> treasureBoard::chances() {
    const std::array<int, 4> all = weights();
    // At least 1, so that without any weights the shares are 0 and nothing is divided by zero.
    const int sum = std::max(std::accumulate(all.begin(), all.end(), 0), 1);
    std::array<float, 4> shares{};
    for (std::size_t i = 0; i < all.size(); ++i)
        shares[i] = static_cast<float>(all[i]) / static_cast<float>(sum);
    return shares;
}

std::string treasureBoard::wishes() {
    const MizangPoolTable* const row = ExcelDB::Instance().MizangPoolTable(wishRow);
    return row ? std::string(row->Items) : "";
}

void treasureBoard::wishFor(const std::string& one) {
    // Anything that is not among the wishes is ignored, and the earlier wish stays.
    if (isWish(one)) store(storedWish, one);
}

std::optional<treasureBoard::Find> treasureBoard::openNext(Random& chance) {
    // IsMizangActive comes first because it may clear the board of an event that is over; only
    // then does the number of places left count.
    if (!GameMng::IsMizangActive() || placesLeft() == 0) return std::nullopt;
    // Any draw may hit the chest while it is shut, so a wish is needed before the first one.
    if (!isOpen(chest) && contents(chest).empty()) return std::nullopt;
    const int keys = price();
    if (!ItemMng::CheckItem(items::treasureKey, keys, true)) return std::nullopt;
    const int place = drawPlace(chance);
    // The reward is read before the wish is erased below; afterwards the chest would have no
    // contents.
    const std::string reward = contents(place);
    ItemMng::AddItem(items::treasureKey, -keys, sources::treasure, true);
    // From here on price() and the weights are those of the next draw, which is why the keys were
    // counted before.
    SettingMng::SetMizangFlag(place + 1, true);
    if (place == chest) {
        constexpr int chestOpened = 6;
        store(storedWish, "");
        // LogDataChange leaves kind 6 out of the lines for the server, but may still tell other
        // players of it.
        GameMng::LogDataChange(sources::treasure, chestOpened, "", 1);
    }
    return Find{place, grantRewards(reward, sources::treasure)};
}

// The chest alone decides. Drawers may still be shut, and a refill gives up what lies in them.
bool treasureBoard::canRefill() { return isOpen(chest); }

void treasureBoard::refill() {
    if (!canRefill()) return;
    SettingMng::Set(settings::treasureBoard, 0);
    // Without stored things the next call of board() fills the drawers anew.
    store(storedThings, "");
}

RED_DOT(redDots::treasureDraw) {
    return GameMng::IsMizangActive() && treasureBoard::placesLeft() > 0 &&
           ItemMng::ItemCount(items::treasureKey) >= treasureBoard::price();
}
// This waits until all ten places are open, while canRefill() already agrees once the chest is.
RED_DOT(redDots::treasureRefresh) { return GameMng::IsMizangActive() && treasureBoard::placesLeft() == 0; }
