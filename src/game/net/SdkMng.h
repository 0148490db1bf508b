#pragma once
#include <deque>
#include <string>

#include "engine/base/Log.h"
#include "engine/object/OwnedCall.h"
#include "engine/storage/JsonRecord.h"
#include "game/net/ServerMng.h"

// What somebody signs in with.
struct Account {
    enum Service { None, Google, Apple };  // the numbers are stored

    std::string id;
    std::string token{};  // proves that it is his
    Service service = None;
};

// The player's login, and the way of every change in his save to the server.
class SdkMng : public MonoSingleton<SdkMng> {
public:
    static inline PlayerValue<bool> IsLogin;

    // ---- login; events::enterGame follows when the save is there ----
    void CallLogin();  // with the account that the device remembers, or else as a guest
    void ReqServerLoginWithAccount(const std::string& userId, const std::string& token);
    static void Logout() { Player::leave(); }  // what the server does not have yet waits for the next login
    void endReplacedSession();                 // he plays elsewhere: the server says so

    // ---- accounts ----
    static constexpr const char* guest = "none";  // the account of those who have chosen to have none
    // For the next login. Without one the player is asked again.
    static void RememberAccount(const Account& account);
    static bool HasAccount();  // he has chosen
    static bool IsGuest() { return ServerMng::UserId->empty(); }
    static Account::Service usedService();  // for the last sign-in
    // Back to the start, as soon as the server has everything. Then the device remembers `next`, who is
    // another player and leaves the guest's game to the guest. When it takes too long the player is told and
    // stays who he is: what the server doesn't have would be lost.
    void Leave(const Account& next = {});
    // The account gets the guest's game, at once: another device may ask for it in a moment. False when it
    // has a game already. Whoever must sign in again or may not play is told so, and nothing is answered.
    void LinkAccount(const Account& account, OwnedCall<bool> linked);
    void ReqServerBindAccount(const std::string& account, const std::string& password);
    void ReqServerGetRefCode();  // events::referralCodeKnown
    // What tells this player's files on this device from those of others.
    static std::string GetFileSign();
    static void SaveFileSign();

    // ---- uploads ----
    // What has changed goes to the server: at once, or together with what else changes within a second.
    void ReqServerUploadData(bool checkTime);
    // The same with each change of the save, as long as this page is there and shown.
    static void uploadWithSave(Component& page);
    // The server has everything that it was to get.
    static bool IsSaved() { return uploadDataQueue->empty() && !shouldUploadData; }

    // ---- the device ----
    // Ends in one of the two. `source`: who asks.
    void CallShowAd(OwnedCall<> callback, OwnedCall<> failure, std::string_view source);
    // Has the server confirm that one was watched. `callback` gives what it was for.
    void ReqAdsReward(const std::string& startTime, const std::string& endTime, OwnedCall<> callback);
    static void CallShake(int milliseconds);
    static void InitCrashReport();
    // For channels that want to hear of each new level. This one doesn't.
    struct LevelReport {
        std::string roleId, roleName, roleLevel, serverId, serverName, amount, diamonds;
    };
    static void CallUpLv(const LevelReport&) {}

    // ---- asked of GameMng ----
    static inline Question<void()> GoBackStart{"GoBackStart"};  // logs out, too
    static inline Question<void(int start, int end)> SetMizangTime{"SetMizangTime"},
        SetLeichongTime{"SetLeichongTime"};
    // The save is the one that the server has: after the login, and whenever it has taken all changes.
    static inline Question<void()> settlePurchases{"settlePurchases"};

private:
    void onInstance() override;
    void explain();
    void onStarted() override { start(DoSendUploadData()); }
    void onFocus(bool hasFocus) override;
    void onQuit() override;

    Routine logIn(std::string userId, std::string token);
    void askForLogin(const std::string& userId, const std::string& token);
    void ReqServerLoginSuccessWithAccount(const JsonLogin& reply);
    static void ReqServerLoginFail();
    static void askToSignInAgain();
    static void ParseParam(const std::string& param) { Log::info("param : " + param); }
    void AfterLoginSuccess(const Json& data);

    Routine leaveWhenSaved(Account next);
    Routine linkWhenSaved(Account account, OwnedCall<bool> linked);
    void askForLink(const Account& account, const OwnedCall<bool>& linked);

    // What has changed, and its place among the uploads of this login.
    struct Upload {
        int number = 0;
        std::string changes;
        JSON_FIELDS(number, changes)
    };
    // What a game that was closed has left of them.
    struct Unsent {
        std::string server, session;
        std::vector<Upload> uploads;
        JSON_FIELDS(server, session, uploads)
    };

    Routine DoSendUploadData();
    void CheckUploadData();
    void sendHead();
    static void post(const Unsent& from, const Upload& upload, NetMng::TextReply take, NetMng::Failure fail);
    static void keepUnsent();
    static void forgetUnsent();
    void sendUnsent(const OwnedCall<>& done);  // or else the login fails
    void sendUnsent(Unsent left, const OwnedCall<>& done);
    static bool isHead(int number);
    void takeReply(const std::string& text);
    static void settle();
    void uploadFailed();
    void tryAgainNow();

    static inline PlayerValue<std::string> saveServer;  // another one may be chosen while he plays
    static inline PlayerValue<std::deque<Upload>> uploadDataQueue;  // the oldest first
    static inline PlayerValue<int> uploadsMade;
    static inline PlayerValue<int> keptUpTo;  // the last one that would survive the end of the game; 0: none
    static inline PlayerValue<bool> isWaitingRespond;  // the first one is on its way
    static inline PlayerValue<bool> shouldUploadData;
    static inline PlayerValue<bool> isLinking;  // uploads wait: they say whose they are
    double lastUploadTime = 0.0;                // of the world's real time
    double headSent = 0.0;
    double nextTry = 0.0;      // after a failure
    int failedLogins = 0;      // since the server did not take what was left
    bool wasReplaced = false;  // by a login elsewhere; the player still has to be told
};
