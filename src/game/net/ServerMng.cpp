/*
 * Finds the game server and sends it the requests for login, account, mails and codes.
 * ReqServerList fills ServerList, Choose remembers the id and address of one server, and ServerUrl
 * hands that address to later requests such as the notice list and the mail rewards; until a
 * choice is made it gives the package's own address. The server list, the start notice and the iOS
 * login go to the package's address even after a choice. Most requests only gather their
 * parameters and leave the sending to pass.
 */
#include "game/net/ServerMng.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/storage/Url.h"
#include "game/core/Config.h"
#include "game/core/MPackageSetting.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/names/tips/common.h"
#include "game/core/panels/PanelMng.h"
#include "game/net/requests.h"
#include "game/player/TimeMng.h"

COMPONENT(ServerMng);

namespace {
// Whoever logs in there hands over the account: only to an address that nobody can listen to.
bool isSafe(const ServerData& server) {
    // An address that can't be parsed gives no Url and is turned down like an unencrypted one.
    // Without https only this very machine is accepted, which a local server needs.
    const std::optional<Url> url = Url::parse(server.ip);
    if (url && (url->scheme == "https" || url->isThisMachine())) return true;
    Log::errorOnce("the address of server " + std::to_string(server.serverId) + " is not encrypted");
    return false;
}

// What may be done once a day begins anew with the player's own.
std::pair<std::string_view, std::string> zone() {
    // Sent in hours, not seconds. The number is built as a string of its own because the pair
    // outlives this call.
    return {"zone", std::to_string(TimeMng::zoneSeconds() / TimeMng::hourSeconds)};
}
}  // namespace

// ---- the server, and who is logged in ----

std::string ServerMng::ServerUrl() {
    return chosenUrl.empty() ? MPackageSetting::GameServerURL() : chosenUrl;
}

// Id and address are copied, so the choice outlasts ServerList being replaced by a later
// ReqServerList. Set them together: GetServerData searches by the id, while requests go to the
// address.
void ServerMng::Choose(const ServerData& server) {
    serverId = server.serverId;
    chosenUrl = server.ip;
}

// The pointer leads into ServerList, so don't keep it: the next ReqServerList replaces the list.
// It is null when no entry has the chosen id, for example before a list has come, as serverId
// starts at 1.
const ServerData* ServerMng::GetServerData() {
    const auto found = std::find_if(ServerList.begin(), ServerList.end(),
                                    [](const ServerData& server) { return server.serverId == serverId; });
    if (found != ServerList.end()) return &*found;
    Log::error("GetServerData " + std::to_string(serverId) + " is null");
    return nullptr;
}

namespace {
// An empty name with uid 42 becomes the tip's text in the player's language, followed by " 42"; a
// chosen name is shown as it is.
std::string nameOr(const std::string& chosen, int uid) {
    return chosen.empty() ? LocalLanguage::GetTips(tips::unnamed) + " " + std::to_string(uid) : chosen;
}
}  // namespace

std::string ServerMng::GetNickName() { return nameOr(NickName, Uid); }
std::string ServerMng::nameOf(const UserInfo& user) { return nameOr(user.NickName, user.Uid); }

void ServerMng::ShowNotice(std::string text) {
    PanelMng::ShowMsgBoxPanel(MsgBoxType::Notice, std::move(text), LocalLanguage::GetTips(tips::confirm));
}

// ---- before the login ----

void ServerMng::ReqServerList(OwnedCall<> success, Failure failure) {
    NetMng::Parameters parameters;
    if (Config::Testing || Config::UseTestServer) parameters.emplace_back("test", "1");
    // The reply comes after this method has returned, so both callbacks are copied into the
    // lambda.
    const auto take = [=](const std::string& text) {
        // Read into a list of its own, so that ServerList stays as it was until the new one has
        // proved usable.
        std::vector<ServerData> list;
        JsonFieldReader::read(Json::parse(text)["list"], list);
        std::erase_if(list, [](const ServerData& server) { return !isSafe(server); });
        // Reached when the server sent no entries, but also when isSafe has turned all of them
        // down. With three entries and one refused, the other two go on. Returning here is what
        // keeps ServerList from being replaced by an empty list.
        if (list.empty()) return failure();
        // Must be set before success, whose caller may want to choose from it at once.
        ServerList = std::move(list);
        success();
    };
    const std::string url = NetMng::address(MPackageSetting::GameServerURL(), "serverlist", parameters);
    NetMng::Instance().HttpSendUrlNoCheckSign(url, {this, take}, failure);
}

void ServerMng::readNotice(const std::string& url, Success<NoticeItemData> success) {
    // A notice without content ends here without a call, so no caller may wait for one before
    // going on.
    const auto take = [success = std::move(success)](const std::string& text) {
        const NoticeItemData notice = readRecord<NoticeItemData>(Json::parse(text));
        if (!notice.content.empty()) success(notice);
    };
    NetMng::Instance().HttpSendUrlNoCheckSign(url, {this, take}, {});
}

