#pragma once
#include <algorithm>
#include <array>
#include <string_view>

// What game and server must agree on when they talk to each other.
namespace protocol {

// These give or count something. Each carries a name for the player's wish, and whoever sends a known one
// gets its first answer. Of "domail" only the claims do.
constexpr bool happensOnce(std::string_view request) {
    constexpr std::array<std::string_view, 9> all{"usegift",        "userefcode", "recvfrienditem",
                                                  "domail",         "pvpfight",   "pvpresult",
                                                  "sendfrienditem", "likeuser",   "changename"};
    return std::ranges::find(all, request) != all.end();
}

// The reason of a refusal: the same request has come before. A connection that breaks may repeat one.
inline constexpr std::string_view repeated = "rand";
// The result of a refusal: the account's proof doesn't count any more.
inline constexpr int signInAgain = 6;
// ... or this player has used the gift code before.
inline constexpr int codeUsed = 7;

}  // namespace protocol
