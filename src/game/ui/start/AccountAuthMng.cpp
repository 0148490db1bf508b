/*
 * Both sign-ins put up the loading cover, ask the phone and come together in end(), which takes
 * the cover away and hands the account on. Google's answer is used as it comes, while Apple's code
 * makes one more trip through the server.
 */
#include "game/ui/start/AccountAuthMng.h"

#include "engine/platform/Phone.h"
#include "game/core/Util.h"
#include "game/core/names/tips/account.h"
#include "game/rules/GameMng.h"

namespace {
// An empty id stands for failure. The caller gets that account too, after the tip, so it has to
// look at the id first.
void end(const AccountAuthMng::Result& result, const Account& account) {
    GameMng::HideLoading();
    if (account.id.empty()) Util::ShowTip(tips::signInFailed);
    result(account);
}
}  // namespace

void AccountAuthMng::LoginGoogle(Result result) {
    GameMng::ShowLoadinguiPanel();
    const auto take = [result](const Phone::Account& account) {
        end(result, {account.id, account.token, Account::Google});
    };
    Phone::current().signIn("google", {noOwner, take});
}

// Apple only gives a code. Our server asks there whose it is.
void AccountAuthMng::AppleLogin(Result result) {
    GameMng::ShowLoadinguiPanel();
    const auto fail = [result] { end(result, {}); };
    const auto take = [result](const JsonLogin& reply) {
        end(result, reply.isFine() ? Account{reply.other, reply.token, Account::Apple} : Account());
    };
    const auto ask = [take, fail](const Phone::Account& code) {
        if (code.id.empty()) return fail();
        ServerMng::Instance().ReqIosLogin(code.id, {noOwner, take}, {noOwner, fail});
    };
    Phone::current().signIn("apple", {noOwner, ask});
}
