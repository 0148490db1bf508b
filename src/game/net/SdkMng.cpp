/*
 * Brings a player from the start scene into his game and out again, and lets no account change
 * happen before his uploads are through. A login first delivers what an earlier session left
 * unsent, then asks the server for the save, and AfterLoginSuccess loads it and fires
 * events::enterGame. Leaving and linking wait for IsSaved() too, while the upload loop of the same
 * class empties the queue. The login can end during such a wait, so the routines look at IsLogin
 * again before they go on.
 */
#include "game/net/SdkMng.h"

#include "engine/base/Log.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "engine/object/World.h"
#include "engine/platform/Device.h"
#include "engine/storage/Files.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/storage/ProtectedStore.h"
#include "engine/template/Scenes.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/Config.h"
#include "game/core/EventRecord.h"
#include "game/core/LocalServer.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/account.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/protocol.h"
#include "game/core/names/settings/account.h"
#include "game/core/names/tips/account.h"
#include "game/core/names/tips/letters.h"
#include "game/core/names/tips/payments.h"
#include "game/core/panels/PanelMng.h"
#include "game/net/AdsManager.h"
#include "game/net/OnceRequests.h"
#include "game/net/OnlineGiftMng.h"
#include "game/player/CacheUserData.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/UserData.h"

COMPONENT(SdkMng);

namespace {
// All that a login needs: protected, and never logged.
constexpr std::string_view storedAccount = "authpid", storedToken = "authtoken";
constexpr std::string_view storedService = "loginType";
constexpr std::string_view comesAlone = "accountAlone";
constexpr float secondsUntilLinkedAgain = 1.0f;
// With one second for each try, Leave gives up after about three seconds.
constexpr int triesAtLeaving = 3;
constexpr double secondsOfOneTry = 1.0;

// Start and end of the hidden treasure, then of the recharge rewards. What is no pair of times stays as it
// was.
void SetOtherData(std::string_view other) {
    // The pairs stand in the same order as the windows. "100|200|x|400" sets the first one to 100
    // and 200 and skips the second, because x is no number. With "100|200|300" the loop ends after
    // the first, as index 3 is missing.
    const std::vector<std::string_view> parts = split(other, '|');
    const Question<void(int, int)>* const windows[] = {&SdkMng::SetMizangTime, &SdkMng::SetLeichongTime};
    for (std::size_t i = 0; i < std::size(windows) && 2 * i + 1 < parts.size(); ++i) {
        const std::optional<int> start = parseInt(parts[2 * i]), end = parseInt(parts[2 * i + 1]);
        if (start && end) (*windows[i])(*start, *end);
    }
}

// By number: the account's id would be a way in for whoever reads the device's small notes. Each server
// counts its players anew, and notes of the first one have always been without its own number.
std::string ownName() {
    // Player 57 is "57" on server 1 and "57@3" on server 3. A change of this form would cut
    // players off from the notes they already have.
    const std::string player = std::to_string(*ServerMng::Uid);
    return ServerMng::serverId == 1 ? player : player + "@" + std::to_string(ServerMng::serverId);
}
}  // namespace

// Answers what the rooms below ask about the account.
void SdkMng::onInstance() {
    TimeMng::serverUrl = ServerMng::ServerUrl;
    TimeMng::isLoggedIn = [] { return *IsLogin; };
    CacheUserData::userId = ownName;
    Util::account = []() -> std::optional<Util::Account> {
        if (!IsLogin) return std::nullopt;
        return Util::Account{ServerMng::serverId, std::to_string(*ServerMng::Uid)};
    };
    ItemMng::uploadSoon = [] { Instance().ReqServerUploadData(true); };
    listen(Scenes::loaded, [this](const std::string& scene) {
        if (scene == "StartScene") explain();
    });
}

// Why the player is back at the start, or what is wrong with his game.
void SdkMng::explain() {
    // Returns before the two reasons below are taken, so they are still there for a later visit to
    // the start scene.
    if (Device::id().empty()) return ServerMng::ShowNotice(LocalLanguage::GetTips(tips::storageFull));
    // Both reasons are used up here, though one notice at most is shown. A lost save goes first,
    // and a replaced session is then not told later either.
    const bool isReplaced = std::exchange(wasReplaced, false);
    const std::optional<LocalServer::Loss> loss = LocalServer::takeLoss();
    if (loss && loss->day.empty()) {
        ServerMng::ShowNotice(LocalLanguage::GetTips(tips::gameBegunAnew));
    } else if (loss) {
        ServerMng::ShowNotice(LocalLanguage::GetTipsFormat(tips::gameRestored, loss->day));
    } else if (isReplaced) {
        ServerMng::ShowNotice(LocalLanguage::GetTips(tips::playedElsewhere));
    }
}

