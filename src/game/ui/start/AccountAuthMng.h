#pragma once
#include <functional>

class Component;

// Signs the player in with an account that he has elsewhere. The device remembers it, and the next login uses
// it. Whoever asks is answered once, as long as he is there; the loading cover is shown until then.
class AccountAuthMng {
public:
    using Result = std::function<void(bool isSignedIn)>;
    static void LoginGoogle(Component& owner, Result result);
    static void AppleLogin(Component& owner, Result result);
};
