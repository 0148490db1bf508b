#pragma once
#include <string_view>

// Panels by the name of their template in assets/prefabs/UIPanel/.
namespace panels {

// ---- the city's five pages ----
inline constexpr std::string_view buildings = "Panel_Building";
inline constexpr std::string_view mainCity = "Panel_MainCity";
inline constexpr std::string_view stageMap = "Panel_Combat";
inline constexpr std::string_view role = "Panel_Role";
inline constexpr std::string_view store = "Panel_Store";

// ---- questions, covers, small notes ----
inline constexpr std::string_view messageBox = "Panel_MsgBox";
inline constexpr std::string_view loading = "Panel_Loadingui";
inline constexpr std::string_view block = "Panel_Block";  // takes all touches
inline constexpr std::string_view rewards = "Panel_AwardsPopup";
inline constexpr std::string_view itemDescription = "Panel_ItemDescription";
inline constexpr std::string_view treasureInfo = "Panel_TreasureInfo";
inline constexpr std::string_view advertPrompt = "Panel_AdsTip";
inline constexpr std::string_view sideBar = "Panel_SideBar";

// ---- tutorial ----
inline constexpr std::string_view guide = "PanelGuide";
inline constexpr std::string_view finger = "Panel_Finger";
inline constexpr std::string_view guideTip = "Panel_GuideTip";
inline constexpr std::string_view guideInside = "Panel_GuideInside";

// ---- stages and challenges ----
inline constexpr std::string_view stageInfo = "Panel_Level01Descrip";
inline constexpr std::string_view stageRewards = "Panel_ClearLv";
inline constexpr std::string_view stageAdvice = "Panel_StageSuggest";
inline constexpr std::string_view difficulties = "Panel_ChallengeLevelInfo";
inline constexpr std::string_view challenges = "Panel_Challenges";
inline constexpr std::string_view towerModeSweep = "Panel_TMSaodang";
inline constexpr std::string_view stamina = "Panel_PowerInfo";

// ---- battle ----
inline constexpr std::string_view pause = "Panel_Pause";
inline constexpr std::string_view skillChoice = "Panel_SkillUpgrade";
inline constexpr std::string_view towerSkillChoice = "Panel_TowerSkillUpgrade";
inline constexpr std::string_view challengeSkillChoice = "Panel_ChallengeSkillUpgrade";
inline constexpr std::string_view challengeTowerSkillChoice = "Panel_ChallengeTowerSkillUpgrade";
inline constexpr std::string_view skillScroll = "Panel_Scroll";
inline constexpr std::string_view towerScroll = "Panel_ScrollTower";
inline constexpr std::string_view skillAdvice = "Panel_SkillAdvise";
inline constexpr std::string_view revive = "Panel_Reborn";
inline constexpr std::string_view victory = "Panel_Victory";
inline constexpr std::string_view defeat = "Panel_Fail";
inline constexpr std::string_view statistics = "Panel_Statistics";
inline constexpr std::string_view towerModeStatistics = "Panel_TMStatistics";

// ---- arena ----
inline constexpr std::string_view arena = "Panel_Pvp";
inline constexpr std::string_view arenaTeam = "Panel_PvpTeam";
inline constexpr std::string_view arenaLog = "Panel_PvpLog";
inline constexpr std::string_view arenaShop = "Panel_PvpShop";
inline constexpr std::string_view arenaCoupons = "Panel_PvpCoupon";
inline constexpr std::string_view arenaResult = "Panel_PvPSettle";

// ---- equipment and skins ----
inline constexpr std::string_view bag = "Panel_MyPackage";
inline constexpr std::string_view equip = "Panel_EquipDescrip";
inline constexpr std::string_view equipPreview = "Panel_EquipAwardPreview";
inline constexpr std::string_view equipMerged = "Panel_FusionSucc";
inline constexpr std::string_view chooseEquip = "Panel_SelfChooseEquip";
inline constexpr std::string_view skins = "Panel_DressUp";

// ---- gems ----
inline constexpr std::string_view gem = "Panel_GemDescrip";
inline constexpr std::string_view gemInfo = "Panel_GemInfo";
inline constexpr std::string_view socketedGem = "Panel_GemUnRequire";
inline constexpr std::string_view gemReroll = "Panel_GemClearEntry";
inline constexpr std::string_view gemEntries = "Panel_GemAvailableEntry";
inline constexpr std::string_view gemAttributes = "Panel_GemTotalAttr";

// ---- artifacts ----
inline constexpr std::string_view artifactUpgrade = "Panel_ArtiUpgrade";
inline constexpr std::string_view artifactUpgraded = "Panel_ArtiUpgradePopup";
inline constexpr std::string_view artifactFilter = "Panel_ArtiChoosen";
inline constexpr std::string_view artifactSuits = "Panel_ArtiSuitChoosen";
inline constexpr std::string_view artifactBreakUp = "Panel_ArtiAutoDecompose";
inline constexpr std::string_view artifactBoxes = "Panel_ArtiGift";
inline constexpr std::string_view artifactBoxOpens = "Panel_ArtiGiftOpen";
inline constexpr std::string_view artifactChances = "Panel_ArtiGiftRandDetail";
inline constexpr std::string_view chooseArtifact = "Panel_SelfChooseArti";

// ---- towers, tech, dragon ----
inline constexpr std::string_view tower = "Panel_TowerDescrip";
inline constexpr std::string_view towerAttributes = "Panel_TowerAttrDetail";
inline constexpr std::string_view tech = "Panel_TechUpgrade";
inline constexpr std::string_view techReset = "Panel_ResetTech";
inline constexpr std::string_view dragonSkill = "Panel_DragonSkillUpgrade";

// ---- pets ----
inline constexpr std::string_view pet = "Panel_PetInfo";
inline constexpr std::string_view pets = "Panel_PetList";
inline constexpr std::string_view petOffer = "Panel_PetPromote";
inline constexpr std::string_view petTrial = "Panel_PetTry";
inline constexpr std::string_view petStar = "Panel_PetRiseStar";
inline constexpr std::string_view petTalents = "Panel_PetTalent";
inline constexpr std::string_view petFavour = "Panel_PetFavor";
inline constexpr std::string_view pasture = "Panel_PetPasture";
inline constexpr std::string_view pastureHelp = "Panel_PetPastureDes";

// ---- draws ----
inline constexpr std::string_view equipDraw = "Panel_GashaponEquip";
inline constexpr std::string_view gemDraw = "Panel_GashaponGem";
inline constexpr std::string_view drawEffect = "Panel_GashaponEffect";
inline constexpr std::string_view limitedDrawPreview = "Panel_LimitGashaponAwardPreview";
inline constexpr std::string_view drawChances = "Panel_GemRandDetail";
inline constexpr std::string_view advertWheelHelp = "Panel_GuanYingDes";
inline constexpr std::string_view treasure = "Panel_Mizang";
inline constexpr std::string_view treasureHelp = "Panel_MizangDes";
inline constexpr std::string_view treasureKeys = "Panel_BuyMizangKey";

// ---- shops and offers ----
inline constexpr std::string_view buyItem = "Panel_ItemBuy";
inline constexpr std::string_view lackGold = "Panel_GoldLack";
inline constexpr std::string_view lackDiamonds = "Panel_GemLack";
inline constexpr std::string_view noAdverts = "Panel_NoAds";
inline constexpr std::string_view firstRecharge = "Panel_ShouChong";
inline constexpr std::string_view rechargeRewards = "Panel_Leichong";
inline constexpr std::string_view rechargeWeek = "Panel_FaxingHuodong";
inline constexpr std::string_view crownOffer = "Panel_CrownPromote";
inline constexpr std::string_view dailyGifts = "Panel_DailyLimitGifts";
inline constexpr std::string_view discounts = "Panel_DiscountGift";
inline constexpr std::string_view chooseReward = "Panel_SelfChooseAward";
inline constexpr std::string_view superGift = "Panel_SuperGift";
inline constexpr std::string_view helpGift = "Panel_HelpGift";
inline constexpr std::string_view relayGift = "Panel_RelayGift";
inline constexpr std::string_view defeatOffer = "Panel_FailLimitGifts";
inline constexpr std::string_view runningOffers = "Panel_LimitGoodGift";
inline constexpr std::string_view triggerOffer = "Panel_TriggerLimitGoodGift";
inline constexpr std::string_view passes = "Panel_Token";
inline constexpr std::string_view piggyBank = "cunqianguang";
inline constexpr std::string_view piggyBankFills = "cunqianguan";
inline constexpr std::string_view giftCode = "Panel_CDKEY";

// ---- tasks and presents ----
inline constexpr std::string_view sevenDays = "Panel_Challenge";
inline constexpr std::string_view signIn = "Panel_SignIn";
inline constexpr std::string_view welcome = "Panel_NewRoleCheckIn";
inline constexpr std::string_view onlineGift = "Panel_OnLineGiftDisplay";
inline constexpr std::string_view events = "Panel_WonderfulActive";

// ---- others ----
inline constexpr std::string_view mails = "Panel_Mail";
inline constexpr std::string_view mail = "Panel_MailDetail";
inline constexpr std::string_view notices = "Panel_Notice";
inline constexpr std::string_view friends = "Panel_Friend";
inline constexpr std::string_view friendRequests = "Panel_FriendApply";
inline constexpr std::string_view ranking = "Panel_Ranking";
inline constexpr std::string_view rankingHelp = "Panel_RankingDes";
inline constexpr std::string_view player = "Panel_UserInfo";
inline constexpr std::string_view share = "Panel_Share";
inline constexpr std::string_view referralCode = "Panel_UseRefCode";

// ---- account and settings ----
inline constexpr std::string_view settings = "Panel_Set";
inline constexpr std::string_view language = "Panel_ChangeLanguage";
inline constexpr std::string_view headIcon = "Panel_HeadEdit";
inline constexpr std::string_view rename = "Panel_ChangeName";
inline constexpr std::string_view login = "Panel_Login";
inline constexpr std::string_view switchAccount = "Panel_SwitchAccount";
inline constexpr std::string_view deleteAccount = "Panel_DeleteAccount";
inline constexpr std::string_view servers = "Panel_SelectServer";
inline constexpr std::string_view agreement = "Panel_IntroLayer";
inline constexpr std::string_view report = "Panel_Report";
inline constexpr std::string_view debugCity = "Panel_cheatInMain";
inline constexpr std::string_view debugBattle = "Panel_cheatInGame";

}  // namespace panels

// Which canvas something is shown on; the higher one lies in front.
namespace orders {

inline constexpr int page = 0;        // the city's pages
inline constexpr int menu = 10;       // of the city; it stays like its pages
inline constexpr int overPage = 200;  // opened from the role page
inline constexpr int arena = 300;     // also the battle's tutorial; stays when all panels are removed
inline constexpr int speech = 800;
inline constexpr int panel = 999;  // unless another one fits better
inline constexpr int petFavour = 1000;
inline constexpr int popUp = 1009;  // rewards, hints, details
inline constexpr int finger = 1010;
inline constexpr int advertPrompt = 1019;
inline constexpr int messageBox = 1029;
inline constexpr int loading = 9999;

}  // namespace orders