// ---- login ----

void SdkMng::RememberAccount(const Account& account) {
    // An empty account clears id and token, after which HasAccount() is false. The service is left
    // alone in that case, so usedService() still knows the last sign-in.
    ProtectedStore::instance().set(storedAccount, account.id);
    ProtectedStore::instance().set(storedToken, account.token);
    KeyValueStore::instance().set(comesAlone, 0);
    if (account.service != Account::None) KeyValueStore::instance().set(storedService, account.service);
}

bool SdkMng::HasAccount() {
    const ProtectedStore& store = ProtectedStore::instance();
    // A guest has no token and is known by his id "none". Anybody else counts only with a token.
    return store.text(storedAccount) == guest || !store.text(storedToken).empty();
}

Account::Service SdkMng::usedService() {
    return static_cast<Account::Service>(KeyValueStore::instance().number(storedService));
}

void SdkMng::CallLogin() {
    const ProtectedStore& store = ProtectedStore::instance();
    ReqServerLoginWithAccount(store.text(storedAccount), store.text(storedToken));
}

void SdkMng::ReqServerLoginWithAccount(const std::string& userId, const std::string& token) {
    // An id that is lost with this run would make a stranger of the player.
    if (Device::id().empty()) return ServerMng::ShowNotice(LocalLanguage::GetTips(tips::storageFull));
    PanelMng::ShowLoadinguiPanel();
    // From here on a guest is an empty id, which is what IsGuest() tests. A device that remembers
    // nothing gives the same through CallLogin.
    start(logIn(userId == guest ? "" : userId, token));
}

// The start scene also opens while somebody plays, such as for another language. What he has done must be on
// the server before it answers with his save.
Routine SdkMng::logIn(std::string userId, std::string token) {
    if (IsLogin) {
        ReqServerUploadData(false);
        // Unlike leaving, this has no time limit: it ends when the queue is empty or the login is
        // over.
        co_await waitUntil([] { return IsSaved() || !IsLogin; });
        if (!IsLogin) co_return PanelMng::HideLoading();  // he plays elsewhere by now
    }
    Logout();
    // The login is asked for only when sendUnsent calls back. If the leftovers can't be delivered
    // it ends in ReqServerLoginFail instead, which also takes the loading panel away.
    sendUnsent({this, [this, userId, token] { askForLogin(userId, token); }});
}

void SdkMng::askForLogin(const std::string& userId, const std::string& token) {
    ServerMng::UserId = userId;
    const auto take = [this](const JsonLogin& reply) {
        PanelMng::HideLoading();
        ReqServerLoginSuccessWithAccount(reply);
    };
    // Set by leaveWhenSaved when a guest or another player left for a named account.
    const bool alone = KeyValueStore::instance().number(comesAlone) != 0;
    ServerMng::Instance().ReqLogin(token, alone, {this, take}, {this, &SdkMng::ReqServerLoginFail});
}

void SdkMng::ReqServerLoginFail() {
    PanelMng::HideLoading();
    // Requests may fail because the device is full, and then advice about the connection would not
    // help.
    const int trouble = Files::hasRoom() ? tips::noConnection : tips::storageFull;
    if (!NetMng::isBanned) ServerMng::ShowNotice(LocalLanguage::GetTips(trouble));
}

