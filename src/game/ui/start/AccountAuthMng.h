#pragma once
#include <string_view>

#include "engine/object/OwnedCall.h"

// Signs the player in with an account that he has elsewhere. The device remembers it, and the next login uses
// it. Whoever asks is answered once, as long as he is there; the loading cover is shown until then.
class AccountAuthMng {
public:
    using Result = OwnedCall<bool>;  // whether he is signed in
    static void LoginGoogle(Result result);
    static void AppleLogin(Result result);
    static std::string_view lastService();  // "Google"; empty when nobody has signed in here
};
