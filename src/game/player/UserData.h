#pragma once
#include <string>

#include "engine/storage/Json.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/Player.h"
#include "game/configdb/PlayerSave.h"

// Another player's save, as the server sent it.
struct UserDataStruct : PlayerSave {
    int cacheTime = -1;  // the server's time when it came; below 0: never
    std::string nickName;
};

// The saves of others, for their cards and for the arena.
namespace UserData {
inline constexpr int CacheTime = 120;  // seconds for which nobody asks the server again

// `save` is the member "data" of the server's reply. What was summed from an older one is forgotten.
void SaveUserData(int uid, std::string nickName, const Json& save);
// Us as others see us, without a request: our save as it is now.
void SaveOwnData(int uid, std::string nickName);
// Of any age; null for 0 and for who has not been fetched.
const UserDataStruct* GetUserData(int uid);
bool UserDataValid(int uid);

// Of a user id, 0 is our own. Empty as long as it has not been fetched.
inline const PlayerSave& saveOf(int uid) {
    return uid == 0 ? ExcelDB::ownSave() : Player::part<UserDataStruct>(uid);
}

// Adds the rows of a save that the server sent, and the six slots of the hero. What can't be is left out
// and logged.
void TransferData(const Json& from, PlayerSave& to);
}  // namespace UserData
