#pragma once
#include <string>
#include <unordered_map>

#include "engine/storage/Json.h"
#include "game/configdb/PlayerSave.h"

// Another player's save, as the server sent it.
struct UserDataStruct : PlayerSave {
    int cacheTime = 0;  // the server's time when it came
    std::string nickName;
};

// The saves of others, for their cards and for the arena. Whoever reads settings, items and so on by a user
// id reads here; id 0 is our own save.
class UserData {
public:
    static constexpr int CacheTime = 120;  // seconds for which nobody asks the server again

    // `save` is the member "data" of the server's reply.
    static void SaveUserData(int uid, std::string nickName, const Json& save);
    // Of any age; null for 0 and for who has not been fetched.
    static const UserDataStruct* GetUserData(int uid);
    static bool UserDataValid(int uid);
    static void Clear();  // at logout: another server knows others by the same ids
    // Rises when a save has come or gone. What was summed from an older one is out of date.
    static inline int revision = 0;

    // Adds the rows of a save that the server sent, and the six slots of the hero. What can't be is left out
    // and logged.
    static void TransferData(const Json& from, PlayerSave& to);

private:
    static inline std::unordered_map<int, UserDataStruct> otherUsers;
};
