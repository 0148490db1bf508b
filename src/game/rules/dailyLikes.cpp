/*
 * Counts the likes that a player gives, five at most, and keeps the numbers of those who got one.
 * The booking of "likeuser" writes both the list and the counter; the two questions only read
 * them.
 */
#include "game/rules/dailyLikes.h"

#include <algorithm>
#include <string>

#include "engine/base/lists.h"
#include "engine/storage/KeyValueStore.h"
#include "game/net/OnceRequests.h"
#include "game/player/SettingMng.h"

namespace {
constexpr int mostLikes = 5;                 // a day
constexpr const char* liked = "dailyLiked";  // by their numbers, with "|" between them
}  // namespace

bool dailyLikes::isAnyLeft() { return SettingMng::Get(settings::likesGiven) < mostLikes; }

bool dailyLikes::isGivenTo(int uid) {
    const std::string all = KeyValueStore::instance().text(liked);
    // Whole entries are compared: with "112|7" stored, 12 is not found.
    return std::ranges::count(split(all, '|'), std::to_string(uid)) > 0;
}

BOOKING("likeuser", const Json& note, const Json&) {
    KeyValueStore& store = KeyValueStore::instance();
    const std::string before = store.text(liked), uid = note["uid"].toText();
    store.set(liked, before.empty() ? uid : before + "|" + uid);
    SettingMng::Add(settings::likesGiven, 1);
}
