#pragma once
#include <array>
#include <string>
#include <string_view>

#include "game/configdb/PlayerValue.h"
#include "game/core/names/items.h"

// What is fixed for the whole game, and the few switches that are set while it runs.
class Config {
public:
    // ---- switches of a build ----
    static inline bool UseTestServer = false;
    static inline bool HideIap = false;          // no offer for money is shown
    static inline bool IsTestUnlockAll = false;  // every feature is open
    static inline bool WatchMode = false;        // every stage is open
    static inline bool HorzMode = false;         // battles for a screen that lies on its side
    static inline bool IsShowVer = true;
    static inline bool IsVibrateCheckWithSpac = false;  // not too often, see VibrateCheckTimes

    // ---- set while the game runs ----
    static inline bool Testing = false;        // the chosen server is one for testers
    static inline bool UseCDKey = true;        // gift codes are offered
    static inline bool IsOpenGem = false;      // the gem feature is open
    static inline bool isCanBackPanel = true;  // not in battle
    static inline std::string QQNum;  // where players find help
    static inline std::string TapAppId;

    // ---- of the player ----
    static inline PlayerValue<bool> hasCheckPop;     // the city has shown its pop-ups since the last battle
    static inline PlayerValue<std::string> RefCode;  // his own referral code
    static inline PlayerValue<std::string> RefGift;  // what it brings
    static inline PlayerValue<std::array<std::string, 2>> SelfChooseItems;  // chosen before a gift is bought

    // ---- languages ----
    struct LanguageInfo {
        int number;            // as Device::languageNumber counts
        std::string_view tag;  // as fonts and texts know it
        std::string_view name;
    };
    static const std::array<LanguageInfo, 36> SuppportLanguage;
    static inline std::string Language = "en";  // how columns with texts end: "en", "zh" or a number

    // ---- battle ----
    static constexpr int StageCount = 310;
    static constexpr float MetreSize = 0.67f;  // units that the distance counter calls a metre
    static constexpr int RoleRecoverTime = 10;
    static constexpr float RoleHurtlessTime = 3.0f;  // after a revive
    static constexpr float LoadTime = 3.0f;          // of the hero's magazine
    static constexpr float CircleDamageInterval = 1.0f;
    static constexpr float PosionDamageInterval = 1.0f;
    static constexpr float FlameDamageInterval = 0.5f;
    static constexpr float TowerCirt = 1.5f;  // what a critical hit multiplies
    static constexpr int MaxRebornCount = 99;
    // Percent in challenge stages: [1] what experience loses, [3] what enemies gain.
    static constexpr std::array LevelDiffValue{30, 30, 30, 50, 1};

    // ---- stamina; the limits of a day ----
    static constexpr int MaxPower = 30;  // grows up to there
    static constexpr int MaxPowerLimit = 60;
    static constexpr int PowerSeconds = 1200;  // until a point has grown
    static constexpr int PowerCost = 5;        // of a stage
    static constexpr int DailyAdsCount = 30;
    static constexpr int PowerAdCount = 5;
    static constexpr int CouponAdCount = 2;
    static constexpr int GoldAdCount = 3;
    static constexpr int DiamAdCount = 3;
    static constexpr int NormalDrawAdCount = 3;
    static constexpr int SpecialDrawAdCount = 1;
    static constexpr int Diam2PowerCount = 9999;
    static constexpr int WinRewardAdCount = 5;

    // ---- draws and growth ----
    static constexpr std::array DrawHitCount{10, 50, 10};  // [2]: the draws until a sure hit
    static constexpr int NormalDrawHitCount = 10;
    static constexpr int GoldDrawHitCount = 10;
    // What raises each equipment slot, 1 to 6.
    static constexpr std::array EquipLevelItem{items::weaponPattern, items::hatPattern,  items::coatPattern,
                                               items::glovePattern,  items::bootPattern, items::ringPattern};
    static constexpr std::array ArtifactUpgrade{6, 9, 12, 15};  // highest level for qualities 2 to 5
    static constexpr std::array ArtifactQuality{240, 355, 320, 85};
    static constexpr int eachArtiGiftCost = 15;   // points for a box
    static constexpr int eachArtiGiftRound = 30;  // days
    static constexpr std::array ArtiGiftLv4Rand{30, 36, 32, 2};
    static constexpr std::array ArtiGiftLv5Rand{2, 30, 36, 32};

    // ---- offers and presents ----
    // What a battle puts into each piggy bank.
    static constexpr std::array CunqianguanGems{450, 600, 800, 1000, 1000, 1000, 1000};
    static constexpr std::array OnlineGiftTime{60, 600, 1800, 3600, 10800, 43200, 86400, 86400, 86400};
    static constexpr std::array DailyLimitDays{1, 2, 4};  // the streak that opens each chest
    static constexpr std::array DailyLimitItemPriceLst{1, 3, 6};
    static constexpr int DailyLimitTimes = 7200;

    // ---- least seconds between two of a kind ----
    static constexpr int VibrateCheckTimes = 3;
    static constexpr int TowerUpTimes = 1;
    static constexpr int CheckStatusTimes = 60;

    // ---- colours in texts ----
    using ColorText = std::string_view;
    static constexpr std::array<ColorText, 7> QualityColor{"#DBDBDB", "#12FF00", "#00AEFF", "#FF00FF",
                                                           "#FD9500", "#FB1214", "#00FFF2"};
    static constexpr std::array<ColorText, 5> ArtiEntryQuaColor{"#885934", "#1D782E", "#1D5078", "#A814BA",
                                                                "#B66200"};
    static constexpr std::array<ColorText, 6> DamageTypeColor{"#ff9f22", "#f06bff", "#be7dff",
                                                              "#2797ff", "#32ffff", "#ff5f00"};

    // ---- from the settings ----
    static constexpr std::string_view PackageName = "com.kavelgame.quillmarch";
    static std::string AppKey();      // signs what the game asks
    static std::string AppKey2();     // signs what the server answers
    static std::string EncryptKey();  // for local files
    static std::string EncryptIv();
    static std::string HotUpdateCfgURL();  // where newer content is looked for; empty: nowhere
};
