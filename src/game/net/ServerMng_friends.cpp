/*
 * Sends the requests about friends, gifts, blocked players, chat, rankings and the arena, and
 * keeps what the red dots need. Replies about friends and gifts are stored in the player's Friends
 * part before the callback runs, so whoever is called finds the new state there. Requests that
 * change friendships correct the kept list or drop it, and a dropped list makes the next
 * ReqFriendsList fetch again. The red dots answer at once from the kept state and ask in the
 * background now and then; the reply fires redDotChanged. Most requests go through ask or pass,
 * but ReqBoard and ReqUserData show and hide the loading cover themselves.
 */
#include <algorithm>

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "game/core/RedDot.h"
#include "game/core/Util.h"
#include "game/core/names/events/redDots.h"
#include "game/core/names/items.h"
#include "game/core/names/redDots/presents.h"
#include "game/core/names/settings/people.h"
#include "game/core/names/tips/letters.h"
#include "game/core/names/tips/people.h"
#include "game/net/requests.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/UserData.h"
#include "game/player/rewards.h"
#include "game/player/storedTimes.h"

namespace {
// Counted from cacheTime: a list that came at 1000 is used again until about 1120.
constexpr int friendsStayFresh = 120;  // seconds
// The first pause holds while nothing is known yet, the second once there is an answer that may
// have aged.
constexpr double secondsBetweenDots = 10.0, secondsUntilNews = 300.0;

NetMng::Parameters player(int uid) { return {{"uid", std::to_string(uid)}}; }

// Makes a callback for refusals that shows one fixed tip. It takes JsonCommonData, so it fits the
// reply types that can be passed as one, such as UserInfoResp.
auto saying(int tip) {
    return [tip](const JsonCommonData&) { Util::ShowTip(tip); };
}

// The generic parameter lets the same callback end both fetchFriends and fetchGifts, whose answers
// differ in type.
auto telling(int redDot) {
    return [redDot](const auto&) { fire(events::redDotChanged, redDot); };
}

// Rows are read by position: five numbers, then the name. The numbers fill the first five members
// of LeaderBoardData in their order, so moving a member there would mix up the columns without an
// error. The row [1, 42, 7, 900, 3, "Fox"] gives those five numbers and the Nickname "Fox".
std::vector<LeaderBoardData> GetLeaderBoards(const Json& reply) {
    std::vector<LeaderBoardData> board;
    for (const Json& row : reply["board"].items()) {
        // A row with fewer than six columns is skipped, so the board can be shorter than the
        // reply. Further columns are ignored.
        if (row.items().size() < 6) continue;
        LeaderBoardData& place = board.emplace_back();
        // This assigns the whole struct and empties Nickname with it, so the name has to be taken
        // afterwards.
        place = {row[0].toInt(), row[1].toInt(), row[2].toInt(), row[3].toInt(), row[4].toInt(), {}};
        place.Nickname.take(row[5].toText());
    }
    return board;
}
}  // namespace

// ---- friends ----

void ServerMng::ReqFriendsList(Answer<std::vector<UserFriend>> callback, Failure failure) {
    // With a fresh list the callback runs before this method returns, and without a cover;
    // otherwise it runs when the reply comes. Callers must cope with both.
    const Friends& friends = Player::part<Friends>();
    if (friends.list && !storedTimes::isOver(friends.cacheTime + friendsStayFresh, friendsStayFresh)) {
        const std::vector<UserFriend> known = *friends.list;  // the callback may make us forget them
        return callback(known);
    }
    fetchFriends(Covered, std::move(callback), std::move(failure));
}

void ServerMng::lookForFriends(Answer<std::vector<UserFriend>> callback) {
    const auto take = [callback = std::move(callback)](const std::vector<UserFriend>& all) {
        // fetchFriends has stored the new list by now, so a dot that looks again on this event
        // sees it.
        fire(events::redDotChanged, redDots::friendRequest);
        callback(all);
    };
    fetchFriends(Open, {this, take});
}

void ServerMng::fetchFriends(Cover cover, Answer<std::vector<UserFriend>> callback, Failure failure) {
    // The callback gets the reply's list and not the stored one: it may call forgetFriends, which
    // would destroy the stored one while it is being read.
    const auto keep = [callback = std::move(callback)](const UserFriendsListResp& reply) {
        Friends& friends = Player::part<Friends>();
        friends.list = reply.friends;
        friends.cacheTime = TimeMng::Now();
        callback(reply.friends);
    };
    // A refusal leaves the stored list as it was. Only a covered request shows the box, as the
    // player didn't ask for the others. The failure is copied and not moved, because ask needs it
    // as well for when the server says nothing.
    const auto refused = [cover, failure](const UserFriendsListResp& reply) {
        failure();
        if (cover == Covered) ShowNotice("ReqFriendsList: " + reply.err);
    };
    ask<UserFriendsListResp>(cover, "friendslist", {}, keep, refused, failure);
}

