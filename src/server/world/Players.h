#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "engine/storage/Json.h"
#include "server/world/Store.h"

// Who a request says it comes from. A login rests on these two alone, so the file holds only their digests.
struct Caller {
    std::string userId;  // of an account; empty for a guest
    std::string deviceId;
};

// The players, their logins, and what the others see of them.
class Players {
public:
    explicit Players(Store& store);

    struct Entry {
        int uid = 0;
        bool isNew = false;
        bool isElsewhere = false;  // on another device than the last time
        int lastLogin = 0;
    };
    // The caller's player, made when there is none yet. From now on only this device may speak for him. An
    // account that is seen for the first time takes over the player whom its device has played as a guest.
    // Not so if he comes `alone`: then the guest stays who he is.
    Entry login(const Caller& caller, std::int64_t now, bool alone = false);
    // From now on the guest's game belongs to this account. False when the account has another one.
    bool link(int uid, const std::string& account);
    // 0 when the caller is unknown, or has been replaced by another device.
    int find(const Caller& caller);
    // Counts his logins.
    int session(int uid);
    // Whether this is the first time that he is seen in a week that is not his first.
    bool beginWeek(int uid, std::int64_t week);
    // The account that stands behind the code of a sign-in.
    std::string accountOf(std::string_view authCode) const { return digest("sign-in", authCode); }
    // A name and a password for his account. False when the name is somebody else's.
    bool bind(int uid, std::string_view account, std::string_view sealedPassword);
    // What may be kept of a password. Takes long, so that nobody can try many.
    static std::string seal(std::string_view password);

    bool exists(int uid);
    bool isComputer(int uid);  // nobody plays him
    bool isBanned(int uid);
    void setBanned(int uid, bool isBanned);

    // How many hours his day is ahead of Greenwich's. It changes once a day at most: nobody gets two days out
    // of one by moving his clock.
    void setZone(int uid, int hours, std::int64_t now);
    std::int64_t dayOf(int uid, std::int64_t time);  // the number of his own day

    std::string nickName(int uid);
    enum class Renaming { Done = 1, Taken = 2, Forbidden = 4, TooLong = 5 };  // as the game knows them
    Renaming rename(int uid, std::string_view name);

    // His UserInfo, from his save.
    Json card(int uid);
    int likes(int uid);
    bool like(int uid, int other, std::int64_t now);  // once a day

private:
    std::string digest(std::string_view kind, std::string_view id) const;
    std::string identity(const Caller& caller) const;
    int findIdentity(const std::string& identity);

    Store& store;
    std::string salt;
};