void ServerMng::ReqStartNotice(Success<NoticeItemData> success) {
    readNotice(NetMng::address(MPackageSetting::GameServerURL(), "dl/NoticeAll.json"), std::move(success));
}

void ServerMng::ReqStopNotice(Success<NoticeItemData> success) {
    // Comes from the hot update address, since the game server may be the one that is down.
    // Without such an address nothing is asked, and success isn't called.
    const std::string place = Config::HotUpdateCfgURL();
    if (!place.empty()) readNotice(NetMng::address(place, "NoticeStop.json"), std::move(success));
}

void ServerMng::ReqIosLogin(const std::string& authCode, Success<JsonLogin> success, Failure failure) {
    const std::string url =
        NetMng::address(MPackageSetting::GameServerURL(), "ioslogin", {{"authCode", authCode}});
    NetMng::Instance().HttpSendUrl(url, reading(std::move(success)), std::move(failure));
}

void ServerMng::ReqLogin(const std::string& token, bool alone, Success<JsonLogin> success, Failure failure) {
    // The serverId is the one from Choose, so the choice has to come before the login.
    NetMng::Parameters parameters{{"serverId", std::to_string(serverId)},
                                  {"version", std::string(MPackageSetting::bundleversion)},
                                  zone()};
    // An empty token and a false `alone` are left out altogether instead of being sent as empty or
    // "0".
    if (!token.empty()) parameters.emplace_back("token", token);
    if (alone) parameters.emplace_back("alone", "1");
    pass("login", parameters, std::move(success), std::move(failure));
}

// ---- account, mails, codes ----

void ServerMng::ReqLinkAccount(const std::string& account, const std::string& token,
                               Success<JsonCommonData> success, Failure failure) {
    pass("linkaccount", {{"account", account}, {"token", token}}, std::move(success), std::move(failure));
}

void ServerMng::ReqBindAccount(const std::string& account, const std::string& password,
                               Success<JsonCommonData> success, Failure failure) {
    pass("bindaccount", {{"account", account}, {"password", password}}, std::move(success),
         std::move(failure));
}

void ServerMng::ReqChangeName(const std::string& nickName, Success<JsonCommonData> success, Failure failure) {
    pass("changename", {{"nickname", nickName}}, std::move(success), std::move(failure));
}

void ServerMng::ReqNoticelist(Success<JsonNoticelist> success, Failure failure) {
    // Unlike readNotice this hands on a record without entries too, so the caller must be ready
    // for an empty one.
    const auto take = [success = std::move(success)](const std::string& text) {
        success(readRecord<JsonNoticelist>(Json::parse(text)));
    };
    NetMng::Instance().HttpSendUrlNoCheckSign(NetMng::address(ServerUrl(), "noticelist", {zone()}),
                                              {this, take}, std::move(failure));
}

void ServerMng::ReqDoMailReward(const std::string& mailIds, int state, Json claimed,
                                Success<JsonCommonData> success, Failure failure) {
    // Built on an empty base, because the two ways below need it differently: the plain request
    // puts ServerUrl() in front, while OnceRequests takes it without a server.
    const std::string address =
        NetMng::address("", "domail", {{"mailId", mailIds}, {"state", std::to_string(state)}});
    // Null means that there is nothing to book, and a plain request will do. Otherwise the claimed
    // rewards go along to OnceRequests, so a caller that passes null for a mail with rewards
    // leaves out their booking.
    if (claimed.isNull()) {
        NetMng::Instance().HttpSendUrl(ServerUrl() + address, reading(std::move(success)),
                                       std::move(failure));
    } else {
        OnceRequests::Instance().ask(address, std::move(claimed), reading(std::move(success)),
                                     std::move(failure));
    }
}

void ServerMng::ReqUseGift(const std::string& giftCode, Success<JsonUseGift> success, Failure failure) {
    pass("usegift", {{"giftCode", giftCode}}, std::move(success), std::move(failure));
}

void ServerMng::ReqGetRefCode(Success<JsonGetRefCode> success, Failure failure) {
    pass("getrefcode", {}, std::move(success), std::move(failure));
}

void ServerMng::ReqUseRefCode(const std::string& code, Success<JsonUseGift> success, Failure failure) {
    pass("userefcode", {{"code", code}}, std::move(success), std::move(failure));
}

void ServerMng::ReqItemChange(const Json& lines, Success<JsonCommonData> success, Failure failure) {
    // The whole array travels as the text of one parameter, not as one parameter for each line.
    pass("itemchange", {{"data", lines.compact()}}, std::move(success), std::move(failure));
}

void ServerMng::ReqAdsReward(const std::string& startTime, const std::string& endTime,
                             Success<JsonCommonData> success, Failure failure) {
    pass("adsreward", {{"starttime", startTime}, {"endtime", endTime}, {"ecpm", "0"}}, std::move(success),
         std::move(failure));
}

void ServerMng::ReqAddTips(const std::string& content) {
    // Nobody waits for the outcome. The reply type has to be named here, because it can't be
    // deduced from two empty callbacks.
    pass<JsonCommonData>("addtips", {{"content", content}}, {}, {});
}
