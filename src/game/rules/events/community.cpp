/*
 * Offers three steps around the game's community page and remembers which of them are done. A step
 * is an index into communityPlaces, which names the setting with its address and the flag that
 * marks it. The red dot is on while a step is offered and not done; go() marks the step and then
 * leads there.
 */
#include "game/rules/events/community.h"

#include <algorithm>
#include <array>

#include "engine/platform/Device.h"
#include "engine/platform/Settings.h"
#include "game/core/RedDot.h"
#include "game/core/names/panels/letters.h"
#include "game/core/names/redDots/presents.h"
#include "game/core/names/settings/flags.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"

namespace {
struct CommunityPlace {
    const char* address;
    int flags, flag;  // where it is marked as done
};
// Indexed by community::Step, so the entries must keep the order of that enum. The first text of
// each is the name of a setting, not the address itself.
constexpr std::array<CommunityPlace, 3> communityPlaces{
    {{"community.check_in", settings::dayFlags, settings::dayFlag::checkedIn},
     {"sharing.address", settings::lastingFlags, settings::lastingFlag::shared},
     {"community.review", settings::lastingFlags, settings::lastingFlag::reviewed}}};

bool hasAddress(community::Step step) { return !Settings::text(communityPlaces[step].address).empty(); }
}  // namespace

// An address for sharing is not enough: without one for checking in or for the review, sharing is
// not offered either.
bool community::isThere() { return hasAddress(CheckIn) || hasAddress(Review); }

bool community::isOffered(Step step) { return isThere() && hasAddress(step); }

bool community::isDone(Step step) {
    return SettingMng::GetFlag(communityPlaces[step].flags, communityPlaces[step].flag);
}

void community::go(Step step) {
    SettingMng::SetFlag(communityPlaces[step].flags, communityPlaces[step].flag, true);
    // Sharing has a panel of its own; its address is needed here only to be offered.
    if (step == Share) return open(panels::share);
    Device::openAddress(Settings::text(communityPlaces[step].address));
}

RED_DOT(redDots::community) {
    return std::ranges::any_of(
        std::array{community::CheckIn, community::Share, community::Review},
        [](community::Step step) { return community::isOffered(step) && !community::isDone(step); });
}
