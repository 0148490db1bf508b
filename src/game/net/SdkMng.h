#pragma once
#include <deque>
#include <string>

#include "engine/object/OwnedCall.h"
#include "game/net/ServerMng.h"

// The player's login, and the way of every change in his save to the server.
class SdkMng : public MonoSingleton<SdkMng> {
public:
    static inline PlayerValue<bool> IsLogin;

    // ---- login; events::enterGame follows when the save is there ----
    void CallLogin();  // with the account that the device remembers, or else as a guest
    void ReqServerLoginWithAccount(const std::string& userId, const std::string& token);
    static void Logout() { Player::leave(); }  // what the server does not have yet is given up
    // Back to the start, as soon as the server has everything. When that takes too long the player is told
    // and stays: what it doesn't have would be lost.
    void Leave();
    void endReplacedSession();                         // he plays elsewhere: the server says so
    static constexpr std::string_view guest = "none";  // the account of those who have chosen to have none
    // `token`: proves that it is his. Without an account the player is asked again.
    static void RememberAccount(std::string_view userId, std::string_view token = "");
    // The remembered account is another player: it leaves the guest's game to the guest.
    static void RememberStranger();
    static bool HasAccount();            // he has chosen
    static std::string chosenAccount();  // that of his next login; empty for a guest
    static bool IsGuest() { return ServerMng::UserId->empty() || *ServerMng::UserId == guest; }

    // The remembered account gets the guest's game, at once: another device may ask for it in a moment. False
    // when it has a game already; then it is forgotten again.
    void LinkAccount(OwnedCall<bool> linked);
    void ReqServerBindAccount(const std::string& account, const std::string& password);
    void ReqServerGetRefCode();  // events::referralCodeKnown

    // ---- uploads ----
    // What has changed goes to the server: at once, or together with what else changes within a second.
    void ReqServerUploadData(bool checkTime);
    // The server has everything that it was to get.
    static bool IsSaved() { return uploadDataQueue->empty() && !shouldUploadData; }

    // ---- the device ----
    // Ends in one of the two. `source`: who asks.
    void CallShowAd(OwnedCall<> callback, OwnedCall<> failure, std::string_view source);
    static void CallShake(int milliseconds);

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
    void ReqServerLoginSuccessWithAccount(const JsonLogin& reply);
    void AfterLoginSuccess(const Json& data);

    Routine leaveWhenSaved();
    Routine linkWhenSaved(OwnedCall<bool> linked);
    void askForLink(const OwnedCall<bool>& linked);

    // What has changed, and its place among the uploads of this login.
    struct Upload {
        int number;
        std::string changes;
    };

    Routine DoSendUploadData();
    void CheckUploadData();
    void sendHead();
    static bool isHead(int number);
    void takeReply(const std::string& text);
    static void settle();
    void uploadFailed();
    void tryAgainNow();

    static inline PlayerValue<std::string> saveServer;  // another one may be chosen while he plays
    static inline PlayerValue<std::deque<Upload>> uploadDataQueue;  // the oldest first
    static inline PlayerValue<int> uploadsMade;
    static inline PlayerValue<bool> isWaitingRespond;  // the first one is on its way
    static inline PlayerValue<bool> shouldUploadData;
    static inline PlayerValue<bool> isLinking;  // uploads wait: they say whose they are
    double lastUploadTime = 0.0;                // of the world's real time
    double nextTry = 0.0;                       // after a failure
    bool wasReplaced = false;                   // by a login elsewhere; the player still has to be told
};
