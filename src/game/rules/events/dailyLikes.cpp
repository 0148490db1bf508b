/*
 * Limits the likes a player can give to five and keeps the list of who got one in CacheUserData.
 * The booking of "likeuser" adds to the list and to the counter, which isGivenTo and isAnyLeft
 * read.
 */
#include "game/rules/events/dailyLikes.h"

#include <algorithm>
#include <string>

#include "engine/base/lists.h"
#include "game/core/names/settings/people.h"
#include "game/net/OnceRequests.h"
#include "game/player/CacheUserData.h"
#include "game/player/SettingMng.h"

namespace {
constexpr int mostLikes = 5;  // a day
}

bool dailyLikes::isAnyLeft() { return SettingMng::Get(settings::likesGiven) < mostLikes; }

bool dailyLikes::isGivenTo(int uid) {
    const std::string all = CacheUserData::LikedToday();
    // The number must match a whole entry: 12 is not found in "112|7".
    return std::ranges::count(split(all, '|'), std::to_string(uid)) > 0;
}

BOOKING("likeuser", const Json& note, const Json&) {
    const std::string before = CacheUserData::LikedToday(), uid = note["uid"].toText();
    CacheUserData::UpdateLikedToday(before.empty() ? uid : before + "|" + uid);
    SettingMng::Add(settings::likesGiven, 1);
}