void ServerMng::ReqAddFriend(int uid, FriendStep doType, Success<JsonCommonData> callback, Failure failure) {
    // Serves as a test and, when the list must be fetched first, as the callback; the result is
    // ignored then and only the tip matters. At 99 entries one may still ask, at 100 no more.
    const auto isFull = [](const std::vector<UserFriend>& list) {
        const bool is = list.size() >= MostFriends;
        if (is) Util::ShowTip(tips::tooManyFriends);
        return is;
    };
    const std::optional<std::vector<UserFriend>>& known = Player::part<Friends>().list;
    // A full list ends the request here, with the tip but with neither callback nor failure.
    if (doType == Ask && known && isFull(*known)) return;
    // This doesn't hold up the request below, which goes out whether or not the list turns out to
    // be full.
    if (doType == Ask && !known) ReqFriendsList({this, isFull});  // the server has the last word anyway
    // Given to ask for both agreement and refusal, so the callback gets refused replies too and
    // has to look at isFine itself.
    const auto take = [=](const JsonCommonData& reply) {
        const auto accepted = [uid](const UserFriend& one) { return one.User.Uid == uid; };
        std::optional<std::vector<UserFriend>>& list = Player::part<Friends>().list;
        // Only an accepted friend can be corrected in the kept list. After the other steps, or a
        // refusal, the list no longer tells for certain how things stand, so it is dropped and
        // fetched anew when next needed.
        if (doType != Accept || !reply.isFine()) {
            list.reset();
        } else if (list) {
            const auto found = std::find_if(list->begin(), list->end(), accepted);
            // Agree was 0 while the request was open, which is what CanHasFriendApply looks for;
            // with 1 the entry no longer lights the dot. The cacheTime stays, so the list is still
            // fetched again at its usual time.
            if (found != list->end()) found->Agree = found->CanSend = 1;  // new friends can have a gift
        }
        callback(reply);
    };
    NetMng::Parameters parameters = player(uid);
    parameters.emplace_back("doType", std::to_string(doType));
    ask<JsonCommonData>(Covered, "addfriend", parameters, take, take, std::move(failure));
}

// Exactly one entry is allowed, so nothing else can ride along with the stamina. FriendGift,
// "1|3|5", passes with its count of 5; "1|3|6" is too much and "1|3|0" too little.
bool ServerMng::isFriendGift(std::string_view item) {
    const std::vector<rewards::Entry> entries = rewards::read(item);
    if (entries.size() != 1 || !entries[0].isItem()) return false;
    const int count = entries[0].number(1);
    // The 5 is also the count in FriendGift: if that grows, this limit has to grow with it, or
    // ReqRecvFriendItem will turn the larger gift into a failure.
    return entries[0].number(0) == items::stamina && count > 0 && count <= 5;
}

void ServerMng::ReqSendFriendItem(int uid, const std::string& item, OwnedCall<> callback, Failure failure) {
    NetMng::Parameters parameters = player(uid);
    parameters.insert(parameters.end(), {{"item", item}, {"type", "0"}});
    const auto sent = [callback = std::move(callback)](const JsonCommonData&) {
        // CanSend in the kept list is out of date now. Forgetting comes before the callback, so
        // that a screen that asks for its friends there gets a new list.
        forgetFriends();
        callback();
    };
    const auto refused = [failure](const JsonCommonData&) {
        forgetFriends();  // he may have had his gift
        // The tip stands in for a missing failure callback; a caller that brings one has to tell
        // the player itself.
        failure ? failure() : Util::ShowTip(tips::giftFailed);
    };
    ask<JsonCommonData>(Covered, "sendfrienditem", parameters, sent, refused, failure);
}

void ServerMng::ReqRecvFriendItem(int uid, Answer<std::string> callback, Failure failure) {
    NetMng::Parameters parameters = player(uid);
    parameters.emplace_back("type", "0");
    const auto taken = [callback = std::move(callback), failure](const JsonUseGift& reply) {
        // The text comes from the server and will be shown as a reward, so it is checked first. A
        // reply that agrees but names something other than a friend's gift ends in failure.
        isFriendGift(reply.item) ? callback(reply.item) : failure();
    };
    ask<JsonUseGift>(Covered, "recvfrienditem", parameters, taken, {}, failure);
}

void ServerMng::ReqSendFriendList(Answer<std::vector<SendFriendListData>> callback, Failure failure) {
    // Asks the server each time, unlike ReqFriendsList: the kept gifts serve the red dot, not this
    // request.
    fetchGifts(Covered, std::move(callback), std::move(failure));
}

