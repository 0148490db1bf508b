#pragma once
#include <string>
#include <vector>

#include "engine/object/OwnedCall.h"
#include "game/core/Panel.h"
#include "game/core/names/boards.h"

class Button;
enum class MsgBoxType;
struct ArtiChoosenValues;
struct GuideTable;
struct NoticeItemData;

// Each panel with what it is told as it opens: open(panels::pet, 3).
namespace panels {

// ---- the city's five pages ----
inline constexpr Panel<> buildings{"Panel_Building", orders::page};
inline constexpr Panel<> mainCity{"Panel_MainCity", orders::page};
inline constexpr Panel<> stageMap{"Panel_Combat", orders::page};
inline constexpr Panel<> role{"Panel_Role", orders::page};
inline constexpr Panel<> store{"Panel_Store", orders::page};

// ---- questions, covers, small notes ----
// Text and button, each with what a tap there does.
inline constexpr Panel<MsgBoxType, std::string, std::string, OwnedCall<>, std::string, OwnedCall<>>
    messageBox{"Panel_MsgBox", orders::messageBox};
// Text, the price in plain items (see player/rewards.h), and who takes it.
inline constexpr Panel<std::string, std::string, OwnedCall<>> spending{"Panel_Spend", orders::messageBox};
inline constexpr Panel<> loading{.name = "Panel_Loadingui", .order = orders::loading, .isSilent = true};
// Entries of rewards, a title if it is a special one, and who waits for the panel.
inline constexpr Panel<std::vector<std::string>, std::string, OwnedCall<>> rewards{"Panel_AwardsPopup",
                                                                                   orders::popUp};
// What follows: a ticket is used, the advert is watched, or neither.
inline constexpr Panel<OwnedCall<>, OwnedCall<>, OwnedCall<>> advertPrompt{"Panel_AdsTip",
                                                                           orders::advertPrompt};

// ---- tutorial ----
// The control to touch, as findControl knows it; the guide and its step.
inline constexpr Panel<std::string, int, int> guide{
    .name = "PanelGuide", .order = orders::popUp, .isSilent = true};
inline constexpr Panel<Ref<Button>> finger{"Panel_Finger", orders::finger};  // on that one
// One of newsKinds, the id of what is new, and who goes on afterwards.
inline constexpr Panel<int, int, OwnedCall<>> guideTip{"Panel_GuideTip", orders::popUp};
// The page, who goes on afterwards, and whether a battle waits for it.
inline constexpr Panel<GuideTable, OwnedCall<bool>, bool> guideInside{"Panel_GuideInside", orders::popUp};
inline constexpr Panel<int> stageRule{"Panel_GuideInside"};  // what is different on a stage: 1 to 6

// ---- stages and challenges ----
inline constexpr Panel<int> stageInfo{"Panel_Level01Descrip"};      // the stage
inline constexpr Panel<int> sweep{"Panel_ClearLv", orders::popUp};  // the stage
inline constexpr Panel<> stageAdvice{"Panel_StageSuggest"};
inline constexpr Panel<int, int> difficulties{"Panel_ChallengeLevelInfo"};  // the stage, and which one
inline constexpr Panel<> challenges{"Panel_Challenges"};
inline constexpr Panel<> towerModeSweep{"Panel_TMSaodang"};
inline constexpr Panel<> stamina{"Panel_PowerInfo"};

// ---- battle ----
inline constexpr Panel<> pause{"Panel_Pause"};
inline constexpr Panel<> skillChoice{"Panel_SkillUpgrade"};
inline constexpr Panel<> towerSkillChoice{"Panel_TowerSkillUpgrade"};
// How often two cards of four may be kept.
inline constexpr Panel<int, bool> challengeSkillChoice{"Panel_ChallengeSkillUpgrade"};
inline constexpr Panel<int, bool> challengeTowerSkillChoice{"Panel_ChallengeTowerSkillUpgrade"};
// The skills, and whether they are the towers'.
inline constexpr Panel<std::vector<int>, bool> skillScroll{"Panel_Scroll"}, towerScroll{"Panel_ScrollTower"};
inline constexpr Panel<> skillAdvice{"Panel_SkillAdvise"};
inline constexpr Panel<> revive{"Panel_Reborn"};
inline constexpr Panel<> victory{"Panel_Victory"};
inline constexpr Panel<> defeat{"Panel_Fail"};
inline constexpr Panel<> statistics{"Panel_Statistics", orders::popUp};
inline constexpr Panel<> towerModeStatistics{"Panel_TMStatistics", orders::popUp};

// ---- arena ----
inline constexpr Panel<> arena{.name = "Panel_Pvp", .order = orders::arena, .hidesLast = true};
inline constexpr Panel<> arenaTeam{"Panel_PvpTeam"};
inline constexpr Panel<> arenaLog{"Panel_PvpLog"};
inline constexpr Panel<> arenaShop{"Panel_PvpShop"};
inline constexpr Panel<> arenaCoupons{"Panel_PvpCoupon"};
inline constexpr Panel<bool> arenaResult{"Panel_PvPSettle"};

// ---- equipment and skins ----
inline constexpr Panel<> bag{"Panel_MyPackage"};
// One that somebody has, whose it is (0: ours), and his slot, for the gems in it.
inline constexpr Panel<int, int, int> equip{"Panel_EquipDescrip"};
inline constexpr Panel<int, int> equipPreview{"Panel_EquipAwardPreview"};  // its id and quality
// The same, then the price in diamonds, and who goes on once it is paid.
inline constexpr Panel<int, int, int, OwnedCall<>> buyEquip{"Panel_EquipAwardPreview"};
inline constexpr Panel<> equipMerge{"Panel_Fusion", orders::overPage};
inline constexpr Panel<int> equipMerged{"Panel_FusionSucc"};  // what has come out
inline constexpr Panel<> chooseEquip{"Panel_SelfChooseEquip"};
inline constexpr Panel<> skins{"Panel_DressUp", orders::overPage};

// ---- gems ----
inline constexpr Panel<int, int> gem{"Panel_GemDescrip"};   // one to set; or 0, and a slot with its sockets
inline constexpr Panel<int, int> gemInfo{"Panel_GemInfo"};  // one that somebody has; 0 is us
inline constexpr Panel<int, int, int> gemPreview{"Panel_GemInfo"};  // any: its entry, quality and slot
inline constexpr Panel<int> socketedGem{"Panel_GemUnRequire"};
inline constexpr Panel<int> gemReroll{"Panel_GemClearEntry"};
inline constexpr Panel<int, int> gemEntries{"Panel_GemAvailableEntry"};  // slot and quality
inline constexpr Panel<> gemMerge{"Panel_GemMerge", orders::overPage};
inline constexpr Panel<> gemAttributes{"Panel_GemTotalAttr"};

// ---- artifacts ----
// The bag: a tower's type and which part of it, 1 to 4, is to be filled.
inline constexpr Panel<int, int> artifacts{"Panel_ChooseArti", orders::overPage};
inline constexpr Panel<int> artifactUpgrade{"Panel_ArtiUpgrade"};  // its sequence id
// The same, and how it was: its level and its further entries.
inline constexpr Panel<int, int, std::string> artifactUpgraded{"Panel_ArtiUpgradePopup"};
// What is chosen now, and who takes the answer; suits are flags of SuitEum.
inline constexpr Panel<ArtiChoosenValues, OwnedCall<ArtiChoosenValues>> artifactFilter{"Panel_ArtiChoosen"};
inline constexpr Panel<unsigned, OwnedCall<unsigned>> artifactSuits{"Panel_ArtiSuitChoosen"};
inline constexpr Panel<> artifactBreakUp{"Panel_ArtiAutoDecompose"};
inline constexpr Panel<> artifactBoxes{"Panel_ArtiGift"};
// Whether the boxes are plain ones, and what lay in them, see player/rewards.h.
inline constexpr Panel<bool, std::vector<std::string>> artifactBoxOpens{"Panel_ArtiGiftOpen", orders::popUp};
inline constexpr Panel<> artifactChances{"Panel_ArtiGiftRandDetail"};
inline constexpr Panel<> chooseArtifact{"Panel_SelfChooseArti"};

// ---- towers, tech, dragon ----
inline constexpr Panel<int, int> tower{"Panel_TowerDescrip"};  // its type and the player, 0 for ourselves
inline constexpr Panel<> towerAttributes{"Panel_TowerAttrDetail"};
inline constexpr Panel<int> tech{"Panel_TechUpgrade"};  // a row of TowerTechTable
inline constexpr Panel<> techReset{"Panel_ResetTech"};
inline constexpr Panel<int> dragonSkill{"Panel_DragonSkillUpgrade"};  // a row of DragonSkillInfoTable

// ---- pets ----
inline constexpr Panel<int> pet{"Panel_PetInfo"};
inline constexpr Panel<> pets{"Panel_PetList"};
inline constexpr Panel<int> petOffer{"Panel_PetPromote"};
inline constexpr Panel<int> petTrial{"Panel_PetTry"};           // answers with GameCtrl's TryPet or NoTryPet
inline constexpr Panel<int, int> petStar{"Panel_PetRiseStar"};  // its id, and 1 for clothes
inline constexpr Panel<> petTalents{"Panel_PetTalent", orders::popUp};
inline constexpr Panel<> pasture{"Panel_PetPasture"};
inline constexpr Panel<> pasturePlaces{"Panel_PetStage"};
inline constexpr Panel<> shed{"Panel_PetWareHouse"};
inline constexpr Panel<std::string, std::vector<std::string>> pastureHelp{
    "Panel_PetPastureDes", orders::popUp};  // a title and lines

// ---- draws ----
inline constexpr Panel<> equipDraw{"Panel_GashaponEquip", orders::overPage};
inline constexpr Panel<> gemDraw{"Panel_GashaponGem", orders::overPage};
inline constexpr Panel<int> limitedDrawPreview{"Panel_LimitGashaponAwardPreview"};  // tips::drawChances
// One of parcels::Kind, what lay in it, whether to leave out the ceremony, and whether an offer may follow.
inline constexpr Panel<int, std::vector<std::string>, bool, bool> drawEffect{"Panel_GashaponEffect"};
inline constexpr Panel<> drawChances{"Panel_GemRandDetail"};
inline constexpr Panel<> advertWheelHelp{"Panel_GuanYingDes"};
inline constexpr Panel<> treasure{"Panel_Mizang"};
inline constexpr Panel<> treasureHelp{"Panel_MizangDes"};
inline constexpr Panel<> treasureKeys{"Panel_BuyMizangKey"};

// ---- shops and offers ----
// Item and count, the price as tables write it, and who goes on once it is paid.
inline constexpr Panel<int, int, std::string, OwnedCall<>> buyItem{"Panel_ItemBuy"};
inline constexpr Panel<int> lackGold{"Panel_GoldLack"}, lackDiamonds{"Panel_GemLack"};  // so much is missing
inline constexpr Panel<bool> noAdverts{"Panel_NoAds", orders::popUp};  // whether sweeps have run out
inline constexpr Panel<> firstRecharge{"Panel_ShouChong"};
inline constexpr Panel<> rechargeRewards{"Panel_Leichong"};
inline constexpr Panel<int> crownOffer{"Panel_CrownPromote"};  // the offer
inline constexpr Panel<> dailyGifts{"Panel_DailyLimitGifts"};
inline constexpr Panel<int> dailyGiftsPage{"Panel_DailyLimitGifts"};  // this one alone: 0 or 1
inline constexpr Panel<> discounts{"Panel_DiscountGift"};
// Rewards of which one can be chosen, and who takes it.
inline constexpr Panel<std::string, OwnedCall<std::string>> chooseReward{"Panel_SelfChooseAward",
                                                                         orders::popUp};
inline constexpr Panel<> superGift{"Panel_SuperGift"};
inline constexpr Panel<> helpGift{"Panel_HelpGift"};
inline constexpr Panel<> relayGift{"Panel_RelayGift"};
inline constexpr Panel<> defeatOffer{"Panel_FailLimitGifts"};
inline constexpr Panel<> runningOffers{"Panel_LimitGoodGift"};
inline constexpr Panel<> triggerOffer{"Panel_TriggerLimitGoodGift"};  // the one that has just begun ...
inline constexpr Panel<int> startedOffer{
    "Panel_TriggerLimitGoodGift"};  // ... or this kind, see runningOffers.h
inline constexpr Panel<> passes{"Panel_Token"};
inline constexpr Panel<> piggyBank{"cunqianguang"};
// So many diamonds have come, and who goes on afterwards.
inline constexpr Panel<int, OwnedCall<>> piggyBankFills{"cunqianguan", orders::popUp};
inline constexpr Panel<> giftCode{"Panel_CDKEY"};

// ---- tasks and presents ----
inline constexpr Panel<> sevenDays{"Panel_Challenge"};
inline constexpr Panel<> signIn{"Panel_SignIn"};
inline constexpr Panel<int> signInPage{"Panel_SignIn"};  // 0 signing in, 1 today, 2 this week, 3 achievements
inline constexpr Panel<> welcome{"Panel_NewRoleCheckIn"};
inline constexpr Panel<> onlineGift{"Panel_OnLineGiftDisplay"};
inline constexpr Panel<> events{"Panel_WonderfulActive"};

// ---- others ----
inline constexpr Panel<> mails{"Panel_Mail"};
inline constexpr Panel<int> mail{"Panel_MailDetail"};                // its sequence number
inline constexpr Panel<> lastPage{"Panel_LastPage", orders::popUp};  // how the story ends
inline constexpr Panel<> notices{"Panel_Notice"};
inline constexpr Panel<NoticeItemData> notice{"Panel_Notice"};  // this one alone
inline constexpr Panel<> publisherEvents{"Panel_FaxingHuodong"};
inline constexpr Panel<> friends{"Panel_Friend"};
inline constexpr Panel<bool> friendPost{"Panel_FriendApply"};  // presents, or else requests
inline constexpr Panel<> ranking{"Panel_Ranking"};
inline constexpr Panel<boards::Board> rankingOf{"Panel_Ranking"};  // this one first
inline constexpr Panel<> rankingHelp{"Panel_RankingDes"};
inline constexpr Panel<int> player{"Panel_UserInfo"};  // the number of whoever it is; ours, too
inline constexpr Panel<> share{"Panel_Share"};
inline constexpr Panel<> referralCode{"Panel_UseRefCode"};

// ---- account and settings ----
inline constexpr Panel<> settings{"Panel_Set"};
inline constexpr Panel<> language{"Panel_ChangeLanguage"};
inline constexpr Panel<> headIcon{"Panel_HeadEdit"};
inline constexpr Panel<> rename{"Panel_ChangeName"};
inline constexpr Panel<> login{"Panel_Login"};
inline constexpr Panel<bool> switchAccount{"Panel_SwitchAccount"};  // true: the guest gets an account
inline constexpr Panel<> bindAccount{"Panel_BindAccount"};
inline constexpr Panel<> deleteAccount{"Panel_DeleteAccount"};
inline constexpr Panel<> servers{"Panel_SelectServer"};
inline constexpr Panel<int> agreement{"Panel_IntroLayer"};  // IntroLayerCtrl's pages
inline constexpr Panel<> report{"Panel_Report"};
inline constexpr Panel<> review{"Panel_Review"};
inline constexpr Panel<> debugCity{"Panel_cheatInMain"};
inline constexpr Panel<> debugBattle{"Panel_cheatInGame"};

inline constexpr std::string_view block = "Panel_Block";  // a template that takes all touches

}  // namespace panels
