#pragma once
#include <string>
#include <string_view>

// Whether somebody who names an account has signed in with it. The only place that knows: a real provider's
// check would stand here.
bool isProven(std::string_view account, std::string_view token, std::string_view key);
// What signing in gives to the owner of the account.
std::string accountToken(std::string_view account, std::string_view key);
