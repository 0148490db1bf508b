#pragma once
#include "game/core/names/errands.h"

// The player's numbered settings: one whole number under each id, kept by SettingMng. An id never changes its
// meaning, since saves hold it. Times are whole seconds of the server's clock. "Today" and "this week" begin
// at 0 again by themselves. A function is a block of settings: one for each thing of a kind.
namespace settings {

// ---- account ----
inline constexpr int lastEquip = 1;  // sequence id given last
inline constexpr int lastArtifact = 5112;
inline constexpr int lastGem = 5153;
inline constexpr int vibrationOff = 4;
inline constexpr int roleMade = 54;          // time
inline constexpr int firstEntry = 95;        // time
inline constexpr int firstBattleDue = 6399;  // 1 from the first entry until a battle has been won
inline constexpr int referralUsed = 5143;
inline constexpr int headIcon = 5156;
inline constexpr int renameCount = 6390;
inline constexpr int giftCodesUsed = 83;  // flags

// ---- what others see of the player ----
inline constexpr int fightPower = 5159;
inline constexpr int shownHeroAttack = 6392;
inline constexpr int shownHeroHealth = 6393;
inline constexpr int shownDragonAttack = 6394;
inline constexpr int shownDragonHealth = 6395;

// ---- progress ----
inline constexpr int highestStage = 5;        // number of the last main stage won
inline constexpr int highestStageOrder = 81;  // its place on the road, errands included: opens features
inline constexpr int newStageOrder = 76;      // the stage that is marked as new
inline constexpr int towerModeStage = 84;
inline constexpr int playerLevel = 17;
inline constexpr int dragonLevel = 16;
inline constexpr int highestTowerLevel = 21;
inline constexpr int highestTechSum = 14;
inline constexpr int highestEquipLevel = 9;
inline constexpr int lowestWornLevel = 10;  // the best that the lowest of the six slots ever was
inline constexpr int lowestWornQuality = 13;
inline constexpr int woreEpic = 11;
inline constexpr int guidesDone = 2703;  // flags by guide
inline constexpr int stageGuide = 82;    // besides, all up to this one are done, by stage ...
inline constexpr int levelGuide = 6369;  // ... and by player level
inline constexpr int missionIndex = 5145;
inline constexpr int goldDrawGuided = 5004;
inline constexpr int equipGuided = 5005;
inline constexpr int goldDrawGuideStep = 5100;
inline constexpr int techResets = 2702;
inline constexpr int techRefunded = 6301;
inline constexpr int techRefundAmount = 6303;

constexpr int towerLevel(int towerType) { return 100 + towerType; }
constexpr int techLevel(int tech) { return 200 + tech; }
constexpr int equipSlotLevel(int slot) { return 6510 + slot; }

// ---- stages ----
// One of a stage's three rewards, by 0 to 2: 2 is taken. Errands have one.
constexpr int stageReward(int stage, int index) {
    if (errands::isBesideRoad(stage)) return 5100 + stage;
    return stage * 3 + index + (stage <= 232 ? 1097 : 9998);
}
// By difficulty 0 to 2: 1 is won, 2 has its reward taken. From the far stages on they stand elsewhere.
inline constexpr int firstFarStage = 334;
constexpr int stageState(int stage, int difficulty) {
    return stage * 3 + difficulty + (stage < firstFarStage ? 2997 : 19998);
}
constexpr int stagePackBought(int stage) { return 2000 + stage; }

// ---- clock ----
inline constexpr int nextDay = 22;  // times
inline constexpr int nextWeek = 23;
inline constexpr int nextMonth = 24;
inline constexpr int recordedWeekday = 25;
inline constexpr int staminaSince = 45;  // since when the next point of stamina grows
inline constexpr int freeGoldDraw = 35;  // time

// ---- draws ----
inline constexpr int gemAndLimitedDraws = 6;
inline constexpr int normalDraws = 7;
inline constexpr int goldDraws = 8;
inline constexpr int normalDrawsToday = 26;
inline constexpr int goldDrawsToday = 27;
// Draws since the last sure hit.
inline constexpr int limitedDrawPity = 70;
inline constexpr int limitedDrawPity2 = 71;
inline constexpr int normalDrawPity = 72;
inline constexpr int goldDrawPity = 73;
inline constexpr int gemDrawPity = 5154;

// ---- shops ----
inline constexpr int goldBoughtToday = 40;
inline constexpr int varietyAdvertWait = 43;  // until then
inline constexpr int goldAdvertWait = 44;
inline constexpr int varietyDrawnToday = 1012;  // 0: the store draws its goods anew

constexpr int varietyBought(int slot) { return 1001 + slot; }
// Four numbers say what lies in a slot: `field` 0 to 3.
constexpr int varietyContents(int slot, int field) { return 1011 + field * 10 + slot; }
constexpr int offerCount(int offer) { return (offer <= 100 ? 1800 : 7000) + offer; }
constexpr int purseDoubled(int purse) { return 28 + purse; }  // 1 to 6
inline constexpr int deliveredOrder = 6397;                   // the last one that was paid and is here
constexpr int arenaGoodsBought(int goods) { return 5490 + goods; }

// ---- hidden treasure ----
inline constexpr int treasureBoard = 86;       // flags: cells 1 to 9, and 10 for the last chest
inline constexpr int treasureCrowns = 87;      // flags
inline constexpr int treasureKeysBought = 88;  // today
inline constexpr int treasureKeysFound = 89;
inline constexpr int treasureKeyRings = 5682;  // bought: offer 131 ...
inline constexpr int treasureKeyBelts = 5683;  // ... and 132

// ---- flags ----
inline constexpr int dayFlags = 85;
namespace dayFlag {
inline constexpr int treasureKeyAdvert = 2;
inline constexpr int towerModeEntered = 3;
inline constexpr int eventPageJump = 4;
inline constexpr int noAdvertOffer = 5;  // do not show it again today
inline constexpr int arenaReward = 6;
inline constexpr int checkedIn = 7;  // on the game's page in an outside shop
}  // namespace dayFlag

inline constexpr int lastingFlags = 91;
namespace lastingFlag {
constexpr int superGift(int pack) { return 1 + pack; }  // 0 to 2
inline constexpr int achievementSent = 4;
inline constexpr int helpGift = 6;
inline constexpr int reviewed = 5;
inline constexpr int shared = 11;
constexpr int wheelChest(int chest) { return 7 + chest; }  // 0 to 3
constexpr int stageRuleSeen(int rule) { return 12 + rule; }
}  // namespace lastingFlag

// ---- offers ----
inline constexpr int nextOfferByItself = 6398;  // time from which on one may open
inline constexpr int superGiftEnd = 90;
inline constexpr int piggyBank = 67;  // diamonds in it
inline constexpr int piggyBankOffer = 75;
inline constexpr int monthCardEnd = 68;
inline constexpr int monthCardShown = 6384;   // today
inline constexpr int victoriesDoubled = 96;   // today
inline constexpr int profitPaid = 5137;       // today
inline constexpr int profitPaidUntil = 6400;  // midnight after the last day that was paid

inline constexpr int rechargeSteps = 92;  // flags: steps taken, and 10 once the cycle has begun
inline constexpr int rechargeAmount = 93;
inline constexpr int rechargeCycles = 94;
inline constexpr int rechargeWeekEnd = 5474;
inline constexpr int rechargeWeekClaims = 5475;                 // flags, the next two among them:
inline constexpr int rechargeDayCounted = 23;                   // today's lower target is reached ...
inline constexpr int rechargeDayCountedHigh = 24;               // ... and its higher one
constexpr int rechargeWeekPaid(int day) { return 5475 + day; }  // 1 to 7; hundredths
inline constexpr int rechargeDays = 5483;                       // for the lower target of a day ...
inline constexpr int rechargeDaysHigh = 5484;                   // ... and for the higher one

inline constexpr int firstRechargeShown = 74;
constexpr int firstRechargeDays(int type) {
    return type == 0 ? 56 : 5484 + type;
}  // days claimed; type 0 to 2
constexpr int firstRechargeStart(int type) { return type == 0 ? 5111 : 5486 + type; }

constexpr int streakChest(int chest) { return 5114 + chest; }  // 0 to 2
inline constexpr int streakStart = 5117;
inline constexpr int streakDays = 5118;
constexpr int dailyGift(int gift) { return 5119 + gift; }  // 0 to 4
inline constexpr int dailyGiftsEnd = 5124;
inline constexpr int dailyGiftsShown = 5125;
inline constexpr int streakLeftOver = 5141;     // flags: chests that wait in the mail ...
inline constexpr int streakLeftOverEnd = 5142;  // ... until then

inline constexpr int discountsBought = 5470;  // flags: cleared daily once their week is over
inline constexpr int discountsOfDay = 5471;   // flags
inline constexpr int discountsOfWeek = 5472;  // flags
inline constexpr int discountWeekEnd = 5473;
constexpr int discountAdverts(int type) { return 5644 + type; }

inline constexpr int relayGifts = 5680;  // flags
inline constexpr int lastRelayOffer = 5681;

constexpr int triggerOfferStart(int type) { return 6370 + type; }
inline constexpr int goldDrawOffer = 6373;  // 1 once bought
inline constexpr int gemDrawOffer = 6374;
inline constexpr int rerollOffer = 6375;
inline constexpr int shortageOffer = 6376;
inline constexpr int failureOffer = 6388;  // when it was shown
inline constexpr int failureOfferAgain = 6389;

inline constexpr int epicGemBought = 6377;
inline constexpr int heroSwordBought = 6378;
inline constexpr int heroSwordTime = 6381;
constexpr int sevenDayCard(int card) { return 6379 + card; }  // 0 and 1
constexpr int sevenDayCardTime(int card) { return 6382 + card; }
constexpr int newGift(int gift) { return 5647 + gift; }

// ---- passes: tier 0 is free; `row` is a row of its table ----
inline constexpr int levelPassTier1 = 18;  // owned
inline constexpr int levelPassTier2 = 19;
constexpr int levelPassReward(int tier, int row) { return 840 + tier * 20 + row; }

inline constexpr int artifactRunPassTier1 = 6307;  // runs of challenge 10003
inline constexpr int artifactRunPassTier2 = 6308;
constexpr int artifactRunPassReward(int tier, int row) { return 6308 + tier * 20 + row; }

inline constexpr int chapterPassTier1 = 5521;
inline constexpr int chapterPassTier2 = 5522;
constexpr int chapterPassReward(int tier, int row) { return 5509 + tier * 20 + row; }

inline constexpr int petRunPassTier1 = 5523;  // runs of challenge 10004
inline constexpr int petRunPassTier2 = 5524;
constexpr int petRunPassReward(int tier, int row) { return 5556 + tier * 20 + row; }

// ---- challenges ----
inline constexpr int towerModeSweeps = 97;                      // today
inline constexpr int stageSweeps = 2701;                        // today
constexpr int resourceRuns(int type) { return 46 + type; }      // today; 0 and 1, the others are statistics
constexpr int interestEffect(int index) { return 48 + index; }  // today's three
constexpr int interestChest(int index) { return 51 + index; }   // today; 2 is taken
inline constexpr int interestRuns = 55;                         // today
inline constexpr int arenaCoupons = 6396;                       // bought today
inline constexpr int arenaSkill = 6501;
constexpr int arenaPassive(int index) { return 6502 + index; }  // 0 and 1
constexpr int arenaTower(int index) { return 6504 + index; }

// ---- tasks and presents ----
inline constexpr int nextSignIn = 20;  // time
inline constexpr int signInDays = 28;  // 0 to 7, then from the start
constexpr int signInDay(int day) { return 910 + day; }
constexpr int signInChest(int row) { return 893 + row; }
constexpr int achievement(int row) { return 300 + row; }
constexpr int report(int row) { return 600 + row; }
constexpr int task(int row) { return 810 + row; }  // daily and weekly ones with their chests
constexpr int sevenDayTask(int row) { return 700 + row; }
constexpr int sevenDayChest(int index) { return 795 + index; }
inline constexpr int reviewsAsked = 77;
inline constexpr int advertsUnasked = 78;  // today: no question before an advert, with item adFree ...
inline constexpr int ticketsUnasked = 79;  // ... and with a ticket
inline constexpr int onlineGiftSince = 5146;
inline constexpr int onlineGift = 5147;     // index of the next one
inline constexpr int friendStamina = 5158;  // gifts taken today
inline constexpr int likesGiven = 6391;     // today

inline constexpr int wheelDraws = 98;  // in this cycle of the advert wheel
inline constexpr int wheelDrawsToday = 99;
inline constexpr int wheelEnd = 100;

// ---- artifact boxes ----
inline constexpr int artifactRoundStart = 5127;
inline constexpr int artifactPoints = 5128;
inline constexpr int artifactPointsToday = 5129;
inline constexpr int artifactPointsWeek = 5130;
constexpr int artifactBoxesOpened(int track) { return 5131 + track; }  // 0: level 4, 1: level 5
constexpr int artifactSuits(int track) { return 5150 + track; }        // flags of SuitEum

// ---- pets ----
inline constexpr int battlePet = 2700;
inline constexpr int pastureCollected = 5469;
inline constexpr int petFlags = 5460;
namespace petFlag {
constexpr int stroked(int pet) { return pet; }  // today
constexpr int placedBefore(int pet) { return pet + 5; }
}  // namespace petFlag
constexpr int petStar(int pet) { return 2600 + pet; }  // 0: not ours
constexpr int pasturePet(int place) { return 5160 + place; }
constexpr int petFavour(int pet) { return 5164 + pet; }
constexpr int petStroke(int pet) { return 5263 + pet; }  // time
constexpr int petCollectStart(int pet) { return 5360 + pet; }
constexpr int petBoxTime(int pet) { return 5460 + pet; }
constexpr int petTalent(int type) { return 5466 + type; }      // 1 and 2
constexpr int pastureFound(int item) { return 31200 + item; }  // lies in the shed; items below 100

// ---- skins ----
inline constexpr int wornSkin = 5676;
constexpr int skinStar(int skin) { return 5654 + skin; }  // 0: not ours
inline constexpr int cardPetExplained = 5654;             // that it can choose in battles
constexpr int skinSkill(int slot) { return 5677 + slot; }

// ---- what was shown once ----
constexpr int skillTipSeen(int skillType) { return 1900 + skillType; }
constexpr int attributeTipSeen(int attribute) { return 1950 + attribute; }
constexpr int towerTipSeen(int towerType) { return 5050 + towerType; }
constexpr int unlockSeen(int feature) { return 2500 + feature; }
// Sequence ids: what came later into the bag has not been looked at.
inline constexpr int lastEquipSeen = 32001;
inline constexpr int lastGemSeen = 32002;
constexpr int redDotDismissed(int redDot) { return 6519 + redDot; }  // today

// ---- what must not come twice ----
inline constexpr int bookedMarks = 32;
constexpr int booked(int place) { return 30000 + place; }  // marks of answers that are in this save; 0: free

// ---- given, but still to be handed out ----
inline constexpr int keptRewardNumbers = 1000;
constexpr int keptReward(int place) { return 30100 + place; }  // reward entries, as keptRewards writes them

// From 30000 on one block follows another. Two that met would give rewards twice, or lose them.
static_assert(booked(bookedMarks) <= keptReward(0) && keptReward(keptRewardNumbers) <= pastureFound(0));

}  // namespace settings
