#pragma once
#include <cstdint>
#include <string_view>

#include "engine/storage/Json.h"
#include "server/world/Players.h"

// Who knows whom, who does not want to, and the small gifts between friends.
class Friends {
public:
    Friends(Store& store, Players& players);

    static constexpr std::string_view gift = "1|3|5";  // the only one: five points of stamina

    // Computer players agree at once. False when one of them has blocked the other or has a full list.
    bool ask(int uid, int other, std::int64_t now);
    bool accept(int uid, int other);  // false when nobody asked
    void refuse(int uid, int other);
    void part(int uid, int other);

    // Friends and those who wait for his answer.
    Json list(int uid, std::int64_t now);
    // Players whom he may like to know.
    Json strangers(int uid, int count);

    void block(int uid, int other);
    void unblock(int uid, int other);
    Json blocked(int uid);

    bool sendGift(int uid, int other, std::int64_t now);  // one a day
    bool takeGift(int uid, int other);
    Json gifts(int uid, std::int64_t now);  // those that wait

private:
    int countOf(int uid);
    void forgetGifts(int uid, std::int64_t now);
    void befriend(int uid, int other, std::int64_t now);
    Json cards(Store::Rows found);

    Store& store;
    Players& players;
};
