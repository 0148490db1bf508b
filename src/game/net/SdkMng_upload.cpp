#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <thread>

#include "engine/base/Log.h"
#include "engine/base/numbers.h"
#include "engine/net/Http.h"
#include "engine/object/World.h"
#include "engine/storage/ProtectedStore.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/Config.h"
#include "game/core/MPackageSetting.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/panels/RewardTipCtrl.h"
#include "game/net/MailMng.h"
#include "game/net/OnceRequests.h"
#include "game/net/SdkMng.h"
#include "game/player/redrawWithSave.h"

// One report of changes after the other: the first one goes until the server says that it has stored it.
// Reports are what to write, not what to add, and they are numbered: one that arrives twice, or late, does no
// harm.

namespace {
constexpr double passSeconds = 0.2;
constexpr double fewestSecondsBetween = 1.0;
constexpr double secondsUntilNextTry = 1.0;
constexpr double secondsUntilLate = 2.0;                     // for an answer
constexpr std::string_view unsentUploads = "unsentUploads";  // they say whose they are: protected
constexpr int mostFailedLogins = 3;                          // for what the server does not take
constexpr int triesAtQuit = 3;                               // each of them takes a second at most
constexpr std::chrono::seconds oneTryAtQuit{1};

// Over the scene in which an upload has failed, until one arrives. It ends with that scene, and the next one
// gets its own.
class AwayCover : public WorldPart {
public:
    static AwayCover& current() { return World::current().part<AwayCover>(); }
    void show() {
        if (!std::exchange(isShown, true)) PanelMng::ShowLoadinguiPanel();
    }
    void hide() {
        if (std::exchange(isShown, false)) PanelMng::HideLoading();
    }

private:
    void onSceneEnd() override { isShown = false; }
    bool isShown = false;
};

// "source#kind#reward#name"; a name may hold any sign. Whoever has chosen none is told by his number.
void showBroadcast(const RewardTipJson& tip) {
    std::string_view content = tip.content;
    std::string_view parts[3];
    for (std::string_view& part : parts) {
        const std::size_t end = content.find('#');
        if (end == content.npos) return;
        part = content.substr(0, end);
        content.remove_prefix(end + 1);
    }
    const std::optional<int> source = parseInt(parts[0]), kind = parseInt(parts[1]);
    if (!source || !kind) return;
    UserInfo finder;
    finder.Uid = tip.uid;
    if (content != std::to_string(tip.uid)) finder.NickName.take(content);
    const std::string line = RewardTipCtrl::GetTip(*source, *kind, parts[2], ServerMng::nameOf(finder));
    if (!line.empty()) PanelMng::ShowRewardTip(line);
}

// Everything else comes from somebody in between, such as the login page of a hotel.
bool isFromServer(const std::string& text) {
    return text == "1" || text == "2" || Json::parse(text).has("rlt");
}

// The blanks between what has changed. Those in the names of an account or a device tell whose save it is.
void leaveOutLayout(std::string& changes) {
    const auto names = changes.begin() + static_cast<std::ptrdiff_t>(changes.rfind(R"(,"userId":")"));
    changes.erase(std::remove(changes.begin(), names, ' '), names);
}

void takeNews(const UploadDataResp& reply) {
    if (!reply.isFine() || reply.data.empty()) return;
    if (!NetMng::Instance().CheckRandAndSign(reply.rand, reply.sign, reply.data)) return;
    const UserTickData news = readRecord<UserTickData>(Json::parse(reply.data));
    if (!news.mails.empty()) MailMng::Instance().AddMails(news.mails);
    for (const RewardTipJson& tip : news.tips) showBroadcast(tip);
    for (const ChatJson& chat : news.chats) {
        Log::info(fmt::format("chat {}: {}, channel:{}, toUid: {}, time: {}", chat.uid, chat.content,
                              chat.channel, chat.toUid, chat.time));
    }
}
}  // namespace

void SdkMng::ReqServerUploadData(bool checkTime) {
    if (!IsLogin) return;
    shouldUploadData = true;
    if (!checkTime) CheckUploadData();
}

void SdkMng::uploadWithSave(Component& page) {
    redrawWithSave(page, [] { Instance().ReqServerUploadData(true); });
}

// In real time: a battle that is paused for a choice must not hold back what it has earned.
Routine SdkMng::DoSendUploadData() {
    while (true) {
        const bool isTime = World::current().realSeconds() >= lastUploadTime + fewestSecondsBetween;
        if (shouldUploadData && isTime) CheckUploadData();
        sendHead();
        if (isWaitingRespond && World::current().realSeconds() >= headSent + secondsUntilLate) keepUnsent();
        co_await waitRealSeconds(passSeconds);
    }
}

void SdkMng::CheckUploadData() {
    shouldUploadData = *isLinking;
    if (isLinking) return;
    lastUploadTime = World::current().realSeconds();
    std::string changes = ExcelDB::Instance().GetAllDbChangeData(*ServerMng::UserId);
    if (changes.empty()) {
        if (IsSaved()) settle();  // somebody has asked while the last ones were on their way
        return;
    }
    leaveOutLayout(changes);
    uploadDataQueue->push_back({++*uploadsMade, std::move(changes)});
    if (*keptUpTo > 0) keepUnsent();  // the server is away
}

void SdkMng::sendHead() {
    if (uploadDataQueue->empty() || isWaitingRespond || World::current().realSeconds() < nextTry) return;
    isWaitingRespond = true;
    headSent = World::current().realSeconds();
    const Upload& head = uploadDataQueue->front();
    const auto take = [this, number = head.number](const std::string& text) {
        if (isHead(number)) takeReply(text);
    };
    const auto fail = [this, number = head.number] {
        if (isHead(number)) uploadFailed();
    };
    post({*saveServer, *NetMng::session, {}}, head, {this, take}, {this, fail});
}

void SdkMng::post(const Unsent& from, const Upload& upload, NetMng::TextReply take, NetMng::Failure fail) {
    Json body;
    body.set("sign", NetMng::GetSign(upload.changes, Config::AppKey())).set("data", upload.changes);
    NetMng::Headers headers;
    if (!from.session.empty())
        headers.emplace_back("Upload", from.session + "." + std::to_string(upload.number));
    const std::string server = from.server.empty() ? MPackageSetting::GameServerURL() : from.server;
    NetMng::Instance().HttpSendJson(NetMng::address(server, "datachange"), body, std::move(take),
                                    std::move(fail), headers);
}

// What was sent twice is answered twice.
bool SdkMng::isHead(int number) {
    return !uploadDataQueue->empty() && uploadDataQueue->front().number == number;
}

// "1": this login is over. "2": stored. Else news, and stored.
void SdkMng::takeReply(const std::string& text) {
    if (text == "1") return endReplacedSession();
    if (!isFromServer(text)) return uploadFailed();
    isWaitingRespond = false;
    AwayCover::current().hide();
    uploadDataQueue->pop_front();
    if (text != "2") takeNews(readRecord<UploadDataResp>(Json::parse(text)));
    if (IsSaved()) settle();
}

void SdkMng::settle() {
    if (std::exchange(*keptUpTo, 0) > 0) forgetUnsent();
    OnceRequests::settle();
    settlePurchases();
}

void SdkMng::uploadFailed() {
    isWaitingRespond = false;
    nextTry = World::current().realSeconds() + secondsUntilNextTry;
    keepUnsent();
    AwayCover::current().show();
}

// ---- what the server could not be told before the game was closed ----

// Whoever sees no answer closes the game, and what he has done must not end with it.
void SdkMng::keepUnsent() {
    const int last = uploadDataQueue->back().number;
    if (std::exchange(*keptUpTo, last) == last) return;
    const bool isOurs = *saveServer == MPackageSetting::GameServerURL();  // which may be elsewhere by then
    const Unsent all{
        isOurs ? "" : *saveServer, *NetMng::session, {uploadDataQueue->begin(), uploadDataQueue->end()}};
    ProtectedStore::instance().set(unsentUploads, writeRecord(all));
}

void SdkMng::forgetUnsent() {
    ProtectedStore& store = ProtectedStore::instance();
    if (!store.text(unsentUploads).empty()) store.set(unsentUploads, "");
}

// Before the next login, which ends the one that it belongs to.
void SdkMng::sendUnsent(const OwnedCall<>& done) {
    sendUnsent(readRecord<Unsent>(Json::parse(ProtectedStore::instance().text(unsentUploads))), done);
}

void SdkMng::sendUnsent(Unsent left, const OwnedCall<>& done) {
    if (left.uploads.empty() || left.session.empty()) return done();
    const Upload first = left.uploads.front();
    left.uploads.erase(left.uploads.begin());
    // Whoever logs in now loses it. But what the server never takes must not keep him out for good.
    const auto fail = [this, done] { failedLogins++ < mostFailedLogins ? ReqServerLoginFail() : done(); };
    const auto take = [=, this](const std::string& text) {
        if (text == "1") return done();  // he has played elsewhere since
        isFromServer(text) ? sendUnsent(left, done) : fail();
    };
    post(left, first, {this, take}, {this, fail});
}

void SdkMng::endReplacedSession() {
    wasReplaced = true;
    GoBackStart();
    if (IsLogin) Logout();
}

void SdkMng::onFocus(bool hasFocus) {
    if (!hasFocus) ReqServerUploadData(false);
}

// A server that hangs must not use up all the time that there is.
void SdkMng::tryAgainNow() {
    isWaitingRespond = false;
    nextTry = 0.0;
    sendHead();
}

// Nobody plays any more, so the last changes may take their time, but not for ever.
void SdkMng::onQuit() {
    ReqServerUploadData(false);
    for (int i = 0; i < triesAtQuit && !uploadDataQueue->empty(); ++i) {
        tryAgainNow();
        const auto end = std::chrono::steady_clock::now() + oneTryAtQuit;
        while (!uploadDataQueue->empty() && std::chrono::steady_clock::now() < end) {
            nextTry = 0.0;  // the world's time stands still
            sendHead();
            Http::current().beforeFrame(0.0f);
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
    }
    if (!uploadDataQueue->empty()) keepUnsent();
}
