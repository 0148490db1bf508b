/*
 * Keeps small values per account in KeyValueStore, with the account's userId at the end of each
 * name, and the guest's login in ProtectedStore.
 */
#include "game/player/CacheUserData.h"

#include "engine/storage/KeyValueStore.h"
#include "engine/storage/ProtectedStore.h"

namespace {
// One name thus has a separate value per account: if userId answers "7", gameData is kept as
// gameData7.
std::string ownKey(std::string_view name) { return std::string(name) + CacheUserData::userId(); }
// These two names carry no userId, so the device has one guest login whoever is signed in.
constexpr std::string_view guestId = "guestid", guestPassword = "guestpw";
}  // namespace

std::string CacheUserData::GetGuestID() { return ProtectedStore::instance().text(guestId); }
std::string CacheUserData::GetGuestPW() { return ProtectedStore::instance().text(guestPassword); }
void CacheUserData::UpdateGuestInfo(std::string_view id, std::string_view pw) {
    ProtectedStore::instance().set(guestId, id);
    ProtectedStore::instance().set(guestPassword, pw);
}

// 0 and empty read like never written. The guest, the name and the best record stay.
void CacheUserData::Clear() {
    UpdateGiftCodes("");
    UpdateGameData("");
    UpdateTMGameData("");
    UpdateLikedToday("");
    UpdateDiamondNum(0);
    UpdateUpDataTime(0);
    UpdateLastSaveDiamondTimes(0);
    UpdateLastTowerUpTimes(0);
    UpdateFailTipsDaily(0);
    UpdateStageSuggest(0);
}

int CacheUserData::number(std::string_view name) { return KeyValueStore::instance().number(ownKey(name)); }

std::string CacheUserData::text(std::string_view name) {
    return KeyValueStore::instance().text(ownKey(name));
}

void CacheUserData::set(std::string_view name, int value) {
    KeyValueStore::instance().set(ownKey(name), value);
}

void CacheUserData::set(std::string_view name, std::string_view value) {
    KeyValueStore::instance().set(ownKey(name), value);
}
