#pragma once
#include <array>
#include <string>
#include <string_view>

#include "game/configdb/PlayerValue.h"

// What is fixed for the whole game, and the few switches that are set while it runs.
namespace Config {
// ---- switches of a build ----
inline bool UseTestServer = false;
inline bool HideIap = false;          // no offer for money is shown
inline bool IsTestUnlockAll = false;  // every feature is open
inline bool WatchMode = false;        // every stage is open
inline bool HorzMode = false;         // battles for a screen that lies on its side
inline bool IsShowVer = true;
inline bool IsVibrateCheckWithSpac = false;  // not too often, see VibrateCheckTimes

// ---- set while the game runs ----
inline bool Testing = false;        // the chosen server is one for testers
inline bool UseCDKey = true;        // gift codes are offered
inline bool isCanBackPanel = true;  // not in battle
inline std::string QQNum;           // where players find help
inline std::string QQGroupNum;
inline std::string TapAppId;
inline std::string TapShareUrl;

// ---- of the player ----
inline PlayerValue<bool> hasCheckPop;     // the city has shown its pop-ups since the last battle
inline PlayerValue<std::string> RefCode;  // his own referral code
inline PlayerValue<std::string> RefGift;  // what it brings
inline PlayerValue<std::array<std::string, 2>> SelfChooseItems;  // chosen before a gift is bought

// ---- languages ----
struct LanguageInfo {
    int number;            // as Device::languageNumber counts
    std::string_view tag;  // as fonts and texts know it
    std::string_view name;
};
extern const std::array<LanguageInfo, 36> SuppportLanguage;
inline std::string Language = "en";  // how columns with texts end: "en", "zh" or a number

// ---- battle ----
extern const int StageCount;
inline constexpr float MetreSize = 0.67f;  // units that the distance counter calls a metre
inline constexpr int RoleRecoverTime = 10;
inline constexpr float RoleHurtlessTime = 3.0f;  // after a revive
inline constexpr float LoadTime = 3.0f;          // of the hero's magazine
inline constexpr float CircleDamageInterval = 1.0f;
inline constexpr float FlameDamageInterval = 0.5f;
inline constexpr int MaxRebornCount = 99;
// Percent in challenge stages: [1] what experience loses, [3] what enemies gain.
inline constexpr std::array LevelDiffValue{30, 30, 30, 50, 1};

// ---- stamina; the limits of a day ----
inline constexpr int MaxPower = 30;  // grows up to there
inline constexpr int MaxPowerLimit = 60;
inline constexpr int PowerSeconds = 1200;  // until a point has grown
inline constexpr int PowerCost = 5;        // of a stage
inline constexpr int DailyAdsCount = 30;
inline constexpr int PowerAdCount = 5;
inline constexpr int CouponAdCount = 2;
inline constexpr int GoldAdCount = 3;
inline constexpr int DiamAdCount = 3;
inline constexpr int NormalDrawAdCount = 3;
inline constexpr int SpecialDrawAdCount = 1;
inline constexpr int Diam2PowerCount = 9999;
inline constexpr int WinRewardAdCount = 5;

// ---- draws and growth ----
inline constexpr std::array DrawHitCount{10, 50, 10};  // [2]: the draws until a sure hit
inline constexpr int NormalDrawHitCount = 10;
inline constexpr int GoldDrawHitCount = 10;
// What raises each equipment slot, 1 to 6.
extern const std::array<int, 6> EquipLevelItem;
inline constexpr std::array ArtifactUpgrade{6, 9, 12, 15};  // highest level for qualities 2 to 5
inline constexpr std::array ArtifactQuality{240, 355, 320, 85};
inline constexpr int eachArtiGiftCost = 15;   // points for a box
inline constexpr int eachArtiGiftRound = 30;  // days
inline constexpr std::array ArtiGiftLv4Rand{30, 36, 32, 2};
inline constexpr std::array ArtiGiftLv5Rand{2, 30, 36, 32};

// ---- offers and presents ----
// What a battle puts into each piggy bank.
inline constexpr std::array CunqianguanGems{450, 600, 800, 1000, 1000, 1000, 1000};
inline constexpr std::array OnlineGiftTime{60, 600, 1800, 3600, 10800, 43200, 86400, 86400, 86400};
inline constexpr std::array DailyLimitDays{1, 2, 4};  // the streak that opens each chest
inline constexpr int DailyLimitTimes = 7200;
inline constexpr int AdvertPause = 300;  // seconds until the next one brings the same thing

// ---- least seconds between two of a kind ----
inline constexpr int VibrateCheckTimes = 3;
inline constexpr int TowerUpTimes = 1;
inline constexpr int CheckStatusTimes = 60;

// ---- colours in texts ----
using ColorText = std::string_view;
inline constexpr std::array<ColorText, 7> QualityColor{"#DBDBDB", "#12FF00", "#00AEFF", "#FF00FF",
                                                       "#FD9500", "#FB1214", "#00FFF2"};
inline constexpr std::array<ColorText, 5> ArtiEntryQuaColor{"#885934", "#1D782E", "#1D5078", "#A814BA",
                                                            "#B66200"};
inline constexpr std::array<ColorText, 6> DamageTypeColor{"#ff9f22", "#f06bff", "#be7dff",
                                                          "#2797ff", "#32ffff", "#ff5f00"};

// ---- from the settings ----
std::string AppKey();      // signs what the game asks
std::string AppKey2();     // signs what the server answers
std::string EncryptKey();  // for local files
std::string EncryptIv();
std::string HotUpdateCfgURL();  // where newer content is looked for; empty: nowhere
}  // namespace Config
