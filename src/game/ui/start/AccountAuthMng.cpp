#include "game/ui/start/AccountAuthMng.h"

#include "engine/platform/Phone.h"
#include "engine/storage/KeyValueStore.h"
#include "game/net/SdkMng.h"
#include "game/rules/GameMng.h"

namespace {
enum LoginType { Google = 1, Apple = 2 };

void end(const AccountAuthMng::Result& result, LoginType type, const std::string& account) {
    GameMng::HideLoading();
    if (!account.empty()) {
        SdkMng::RememberAccount(account);
        KeyValueStore::instance().set("loginType", type);
    }
    result(!account.empty());
}
}  // namespace

void AccountAuthMng::LoginGoogle(Component& owner, Result result) {
    GameMng::ShowLoadinguiPanel();
    Phone::current().signIn(&owner, "google",
                            [=](const std::string& account) { end(result, Google, account); });
}

// Apple only gives a code. Our server asks there whose it is.
void AccountAuthMng::AppleLogin(Component& owner, Result result) {
    GameMng::ShowLoadinguiPanel();
    Phone::current().signIn(&owner, "apple", [&owner, result](const std::string& code) {
        if (code.empty()) return end(result, Apple, "");
        ServerMng::Instance().ReqIosLogin(code, owner.owned([result](const JsonLogin& reply) {
            end(result, Apple, reply.isFine() ? reply.other : "");
        }),
                                          owner.owned([result] { end(result, Apple, ""); }));
    });
}
