#pragma once
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "game/configdb/PlayerValue.h"
#include "game/net/NetMng.h"
#include "game/net/replies.h"

// All that the game asks of its server, and the little that it remembers of the answers. Each request ends in
// one of its callbacks, a refusal in that for failures; without one the player is told where that helps.
// Requests that make the player wait show the loading cover and hide it again.
class ServerMng : public MonoSingleton<ServerMng> {
public:
    template <class Reply>
    using Success = OwnedCall<const Reply&>;
    using Failure = NetMng::Failure;
    template <class Value>
    using Answer = OwnedCall<const Value&>;

    // ---- the server, and who is logged in ----
    static inline int serverId = 1;
    static std::string ServerUrl();  // without a "/" at its end
    static void Choose(const ServerData& server);
    static inline std::vector<ServerData> ServerList;  // never an empty one
    static const ServerData* GetServerData();          // the chosen one
    static inline PlayerValue<std::string> UserId;     // the account; empty for guests
    static inline PlayerValue<int> Uid;                // the player's number; 0 while nobody is logged in
    static inline PlayerValue<std::string> NickName;   // empty: never chosen
    static constexpr std::string_view ServerName = "default";  // as channels know it
    static std::string GetNickName();                          // to be shown
    static std::string nameOf(const UserInfo& user);           // the same of others

    static void ShowNotice(std::string text);  // in a box that waits for a tap

    // ---- before the login ----
    void ReqServerList(OwnedCall<> success, Failure failure);  // fills ServerList
    void ReqStartNotice(Success<NoticeItemData> success);      // only if there is one
    void ReqStopNotice(Success<NoticeItemData> success);       // why there is no server
    void ReqIosLogin(const std::string& authCode, Success<JsonLogin> success, Failure failure);
    // `alone`: an account that has no game yet begins one, and leaves the guest's to the guest.
    void ReqLogin(const std::string& token, bool alone, Success<JsonLogin> success, Failure failure);

    // ---- account, mails, codes ----
    // The guest's game belongs to this account from now on, unless that has one.
    void ReqLinkAccount(const std::string& account, const std::string& token, Success<JsonCommonData> success,
                        Failure failure);
    void ReqBindAccount(const std::string& account, const std::string& password,
                        Success<JsonCommonData> success, Failure failure = {});
    void ReqChangeName(const std::string& nickName, Success<JsonCommonData> success, Failure failure);
    void ReqNoticelist(Success<JsonNoticelist> success, Failure failure);
    // `claimed`: what the player gets, for its BOOKING; null when he gets nothing.
    void ReqDoMailReward(const std::string& mailIds, int state, Json claimed, Success<JsonCommonData> success,
                         Failure failure);
    void ReqUseGift(const std::string& giftCode, Success<JsonUseGift> success, Failure failure);
    void ReqGetRefCode(Success<JsonGetRefCode> success, Failure failure = {});
    void ReqUseRefCode(const std::string& code, Success<JsonUseGift> success, Failure failure);
    // `lines`: [[source, kind, item, count, time], ...], all texts.
    void ReqItemChange(const Json& lines, Success<JsonCommonData> success, Failure failure);
    // An advert was watched between these times.
    void ReqAdsReward(const std::string& startTime, const std::string& endTime,
                      Success<JsonCommonData> success, Failure failure);
    void ReqAddTips(const std::string& content);  // tells the others, as in RewardTipJson

    // ---- friends ----
    static constexpr int MostFriends = 100;                  // those who have asked count, too
    static constexpr int MostGifts = 5;                      // that can be taken in a day
    static constexpr std::string_view FriendGift = "1|3|5";  // stamina
    static bool isFriendGift(std::string_view item);         // or less of it: nothing else comes from others
    enum FriendStep { Ask = 1, Part, Accept, Refuse };
    static void forgetFriends() { Player::part<Friends>().list.reset(); }  // others may have changed it
    // At once when it has just come.
    void ReqFriendsList(Answer<std::vector<UserFriend>> callback, Failure failure = {});
    // What others have answered meanwhile: without a cover, and only if there is an answer.
    void lookForFriends(Answer<std::vector<UserFriend>> callback);
    void ReqAddFriend(int uid, FriendStep doType, Success<JsonCommonData> callback, Failure failure = {});
    void ReqSendFriendItem(int uid, const std::string& item, OwnedCall<> callback, Failure failure = {});
    // Answers with the reward, to be shown: he has it.
    void ReqRecvFriendItem(int uid, Answer<std::string> callback, Failure failure = {});
    void ReqSendFriendList(Answer<std::vector<SendFriendListData>> callback, Failure failure = {});
    void ReqActiveUserList(int count, Answer<std::vector<UserInfo>> callback, Failure failure = {});
    void ReqUserInfo(int uid, Answer<UserInfo> callback);
    void ReqBlackList(Answer<std::vector<UserInfo>> callback, Failure failure = {});
    void ReqAddBlackList(int uid, OwnedCall<> callback);
    void ReqRemoveBlackList(int uid, OwnedCall<> callback);
    // These three only ask: no screen shows yet what comes back.
    void ReqAddChat(int uid, const std::string& content);
    void ReqChatList();
    void ReqStatBoard(int statId);  // a statistic's total, among friends
    // For red dots. What isn't known yet is asked for without a cover, and false until then; the red dot is
    // told when the answer is there.
    bool CanHasFriendApply();
    bool CanHasPowerReceive();

    // ---- rankings and the arena ----
    void ReqBoard(const std::string& boardApi, Answer<std::vector<LeaderBoardData>> callback,
                  Failure failure = {});
    void ReqUserLikeCount(int uid, Answer<int> callback);
    void ReqLikeOtherUser(int uid, OwnedCall<> callback);
    // Fetches another player's save; UserData has it then. At once when it has just come.
    void ReqUserData(int uid, OwnedCall<> callback, Failure failure = {});
    void ReqPvpUser(bool needTop, Success<PvpUserResp> success, Failure failure);
    void ReqPvpLog(Success<PvpLogResp> success, Failure failure);
    void ReqPvpFight(int rank, Success<JsonCommonData> success, Failure failure);
    void RequestPvpResult(bool isWin, int rank, Answer<int> callback);  // how far our rank has moved
    void RequestPvpLink(int rank);                                      // still fighting

private:
    enum Cover { Open, Covered };
    // What ServerMng itself does with a reply, and ends with the caller's callback.
    template <class Reply>
    using Take = std::function<void(const Reply& reply)>;
    // `done` only when the server agrees, `refused` only when it does not, and `failed` when it says nothing,
    // or for a refusal that has no call of its own.
    template <class Reply>
    void ask(Cover cover, std::string_view name, const NetMng::Parameters& parameters, Take<Reply> done,
             Take<Reply> refused = {}, Failure failed = {});
    template <class Reply>
    void pass(std::string_view name, const NetMng::Parameters& parameters, Success<Reply> success,
              Failure failure);
    void readNotice(const std::string& url, Success<NoticeItemData> success);
    bool mayAskForDot(int redDot, bool isKnown);
    void fetchFriends(Cover cover, Answer<std::vector<UserFriend>> callback, Failure failure = {});
    void fetchGifts(Cover cover, Answer<std::vector<SendFriendListData>> callback, Failure failure = {});

    static inline std::string chosenUrl;
    // What the server has said about the player's friends, as far as he has asked.
    struct Friends {
        std::optional<std::vector<UserFriend>> list;
        int cacheTime = 0;
        std::optional<std::vector<SendFriendListData>> gifts;
        std::unordered_map<int, double> askedForDot;  // by red dot: real time
    };
};
