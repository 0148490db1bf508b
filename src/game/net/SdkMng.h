#pragma once
#include <deque>
#include <string>

#include "game/net/ServerMng.h"

// The player's login, and the way of every change in his save to the server.
class SdkMng : public MonoSingleton<SdkMng> {
public:
    static inline bool IsLogin = false;

    // ---- login; events::enterGame follows when the save is there ----
    void CallLogin();  // with the account that the device remembers, or else as a guest
    void ReqServerLoginWithAccount(const std::string& userId, const std::string& token);
    void Logout();  // what the server does not have yet is given up
    // Back to the start, as soon as the server has everything. The player does not wait for that for ever.
    void Leave();
    static constexpr std::string_view guest = "none";  // the account of those who have chosen to have none
    static void RememberAccount(std::string_view userId);  // empty: the player is asked again
    static bool HasAccount();                              // he has chosen

    void ReqServerBindAccount(const std::string& account, const std::string& password);
    void ReqServerGetRefCode();  // events::referralCodeKnown

    // ---- uploads ----
    // What has changed goes to the server: at once, or together with what else changes within a second.
    void ReqServerUploadData(bool checkTime);
    // The server has everything that it was to get.
    bool IsSaved() const { return uploadDataQueue.empty() && !shouldUploadData; }

    // ---- the device ----
    // Ends in one of the two. `source`: who asks.
    void CallShowAd(std::function<void()> callback, std::function<void()> failure, std::string_view source);
    static void CallShake(int milliseconds);

    // ---- asked of GameMng ----
    static inline Question<void()> GoBackStart;  // logs out, too
    static inline Question<void(int start, int end)> SetMizangTime, SetLeichongTime;
    // The save is the one that the server has: after the login, and whenever it has taken all changes.
    static inline Question<void()> settlePurchases;

private:
    void onInstance() override;
    void onStarted() override { start(DoSendUploadData()); }
    void onFocus(bool hasFocus) override;
    void onQuit() override;

    Routine logIn(std::string userId, std::string token);
    void ReqServerLoginSuccessWithAccount(const JsonLogin& reply);
    void AfterLoginSuccess(const Json& data);

    Routine leaveWhenSaved();

    Routine DoSendUploadData();
    void CheckUploadData();
    void sendHead();
    void takeReply(const std::string& text);
    void uploadFailed();
    Routine sendAgain(int ofSession);
    void connected();
    void endReplacedSession();

    std::string saveServer;                   // where this login's save lies; another may be chosen meanwhile
    std::deque<std::string> uploadDataQueue;  // reports of changes, the oldest first
    bool isWaitingRespond = false;            // the first one is on its way, or waits to go again
    bool isWaitingNetOK = false;              // the cover is shown until it has arrived
    bool shouldUploadData = false;
    double lastUploadTime = 0.0;  // of the world's real time
    int session = 0;              // answers to an earlier one mean nothing
    bool wasReplaced = false;     // by a login elsewhere; the player still has to be told
};