void SdkMng::ReqServerLoginSuccessWithAccount(const JsonLogin& reply) {
    if (reply.rlt == protocol::signInAgain) return askToSignInAgain();
    if (!reply.isFine()) return ServerMng::ShowNotice("login:" + reply.err);
    const bool hasSave = reply.data.isObject();
    // An object is a save and null is a new player. Anything else is refused before a single value
    // of the player is set, so a broken answer can't pass for an empty game.
    if (reply.uid <= 0 || reply.time <= 0 || (!hasSave && !reply.data.isNull())) {
        Log::error("the server's answer to the login makes no sense");
        return ServerMng::ShowNotice(LocalLanguage::GetTips(tips::noConnection));
    }
    ServerMng::Uid = reply.uid;
    ServerMng::NickName = reply.nickName;
    CacheUserData::UpdateName(*ServerMng::NickName);
    // Must come before the login time is recorded and before AfterLoginSuccess, since both use
    // TimeMng::Now().
    TimeMng::SetServerTime(reply.time);
    TimeMng::RecordLoginTime(TimeMng::Now());
    SetOtherData(reply.other);
    if (!reply.param.empty()) ParseParam(reply.param);
    AfterLoginSuccess(reply.data);
}

// What proved his account counts no more, and never will again.
void SdkMng::askToSignInAgain() {
    RememberAccount({});
    Util::ShowTip(tips::signInAgain);
    open(panels::login);
}

void SdkMng::AfterLoginSuccess(const Json& data) {
    IsLogin = true;
    saveServer = ServerMng::ServerUrl();
    // By now sendUnsent has delivered these leftovers or given them up. Kept any longer, they
    // would be sent again before the next login.
    forgetUnsent();
    ExcelDB& db = ExcelDB::Instance();
    if (data.isObject()) {
        // Emptied first, so that no row from before mixes with the save that the server sent.
        ExcelDB::ownSave().clear();
        UserData::TransferData(data, ExcelDB::ownSave());
    } else {
        db.LoadDataDB();
    }
    // The result is dropped: asking for the changes marks the loaded rows as reported, and the
    // first upload holds only what changes afterwards.
    db.GetAllDbChangeData(*ServerMng::UserId);  // the server has these rows
    TimeMng::beginPeriods();                    // what is booked from here on counts for today
    OnlineGiftMng::InitData();
    OnceRequests::begin();
    settlePurchases();
    // Comes last, so listeners find the save, the periods and the gift times ready.
    fire(events::enterGame);
}

// ---- accounts ----

void SdkMng::Leave(const Account& next) {
    if (!IsLogin) return;
    PanelMng::ShowLoadinguiPanel();
    ReqServerUploadData(false);
    start(leaveWhenSaved(next));
}

Routine SdkMng::leaveWhenSaved(Account next) {
    for (int i = 0; i < triesAtLeaving && !IsSaved(); ++i) {
        // Forgets the request under way and the pause after a failure, so each round really sends
        // the oldest upload again.
        tryAgainNow();
        const double end = World::current().realSeconds() + secondsOfOneTry;
        co_await waitUntil([end] { return IsSaved() || World::current().realSeconds() >= end; });
    }
    // The session was ended meanwhile, and whoever ended it has already led the player away. The
    // device keeps its account as it was.
    if (!IsLogin) co_return;
    if (IsSaved()) {
        RememberAccount(next);
        // Has to follow RememberAccount, which sets this note back to 0.
        KeyValueStore::instance().set(comesAlone, next.id.empty() ? 0 : 1);
        co_return GoBackStart();
    }
    PanelMng::HideLoading();
    ServerMng::ShowNotice(LocalLanguage::GetTips(tips::noConnection));
}

void SdkMng::LinkAccount(const Account& account, OwnedCall<bool> linked) {
    if (!IsLogin) return;
    PanelMng::ShowLoadinguiPanel();
    start(linkWhenSaved(account, std::move(linked)));
}

Routine SdkMng::linkWhenSaved(Account account, OwnedCall<bool> linked) {
    ReqServerUploadData(false);
    co_await waitUntil([] { return IsSaved() || !IsLogin; });
    if (!IsLogin) co_return PanelMng::HideLoading();
    // Set only after the wait. While it is true CheckUploadData sends nothing and leaves
    // shouldUploadData on, so IsSaved() could not become true.
    isLinking = true;
    RememberAccount(account);  // the game may be killed when the server has it, but we don't know
    askForLink(account, linked);
}

