#pragma once
#include "game/net/SdkMng.h"

// Signs the player in with an account that he has elsewhere. Whoever asks is told once which one, as long as
// he is there, or gets none when the player gives up; the loading cover is shown until then.
class AccountAuthMng {
public:
    using Result = OwnedCall<const Account&>;
    static void LoginGoogle(Result result);
    static void AppleLogin(Result result);
};
