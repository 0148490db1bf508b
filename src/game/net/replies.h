#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/storage/JsonRecord.h"

// What the server answers. What a reply lacks is 0 or empty.

// What a player has typed: it can't colour the texts that it is put into, or break their lines.
struct PlayerName : std::string {
    void take(std::string_view typed);
};

struct JsonCommonData {
    int rlt = 0;      // 1: done; what else it can be depends on the request
    std::string err;  // why not, for the player to read

    JSON_FIELDS(rlt, err)
    bool isFine() const { return rlt == 1; }
};

// ---- people ----

struct UserInfo {
    int Uid = 0;
    int HeadId = 0;
    int Level = 0;
    int VipLevel = 0;
    int TitleId = 0;
    int FightPower = 0;
    int RoleId = 0;
    int WeaponId = 0;
    PlayerName NickName;  // empty: never chosen

    JSON_FIELDS(Uid, HeadId, Level, VipLevel, TitleId, FightPower, RoleId, WeaponId, NickName)
};

struct UserFriend {
    int Agree = 0;  // 0: asks to become one
    int Time = 0;
    int CanSend = 0;  // a present, today
    UserInfo User;

    JSON_FIELDS(Agree, Time, CanSend, User)
};

// A present that waits.
struct SendFriendListData {
    UserInfo user;
    std::string item;
    int status = 0;  // 1: taken

    JSON_FIELDS(user, item, status)
};

// A row of a ranking.
struct LeaderBoardData {
    int Rank = 0;
    int RankValue = 0;
    int Uid = 0;
    int HeadId = 0;
    int VipLevel = 0;
    PlayerName Nickname;
};

// ---- mails and notices ----

struct MailItemData {
    int seq = 0;
    std::string title, content;  // as LocalLanguage::GetTipsFromString reads them
    std::string item;            // what comes with it
    int state = 0;               // MailMng::State
    int createtime = 0;
    int expiretime = 0;

    JSON_FIELDS(seq, title, content, item, state, createtime, expiretime)
};

struct NoticeItemData {
    std::string contentid, title, content;
    int titleTip = 0, contentTip = 0;  // where the game has the same words in its player's language
    JSON_FIELDS(contentid, title, content, titleTip, contentTip)
};

struct NoticeItem2Data : NoticeItemData {
    int type = 0;
    std::string imgurl;
    JSON_FIELDS_AFTER(NoticeItemData, type, imgurl)
};

struct RewardTipJson {
    int uid = 0;
    std::string content;  // "source#kind#reward#name"
    JSON_FIELDS(uid, content)
};

struct ChatJson {
    int seq = 0;
    int channel = 0;
    int uid = 0;
    int toUid = 0;
    PlayerName toName, content;
    int time = 0;
    JSON_FIELDS(seq, channel, uid, toUid, toName, content, time)
};

// ---- arena ----

struct PvPDays {
    int Seq = 0, Idx = 0;
    std::int64_t Starttime = 0;  // fights until ...
    std::int64_t Showtime = 0;   // ... here, then results until ...
    std::int64_t Endtime = 0;    // ... here
    int Status = 0;
    JSON_FIELDS(Seq, Idx, Starttime, Showtime, Endtime, Status)
};

struct RankData {
    int Rank = 0;
    int IsNpc = 0;
    UserInfo UserData;
    JSON_FIELDS(Rank, IsNpc, UserData)
};

struct PvpLogDb {
    int seq = 0;
    int uid = 0;    // who attacked
    int toUid = 0;  // whom; 0: nobody real
    int rank = 0;   // how far it moved them
    int isWin = 0;
    int time = 0;
    JSON_FIELDS(seq, uid, toUid, rank, isWin, time)
};

struct PvpLogData {
    PvpLogDb log;
    UserInfo user;  // the other one
    JSON_FIELDS(log, user)
};

// ---- replies ----

struct ServerData {
    int serverId = 0;
    std::string serverName;
    int status = 0;  // see names/serverStates.h
    std::string ip;  // its address: scheme, host and port
    JSON_FIELDS(serverId, serverName, status, ip)
};

struct JsonLogin : JsonCommonData {
    int time = 0;
    int uid = 0;
    std::string other;  // the events' windows, or an account's id
    std::string token;  // proves whose account that is
    PlayerName nickName;
    std::string param;
    Json data;  // the save; null for a new player
    JSON_FIELDS_AFTER(JsonCommonData, time, uid, other, token, nickName, param, data)
};

struct JsonUseGift : JsonCommonData {
    std::string item;
    JSON_FIELDS_AFTER(JsonCommonData, item)
};

struct JsonGetRefCode : JsonUseGift {
    std::string code;
    JSON_FIELDS_AFTER(JsonUseGift, code)
};

struct UploadDataResp : JsonCommonData {
    std::string rand, sign;
    std::string data;  // a UserTickData
    JSON_FIELDS_AFTER(JsonCommonData, rand, sign, data)
};

struct UserTickData {
    std::vector<MailItemData> mails;
    std::vector<RewardTipJson> tips;
    std::vector<ChatJson> chats;
    JSON_FIELDS(mails, tips, chats)
};

struct JsonNoticelist : JsonCommonData {
    std::vector<NoticeItemData> list;
    JSON_FIELDS_AFTER(JsonCommonData, list)
};

struct UserFriendsListResp : JsonCommonData {
    std::vector<UserFriend> friends;
    JSON_FIELDS_AFTER(JsonCommonData, friends)
};

struct SendFriendListResp : JsonCommonData {
    std::vector<SendFriendListData> list;
    JSON_FIELDS_AFTER(JsonCommonData, list)
};

struct ActiveUserListResp : JsonCommonData {
    std::vector<UserInfo> list;
    JSON_FIELDS_AFTER(JsonCommonData, list)
};
using BlackListResp = ActiveUserListResp;

struct UserInfoResp : JsonCommonData {
    UserInfo data;
    JSON_FIELDS_AFTER(JsonCommonData, data)
};

struct UserParise : JsonCommonData {
    int likeCount = 0;
    JSON_FIELDS_AFTER(JsonCommonData, likeCount)
};

struct PvpUserResp : JsonCommonData {
    PvPDays days;
    std::vector<RankData> other, top;
    int rank = 0;  // ours
    JSON_FIELDS_AFTER(JsonCommonData, days, other, top, rank)
};

struct PvpLogResp : JsonCommonData {
    std::vector<PvpLogData> logs;
    JSON_FIELDS_AFTER(JsonCommonData, logs)
};

struct PvpResultResp : JsonCommonData {
    int change = 0;  // of our rank
    JSON_FIELDS_AFTER(JsonCommonData, change)
};
