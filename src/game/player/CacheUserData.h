#pragma once
#include <string>
#include <string_view>

#include "game/configdb/PlayerValue.h"
#include "game/core/Question.h"

// What this device remembers for the player who is signed in, beside the save. Every account has its own;
// what was never written is 0 or empty.
class CacheUserData {
public:
    // Used on this account, with bars between them.
    static std::string GiftCodes() { return text("savergiftkey"); }
    static void UpdateGiftCodes(std::string_view codes) { set("savergiftkey", codes); }
    // A main stage that was left while it was running; empty when there is none to resume.
    static std::string GameData() { return text("gameData"); }
    static void UpdateGameData(std::string_view record) { set("gameData", record); }
    static std::string Name() { return text("name"); }
    static void UpdateName(std::string_view name) { set("name", name); }

    // The same for a night shift.
    static std::string TMGameData() { return text("TMGameData"); }
    static void UpdateTMGameData(std::string_view record) { set("TMGameData", record); }

    // ---- times ----
    static int LastCheckStatusTimes() { return number("savelastcheckstatustime"); }
    static void UpdateCheckStatusTime(int time) { set("savelastcheckstatustime", time); }
    // When a battle was kept after a tower had been raised.
    static int LastTowerUpTimes() { return number("savelasttowerupkey"); }
    static void UpdateLastTowerUpTimes(int time) { set("savelasttowerupkey", time); }
    static int LastVibrateTimes() { return mLastVibrateTimes; }
    static void UpdateLastVibrateTimes(int time) { mLastVibrateTimes = time; }

    // ---- numbers ----
    static int BestRecord() { return number("savebestrecordkey"); }  // seconds, of all battles that were lost
    static void UpdateBestRecord(int seconds) { set("savebestrecordkey", seconds); }
    // When artifacts that nobody wants are broken up: 0 at once, else with the next day ...
    static int AutoDecomposeMode() { return number("saveautodecomposekey"); }
    static void UpdateAutoDecompos(int mode) { set("saveautodecomposekey", mode); }
    // ... and which ones: flags of QuaEum.
    static int AutoDeQua() { return number("saveautodequakey"); }
    static void UpdateAutoDeQua(int qualities) { set("saveautodequakey", qualities); }
    // Sequence ids up to there are no news to the player.
    static int LastArtifactSeen() { return number("savelastartifactseen"); }
    static void UpdateLastArtifactSeen(int seq) { set("savelastartifactseen", seq); }
    static int FailTipsDaily() { return number("savefailtipsdailykey"); }  // advice shown today
    static void UpdateFailTipsDaily(int count) { set("savefailtipsdailykey", count); }
    // The last stage whose pack was offered.
    static int StageSuggest() { return number("savestagesuggestkey"); }
    static void UpdateStageSuggest(int stage) { set("savestagesuggestkey", stage); }

    // Other players, by their numbers with bars between them.
    static std::string LikedToday() { return text("dailyLiked"); }
    static void UpdateLikedToday(std::string_view players) { set("dailyLiked", players); }

    // ---- kept for others ----
    static int SaveDiamondNum() { return number("savediamondused"); }
    static void UpdateDiamondNum(int count) { set("savediamondused", count); }
    static int LastSaveDataTimes() { return number("savelastupdatatime"); }
    static void UpdateUpDataTime(int time) { set("savelastupdatatime", time); }
    static int LastSaveDiamondTimes() { return number("savelastdiamondtime"); }
    static void UpdateLastSaveDiamondTimes(int time) { set("savelastdiamondtime", time); }

    // What the player has given his game on this device, encrypted.
    static std::string GetGuestID();
    static std::string GetGuestPW();
    static void UpdateGuestInfo(std::string_view id, std::string_view pw);

    // Codes, unfinished battles, and all that is counted or timed but records.
    static void Clear();

    // Who is logged in, and where: a name that no other player of this device has.
    static inline Question<std::string()> userId{"userId"};

private:
    static int number(std::string_view name);
    static std::string text(std::string_view name);
    static void set(std::string_view name, int value);
    static void set(std::string_view name, std::string_view value);

    static inline PlayerValue<int> mLastVibrateTimes{-1};
};