void ServerMng::fetchGifts(Cover cover, Answer<std::vector<SendFriendListData>> callback, Failure failure) {
    const auto keep = [callback = std::move(callback)](const SendFriendListResp& reply) {
        // An empty list is stored as well. It counts as known, so the dot waits 300 seconds before
        // it asks again instead of 10.
        Player::part<Friends>().gifts = reply.list;
        callback(reply.list);
    };
    ask<SendFriendListResp>(cover, "sendfriendlist", {{"type", "0"}}, keep, {}, failure);
}

void ServerMng::ReqActiveUserList(int count, Answer<std::vector<UserInfo>> callback, Failure failure) {
    const auto take = [callback = std::move(callback)](const ActiveUserListResp& reply) {
        callback(reply.list);
    };
    ask<ActiveUserListResp>(Covered, "activeuser", {{"count", std::to_string(count)}}, take, {}, failure);
}

void ServerMng::ReqUserInfo(int uid, Answer<UserInfo> callback) {
    ask<UserInfoResp>(
        Covered, "userinfo", player(uid),
        [callback = std::move(callback)](const UserInfoResp& reply) { callback(reply.data); },
        saying(tips::playerUnknown));
}

void ServerMng::ReqBlackList(Answer<std::vector<UserInfo>> callback, Failure failure) {
    const auto take = [callback = std::move(callback)](const BlackListResp& reply) { callback(reply.list); };
    ask<BlackListResp>(Covered, "blacklist", {}, take, {}, failure);
}

void ServerMng::ReqAddBlackList(int uid, OwnedCall<> callback) {
    ask<JsonCommonData>(Covered, "addblacklist", player(uid),
                        [callback = std::move(callback)](const JsonCommonData&) {
                            // The blocked player may be in the kept list. It goes before the
                            // callback, which may ask for the friends again.
                            forgetFriends();
                            callback();
                        });
}

void ServerMng::ReqRemoveBlackList(int uid, OwnedCall<> callback) {
    ask<JsonCommonData>(Covered, "removeblacklist", player(uid),
                        [callback = std::move(callback)](const JsonCommonData&) {
                            forgetFriends();
                            callback();
                            Util::ShowTip(tips::unblocked);
                        });
}

void ServerMng::ReqAddChat(int uid, const std::string& content) {
    NetMng::Parameters parameters = player(uid);
    parameters.emplace_back("content", content);
    // The empty callback means that nothing is done when the server agrees, so the reply type must
    // be named.
    ask<JsonCommonData>(Covered, "addchat", parameters, {});
}

void ServerMng::ReqChatList() { ask<JsonCommonData>(Covered, "chatlist", {}, {}); }

void ServerMng::ReqStatBoard(int statId) {
    ask<JsonCommonData>(Covered, "statboard", {{"statId", std::to_string(statId)}}, {});
}

// Red dots are asked for many times in a row, also while the server is silent. Others go on playing, so what
// is known gets old.
bool ServerMng::mayAskForDot(int redDot, bool isKnown) {
    const double now = World::current().realSeconds();
    const double pause = isKnown ? secondsUntilNews : secondsBetweenDots;
    // A dot's first time is set to -300, so that the first question passes even at time 0 and with
    // the longer pause: 0 is not less than -300 + 300.
    double& last = Player::part<Friends>().askedForDot.try_emplace(redDot, -secondsUntilNews).first->second;
    if (now < last + pause) return false;
    // Set when asking and not when the answer comes, so that a silent server isn't asked again on
    // every look. Asked at 50 with nothing known, the dot may ask again at 60; if the answer has
    // come meanwhile, not before 350.
    last = now;
    return true;
}

bool ServerMng::CanHasFriendApply() {
    // A reference to the optional itself, so the return below reads its state at that moment. The
    // fetch is not waited for: its reply tells the dot, which then looks again, and the pause
    // keeps that second look from asking once more.
    const std::optional<std::vector<UserFriend>>& list = Player::part<Friends>().list;
    if (mayAskForDot(redDots::friendRequest, list.has_value()))
        fetchFriends(Open, {this, telling(redDots::friendRequest)});
    return list && std::ranges::any_of(*list, [](const UserFriend& one) { return one.Agree == 0; });
}

bool ServerMng::CanHasPowerReceive() {
    const std::optional<std::vector<SendFriendListData>>& gifts = Player::part<Friends>().gifts;
    if (mayAskForDot(redDots::friendStamina, gifts.has_value()))
        fetchGifts(Open, {this, telling(redDots::friendStamina)});
    return gifts && !gifts->empty();
}

