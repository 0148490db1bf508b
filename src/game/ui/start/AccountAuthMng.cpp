#include "game/ui/start/AccountAuthMng.h"

#include "engine/platform/Phone.h"
#include "engine/storage/KeyValueStore.h"
#include "game/net/SdkMng.h"
#include "game/rules/GameMng.h"

namespace {
constexpr std::string_view usedService = "loginType";
enum LoginType { Google = 1, Apple = 2 };

void end(const AccountAuthMng::Result& result, LoginType type, const Phone::Account& account) {
    GameMng::HideLoading();
    if (!account.id.empty()) {
        SdkMng::RememberAccount(account.id, account.token);
        KeyValueStore::instance().set(usedService, type);
    }
    result(!account.id.empty());
}
}  // namespace

void AccountAuthMng::LoginGoogle(Result result) {
    GameMng::ShowLoadinguiPanel();
    const auto take = [result](const Phone::Account& account) { end(result, Google, account); };
    Phone::current().signIn("google", {noOwner, take});
}

// Apple only gives a code. Our server asks there whose it is.
void AccountAuthMng::AppleLogin(Result result) {
    GameMng::ShowLoadinguiPanel();
    const auto fail = [result] { end(result, Apple, {}); };
    const auto take = [result](const JsonLogin& reply) {
        end(result, Apple, reply.isFine() ? Phone::Account{reply.other, reply.token} : Phone::Account());
    };
    const auto ask = [take, fail](const Phone::Account& code) {
        if (code.id.empty()) return fail();
        ServerMng::Instance().ReqIosLogin(code.id, {noOwner, take}, {noOwner, fail});
    };
    Phone::current().signIn("apple", {noOwner, ask});
}

std::string_view AccountAuthMng::lastService() {
    const int type = KeyValueStore::instance().number(usedService);
    return type == Google ? "Google" : type == Apple ? "Apple" : "";
}
