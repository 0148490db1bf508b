/*
 * Makes an account's token as a keyed digest of its name and proves one by making it again, so a
 * changed key voids the earlier tokens.
 */
#include "server/requests/accountProof.h"

#include "engine/storage/Hash.h"

bool isProven(std::string_view account, std::string_view token, std::string_view key) {
    // Without a key everybody could make tokens.
    return !key.empty() && Hash::areSame(accountToken(account, key), token);
}

std::string accountToken(std::string_view account, std::string_view key) {
    return Hash::hex(Hash::hmacSha256(key, account));
}