RED_DOT(redDots::friendRequest) { return ServerMng::Instance().CanHasFriendApply(); }
RED_DOT(redDots::friendStamina) {
    // Once the setting has reached 5 there is no dot, and the right side of the && isn't run, so
    // no request goes out either.
    const bool canTake = SettingMng::Get(settings::friendStamina) < ServerMng::MostGifts;
    return canTake && ServerMng::Instance().CanHasPowerReceive();
}

// ---- rankings and the arena ----

void ServerMng::ReqBoard(const std::string& boardApi, Answer<std::vector<LeaderBoardData>> callback,
                         Failure failure) {
    // The reply is read as plain Json and doesn't go through ask, so the cover has to be shown
    // here and hidden in both endings.
    PanelMng::ShowLoadinguiPanel();
    const auto take = [callback = std::move(callback)](const Json& reply) {
        // Hidden before the callback, so that a cover shown by the callback for its next request
        // stays.
        PanelMng::HideLoading();
        callback(GetLeaderBoards(reply));
    };
    const auto fail = [failure = std::move(failure)] {
        PanelMng::HideLoading();
        failure();
    };
    NetMng::Instance().HttpSendUrl(NetMng::address(ServerUrl(), boardApi), {this, take}, {this, fail});
}

void ServerMng::ReqUserLikeCount(int uid, Answer<int> callback) {
    ask<UserParise>(Open, "userLikeCount", player(uid),
                    [callback = std::move(callback)](const UserParise& reply) { callback(reply.likeCount); });
}

void ServerMng::ReqLikeOtherUser(int uid, OwnedCall<> callback) {
    // Three endings: agreement calls back, a refusal shows the tip that the player was liked
    // today, and silence gets the tip about the connection.
    const auto liked = [callback = std::move(callback)](const JsonCommonData&) { callback(); };
    ask<JsonCommonData>(Covered, "likeuser", player(uid), liked, saying(tips::likedToday),
                        {this, [] { Util::ShowTip(tips::noConnection); }});
}

void ServerMng::ReqUserData(int uid, OwnedCall<> callback, Failure failure) {
    if (UserData::UserDataValid(uid)) return callback();
    PanelMng::ShowLoadinguiPanel();
    // Both endings pass through here, so the cover goes away whichever is called, and before the
    // caller goes on.
    const auto end = [](const OwnedCall<>& call) {
        PanelMng::HideLoading();
        call();
    };
    const auto take = [=](const std::string& text) {
        const JsonLogin reply = readRecord<JsonLogin>(Json::parse(text));
        // An agreeing reply isn't enough: with a uid of 0, or data that is not an object, nothing
        // is stored and failure is called.
        const bool hasSave = reply.isFine() && reply.uid > 0 && reply.data.isObject();
        // Stored before the callback, which expects to find the save in UserData.
        if (hasSave) UserData::SaveUserData(reply.uid, reply.nickName, reply.data);
        end(hasSave ? callback : failure);
    };
    NetMng::Instance().HttpSendUrlNoCheckSign(NetMng::address(ServerUrl(), "downloaddata", player(uid)),
                                              {this, Player::whileHere(take)},
                                              {this, Player::whileHere([=] { end(failure); })});
}

void ServerMng::ReqPvpUser(bool needTop, Success<PvpUserResp> success, Failure failure) {
    pass("pvpuser", {{"needTop", needTop ? "1" : "0"}}, std::move(success), std::move(failure));
}

void ServerMng::ReqPvpLog(Success<PvpLogResp> success, Failure failure) {
    pass("pvplog", {{"count", "10"}}, std::move(success), std::move(failure));
}

void ServerMng::ReqPvpFight(int rank, Success<JsonCommonData> success, Failure failure) {
    pass("pvpfight", {{"rank", std::to_string(rank)}}, std::move(success), std::move(failure));
}

void ServerMng::RequestPvpResult(bool isWin, int rank, Answer<int> callback) {
    // A refusal is only logged and the callback isn't called then, so the caller can't rely on it
    // to go on.
    ask<PvpResultResp>(
        Covered, "pvpresult", {{"win", isWin ? "1" : "0"}, {"rank", std::to_string(rank)}},
        [callback = std::move(callback)](const PvpResultResp& reply) { callback(reply.change); },
        [](const PvpResultResp& reply) { Log::error("pvpresult: " + reply.err); });
}

void ServerMng::RequestPvpLink(int rank) {
    // Sent in the middle of a fight, so it has no cover, and a refusal goes to the log instead of
    // the screen.
    ask<JsonCommonData>(Open, "pvplink", {{"rank", std::to_string(rank)}}, {},
                        [](const JsonCommonData& reply) { Log::error("pvplink: " + reply.err); });
}
