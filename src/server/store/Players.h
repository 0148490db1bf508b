#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "server/store/Store.h"

// Who a request says it comes from. A login rests on these two alone, so the file holds only their digests.
struct Caller {
    std::string userId;  // of an account; empty for a guest
    std::string deviceId;
};

// The players and their logins.
class Players {
public:
    explicit Players(Store& store);

    struct Entry {
        int uid = 0;
        bool isNew = false;
    };
    // The caller's player, made when there is none yet. From now on only this device may speak for him. An
    // account that is seen for the first time takes over the player whom its device has played as a guest.
    Entry login(const Caller& caller, std::int64_t now);
    // 0 when the caller is unknown, or has been replaced by another device.
    int find(const Caller& caller);

    std::string nickName(int uid);
    bool isBanned(int uid);

private:
    std::string digest(std::string_view kind, std::string_view id) const;
    std::string identity(const Caller& caller) const;
    int findIdentity(const std::string& identity);

    Store& store;
    std::string salt;
};