// Until there is an answer: nobody else can know whose game it is now.
void SdkMng::askForLink(const Account& account, const OwnedCall<bool>& linked) {
    // Settles whose game it is. A success gives the player the new id, so he is no guest any more;
    // a refusal puts the guest back in place of the account that linkWhenSaved had stored. Changes
    // held back meanwhile go out with a later pass of the upload loop.
    const auto end = [account](bool isLinked) {
        PanelMng::HideLoading();
        isLinking = false;
        if (isLinked)
            ServerMng::UserId = account.id;
        else
            RememberAccount({guest});
    };
    const auto take = [end, linked](const JsonCommonData& reply) {
        // Before the callback, so that it finds isLinking off and UserId settled.
        end(reply.isFine());
        if (reply.rlt == protocol::signInAgain) return Util::ShowTip(tips::signInAgain);
        linked(reply.isFine());
    };
    // Without an answer the same request goes out again a second later, as often as needed, and
    // the loading panel stays until end() runs.
    const auto tryAgain = [=, this] {
        if (NetMng::isBanned) return end(false);  // he has been told
        after(secondsUntilLinkedAgain, [=, this] {
            if (isLinking) askForLink(account, linked);
        });
    };
    ServerMng::Instance().ReqLinkAccount(account.id, account.token, {this, take}, {this, tryAgain});
}

void SdkMng::ReqServerBindAccount(const std::string& account, const std::string& password) {
    CacheUserData::UpdateGuestInfo(account, password);
    if (!IsLogin) return;
    // Success is silent here; a refusal is shown only if the server gives a text for it.
    const auto tellTrouble = [](const JsonCommonData& reply) {
        if (!reply.isFine() && !reply.err.empty()) Util::ShowTip(reply.err);
    };
    ServerMng::Instance().ReqBindAccount(account, password, {this, tellTrouble});
}

void SdkMng::ReqServerGetRefCode() {
    if (!IsLogin) return;
    const auto keep = [](const JsonGetRefCode& reply) {
        if (!reply.isFine()) return;
        // The gift is taken over even when the code is missing, but the event needs a code.
        if (!reply.item.empty()) Config::RefGift = reply.item;
        if (reply.code.empty()) return;
        Config::RefCode = reply.code;
        fire(events::referralCodeKnown);
    };
    ServerMng::Instance().ReqGetRefCode({this, keep});
}

std::string SdkMng::GetFileSign() {
    // A guest's UserId is empty, so his device stands in for it. User "abc" on server 3 is signed
    // as "3abc".
    const std::string owner = IsGuest() ? Device::id() : *ServerMng::UserId;
    return NetMng::GetSign(std::to_string(ServerMng::serverId) + owner, Config::AppKey());
}

void SdkMng::SaveFileSign() {
    KeyValueStore::instance().set("fileSign" + std::to_string(*ServerMng::Uid), GetFileSign());
}

// ---- the device ----

// Reports stay on the device, in the log: players send it when they ask for help.
void SdkMng::InitCrashReport() { Log::keepCrashes(); }

void SdkMng::CallShowAd(OwnedCall<> callback, OwnedCall<> failure, std::string_view source) {
    // Counted before the advert is shown, so tries that fail are in the number too.
    EventRecord::TrackEvent("ad_start", "src", source);
    AdsManager::Instance().ShowAd(std::move(callback), std::move(failure));
}

void SdkMng::ReqAdsReward(const std::string& startTime, const std::string& endTime, OwnedCall<> callback) {
    PanelMng::ShowLoadinguiPanel();
    // The reply owns the callback, and only a confirmed advert calls it. A refusal or a lost
    // connection ends in a notice without the reward.
    const auto take = [callback = std::move(callback)](const JsonCommonData& reply) {
        PanelMng::HideLoading();
        reply.isFine() ? callback() : ServerMng::ShowNotice("ReqAdsReward: " + reply.err);
    };
    const auto fail = [] {
        PanelMng::HideLoading();
        if (!NetMng::isBanned) ServerMng::ShowNotice(LocalLanguage::GetTips(tips::advertNotCounted));
    };
    ServerMng::Instance().ReqAdsReward(startTime, endTime, {this, take}, {this, fail});
}

void SdkMng::CallShake(int milliseconds) {
    if (SettingMng::Get(settings::vibrationOff) != 0 || !TimeMng::IsCanVibrate()) return;
    // Noted only for a vibration that really happens; one stopped by the checks above leaves the
    // last time as it was.
    if (Config::IsVibrateCheckWithSpac) CacheUserData::UpdateLastVibrateTimes(TimeMng::Now());
    Device::vibrate(milliseconds);
}
