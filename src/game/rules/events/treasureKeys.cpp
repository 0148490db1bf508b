/*
 * Hands out treasure keys from victories, an advert, three cards and diamonds, with what was taken
 * kept in SettingMng. Victories only book their finds and leave the granting to the caller; the
 * other sources check that a key is due, mark it, and then grant it through give. A reward that
 * names keys can be turned into gold for as long as they are of no use. The red dots at the end
 * read the same marks, so a dot no longer applies once its key is taken.
 */
#include "game/rules/events/treasureKeys.h"

#include <algorithm>
#include <array>

#include "engine/base/Random.h"
#include "game/core/RedDot.h"
#include "game/core/Util.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/items.h"
#include "game/core/names/offers.h"
#include "game/core/names/offers/cards.h"
#include "game/core/names/redDots/shop.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/settings/shop.h"
#include "game/core/names/sources/draws.h"
#include "game/core/names/sources/shop.h"
#include "game/core/names/tickets.h"
#include "game/core/names/tips/common.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"

namespace {
constexpr std::array keysOfCrowns{2, 5, 10};
constexpr int mostFound = 30;  // by victories

void give(int keys, int source) { GameMng::ShowRewardPanel(rewards::text(items::treasureKey, keys), source); }

// Nobody finds the key to a door that he can't see yet.
bool areHidden() { return GameMng::IsMizangActive() && UnlockFuncMng::isOpen(UnlockFuncIdx::Event); }
}  // namespace

bool canFindTreasureKeys() { return areHidden() && SettingMng::Get(settings::treasureKeysFound) < mostFound; }

// The caller has to grant what is returned, since only the count is booked here. Each victory
// draws once until the limit is reached: with 29 booked, five victories bring one key at most, and
// with 30 the loop doesn't start.
int findTreasureKeys(int victories, Random& chance) {
    constexpr float share = 0.1f;
    if (!areHidden()) return 0;
    const int left = mostFound - SettingMng::Get(settings::treasureKeysFound);
    int found = 0;
    for (int i = 0; i < victories && found < left; ++i) {
        if (chance.share() < share) ++found;
    }
    if (found > 0) SettingMng::Add(settings::treasureKeysFound, found);
    return found;
}

bool treasureKeys::isOfUse(std::string_view reward) {
    return !ItemMng::GetSureItem(reward).find(items::treasureKey) || GameMng::isMizangOpen();
}

std::string treasureKeys::ofUse(std::string_view reward) {
    if (isOfUse(reward)) return std::string(reward);
    OrderedMap<int, int> things = ItemMng::GetSureItem(reward);
    // Two keys add 20000 to whatever gold the reward already holds. Their own entry has to go
    // afterwards, or the player would get both.
    things[items::gold] += goldEach * things[items::treasureKey];
    things.erase(items::treasureKey);
    return rewards::text(things);
}

bool treasureKeys::hasAdvertKey() {
    return !SettingMng::GetFlag(settings::dayFlags, settings::dayFlag::treasureKeyAdvert);
}

void treasureKeys::takeAdvertKey() {
    if (!hasAdvertKey()) return;
    // Marked before the panel opens, so whoever asks meanwhile hears that nothing is due.
    SettingMng::SetFlag(settings::dayFlags, settings::dayFlag::treasureKeyAdvert, true);
    give(1, sources::advert);
}

// Cards count from 1 and the array from 0: crown 3 reads the last place, 10 keys. The crown must
// be 1 to 3.
int treasureKeys::ofCrown(int crown) { return keysOfCrowns[crown - 1]; }
bool treasureKeys::isCrownOwned(int crown) { return SettingMng::GetIapCount(offers::crown(crown)) > 0; }
bool treasureKeys::isCrownTaken(int crown) { return SettingMng::GetFlag(settings::treasureCrowns, crown); }

void treasureKeys::takeOfCrown(int crown) {
    if (TimeMng::Now() <= 0) return Util::ShowTip(tips::clockUnknown);
    if (!GameMng::IsMizangActive() || !isCrownOwned(crown) || isCrownTaken(crown)) return;
    SettingMng::SetFlag(settings::treasureCrowns, crown, true);
    give(ofCrown(crown), sources::treasure);
}

int treasureKeys::leftToday() {
    return std::max(soldADay - SettingMng::Get(settings::treasureKeysBought), 0);
}

int treasureKeys::affordable() {
    // With 250 diamonds and 20 keys left today this is 2, as whole division drops the rest.
    return std::min(leftToday(), ItemMng::ItemCount(items::diamonds) / diamondsEach);
}

void treasureKeys::buy(int count) {
    if (count < 1 || count > leftToday() || !GameMng::isMizangOpen()) return;  // it may have just closed
    if (!ItemMng::CheckItem(items::diamonds, count * diamondsEach, true)) return;
    ItemMng::AddItem(items::diamonds, -count * diamondsEach, sources::treasure, true);
    SettingMng::Add(settings::treasureKeysBought, count);
    give(count, sources::treasure);
}

// Callers must look for unlimited before they compare with 0. The lower bound matters for that:
// four rings booked would otherwise give 3 - 4 = -1, which is unlimited.
int treasureKeys::offersLeft(int offer) {
    constexpr int most = 3;
    if (offer == offers::treasureKeyRing)
        return std::max(most - SettingMng::Get(settings::treasureKeyRings), 0);
    if (offer == offers::treasureKeyBelt)
        return std::max(most - SettingMng::Get(settings::treasureKeyBelts), 0);
    return unlimited;
}

namespace {
bool hasKeysOf(int crown) {
    return GameMng::IsMizangActive() && treasureKeys::isCrownOwned(crown) &&
           !treasureKeys::isCrownTaken(crown);
}
}  // namespace

RED_DOT(redDots::treasureAdvert) { return GameMng::IsMizangActive() && treasureKeys::hasAdvertKey(); }
RED_DOT(redDots::treasureCrown(1)) { return hasKeysOf(1); }
RED_DOT(redDots::treasureCrown(2)) { return hasKeysOf(2); }
RED_DOT(redDots::treasureCrown(3)) { return hasKeysOf(3); }
