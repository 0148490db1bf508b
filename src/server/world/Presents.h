#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "server/world/Mails.h"

// What players get from us: by a code that we give away, by one of their own, which brings both sides
// something, and what they have forgotten to take.
class Presents {
public:
    Presents(Store& store, Mails& mails);

    bool hasUsed(int uid, std::string_view code);
    // A reward string, once for each player; empty for a wrong code.
    std::string useGift(int uid, std::string_view code);
    // Without an item the code brings nothing. Answers with how it is known.
    std::string addCode(std::string_view code, std::string_view item);

    static constexpr std::string_view referralGift = "1|1|100,1|3|10";
    std::string referralCode(int uid);
    // Once for each player. Thanks go to the owner of the code by mail.
    bool useReferral(int uid, std::string_view code, std::int64_t now);

    // Sends him the chests of his daily offers that he had earned and left closed, as his save tells.
    void sendLeftChests(int uid, std::int64_t now);
    // The first of the LetterTable's letters that is due and that he has never got. Asked at each login, so
    // that who has come far without them gets them in their order, one by one.
    void sendLetter(int uid, std::int64_t now);

private:
    int setting(int uid, int id) {
        return store.number("select value from saveSetting where uid = ? and id = ?", uid, id);
    }

    Store& store;
    Mails& mails;
};
