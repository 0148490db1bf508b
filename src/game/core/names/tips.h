#pragma once

// What the game says, by number: LocalLanguage::GetTips(tips::confirm). The texts stand in
// assets/tables/texts/, first thing in each file. {0} and so on are filled in by GetTipsFormat with what the
// comment names. Texts that only the panels' templates show, text="#2101", have no name here.
namespace tips {

// ---- on many buttons and labels ----
constexpr int qualityName(int upgradeQuality) { return 1169 + upgradeQuality; }  // 1 to 7
constexpr int gemQualityName(int quality) { return 1170 + quality; }             // 0 to 6
constexpr int slotName(int slot) { return 57 + slot; }                           // 1 to 6
constexpr int damageName(int kind) { return 117 + kind; }                        // 1 to 6
inline constexpr int confirm = 1;
inline constexpr int cancel = 1216;
inline constexpr int claim = 1077;
inline constexpr int claimed = 1141;
inline constexpr int free = 1111;
inline constexpr int soldOut = 1115;
inline constexpr int owned = 72;
inline constexpr int inUse = 31;
inline constexpr int nothingYet = 1511;
inline constexpr int buy = 1114;
inline constexpr int home = 2112;
inline constexpr int map = 2003;
inline constexpr int filling = 10;
inline constexpr int highestLevel = 1140;
inline constexpr int level = 2;     // {0}
inline constexpr int unnamed = 51;  // a user id follows
inline constexpr int days = 23;
inline constexpr int endsIn = 1096;  // {0} time
inline constexpr int clockUnknown = 1200;
inline constexpr int limitReached = 1127;  // for today
inline constexpr int allClaimed = 1271;    // just now, or before
inline constexpr int timesLeft = 22;       // {0}
inline constexpr int leftToday = 1488;     // {0}
inline constexpr int chance = 1363;
inline constexpr int valueOf = 12;     // {0} what, {1} how much of it: "Chance: 5%"
inline constexpr int together = 1700;  // {0} and {1} in a row: "Kettle, Level 8"
inline constexpr int seconds = 1701;   // {0}
inline constexpr int metres = 1702;    // {0}
inline constexpr int perHour = 1703;   // {0}

// ---- said and shown in battle ----
inline constexpr int guideGreeting = 104;
inline constexpr int guideFirstWave = 105;
inline constexpr int guideMoreWaves = 106;
inline constexpr int guideWalk = 107;
inline constexpr int guideWave1 = 108;
constexpr int guideLaterWave(int wave) { return wave == 2 ? 109 : 2332 + wave; }  // 2 to 5
inline constexpr int guideFirstDrop = 110;
inline constexpr int guideFetch = 111;
constexpr int guideAfterWave(int wave) { return wave == 1 ? 112 : 4228 + wave; }  // 1 to 3
inline constexpr int guideAfterWave4 = 113;
inline constexpr int guideToEgg = 114;
inline constexpr int guideAtEgg = 115;
inline constexpr int guideGuardEgg = 116;
inline constexpr int guideDraw = 117;
inline constexpr int oddRain = 3260;  // hats, teacups and the like
inline constexpr int guideEnd = 152;
inline constexpr int blankPage = 4232;
inline constexpr int wrenIsDown = 141;
inline constexpr int wrenWasHitBy = 4235;                     // {0}
constexpr int whileWrenIsDown(int any) { return 130 + any; }  // 0 to 5
inline constexpr int towerBreaks = 136;                       // the first one
inline constexpr int dragonHurt = 137;
inline constexpr int dragonWorse = 138;  // below 60 %
inline constexpr int dragonWeak = 139;   // below 30 %
inline constexpr int tooFar = 140;
inline constexpr int towerModeHint1 = 205;
inline constexpr int towerModeHint2 = 206;
inline constexpr int towerModeHint3 = 207;
inline constexpr int enemyHurries = 256;
inline constexpr int dragonLends1 = 1600;  // stage 901
inline constexpr int dragonLends2 = 1624;  // stage 902
inline constexpr int dragonGreets = 1601;
inline constexpr int badDayBegins = 1710;
constexpr int difficultyBegins(int level) { return 1711 + level; }  // 0 to 2
inline constexpr int speechless = 1714;
inline constexpr int towerCooling = 20;
inline constexpr int towerModeRevive = 215;
inline constexpr int night = 3401;        // {0} number
inline constexpr int waveOfNight = 3408;  // {0} number, {1} all
inline constexpr int healthLeft = 2230;   // {0} percent
inline constexpr int atOnce = 2238;       // what a card changes
inline constexpr int force = 2239;
inline constexpr int lasts = 2240;
inline constexpr int always = 3223;
inline constexpr int towers = 2246;
inline constexpr int battlesPay = 2743;
inline constexpr int allLettersEvery = 2247;
inline constexpr int youHave = 2249;  // {0}
inline constexpr int quitBattle = 87;
inline constexpr int quitFreeBattle = 88;  // no energy was spent on it
inline constexpr int skipGuide = 2250;
inline constexpr int giveUp = 2213;
inline constexpr int giveUpBattle = 2267;
inline constexpr int skip = 2116;
inline constexpr int recommended = 2330;
inline constexpr int leaveBattle = 248;
inline constexpr int leave = 249;
inline constexpr int stay = 3017;
inline constexpr int resumeBattle = 1098;
inline constexpr int resume = 1099;
inline constexpr int dropBattle = 1100;
inline constexpr int planForTowers = 2208;
inline constexpr int chooseTwoSkills = 1616;
inline constexpr int slotCanGrow = 2241;    // advice after a lost battle; {0} slot, {1} level
inline constexpr int towerCanGrow = 2242;   // {0} tower, {1} level
inline constexpr int dragonCanGrow = 2243;  // {0} level
inline constexpr int techCanGrow = 2244;
inline constexpr int parcelWaits = 2245;
inline constexpr int betterGearWaits = 3840;
inline constexpr int gearCanFuse = 3841;
inline constexpr int gemWaits = 3842;
inline constexpr int gemsCanFuse = 3843;
inline constexpr int tasksPay = 3844;  // advice for who has nothing left to spend
inline constexpr int errandsPay = 3845;
inline constexpr int nightsPay = 3846;
inline constexpr int stagePaysAgain = 3847;  // {0} stage
inline constexpr int dragonsShare = 1136;    // of the damage, in the statistics
inline constexpr int allTheRest = 4236;      // beside it

// ---- stages ----
constexpr int difficulty(int level) { return 36 + level; }      // 0 to 2
constexpr int difficultyRule(int index) { return 40 + index; }  // 0 to 4; "head:tail", {0} percent or number
constexpr int stageRule(int rule) { return 1616 + rule; }       // StageTable::MadRule, on the panel ...
constexpr int stageRuleFirst(int rule) { return 1624 + rule; }  // ... and when it is met first
constexpr int regionName(int region) { return 2700 + region; }  // StageTable::Map
constexpr int arrival(int region) { return 3824 + region; }     // from the second on
inline constexpr int stageName = 1101;                          // {0} number
inline constexpr int stageNeeded = 49;                          // {0} name
inline constexpr int levelNeeded = 1376;                        // {0}
inline constexpr int difficultyNeeded = 39;                     // {0} name
inline constexpr int resistances = 125;                         // {0}
inline constexpr int unlocks = 126;                             // {0}
inline constexpr int stageProgress = 127;                       // {0} percent
inline constexpr int stageBelow10 = 128;
inline constexpr int allStagesWon = 155;
inline constexpr int chestAfter = 1039;  // {0} minutes
inline constexpr int chestAtVictory = 1041;
inline constexpr int rewardAfter = 1042;  // {0} minutes
inline constexpr int rewardAtVictory = 1044;
inline constexpr int paidAgain = 4181;
inline constexpr int sweepsToday = 1359;  // {0} so far
inline constexpr int challengeName = 1150;

// ---- equipment ----
inline constexpr int sortByQuality = 27;
inline constexpr int sortBySlot = 28;
inline constexpr int sortByLevel = 29;
inline constexpr int mergeNeeds = 32;  // {0} quality, {1} name, {2} how many more
inline constexpr int chooseToMerge = 1022;
inline constexpr int nothingToMerge = 3006;
inline constexpr int emptySlot = 1461;
inline constexpr int skillOfWeapon = 1073;  // {0} name
inline constexpr int boughtBefore = 95;
inline constexpr int insteadOf = 3010;     // {0} attribute or gem, {1} the worn piece
inline constexpr int slotLevel = 3011;     // {0} slot, {1} level
inline constexpr int valueAtLevel = 3012;  // {0} attribute, {1} level
inline constexpr int upToLevel = 3013;     // {0}
inline constexpr int highestSlotLevel = 3014;
inline constexpr int fuse = 3005;
inline constexpr int spendSpecial = 3016;  // {0} a piece
inline constexpr int specialOnes = 3015;   // {0} quality

// ---- gems ----
inline constexpr int gemLocked = 210;
inline constexpr int gemTooCommon = 211;
inline constexpr int gemWorn = 216;
inline constexpr int keepOldEntry = 1308;
inline constexpr int gemOf = 1304;  // {0} quality
inline constexpr int betterGemThere = 1338;
inline constexpr int socketsFull = 1342;
inline constexpr int gemsWellSet = 3105;
inline constexpr int chooseFiveGems = 3106;
inline constexpr int mergeSetGem = 3108;
inline constexpr int takeOneOut = 3107;

// ---- artifacts ----
inline constexpr int artifactLocked = gemLocked;
inline constexpr int artifactAtCap = 1157;
inline constexpr int noArtifacts = 2408;
inline constexpr int filterHidesAll = 3035;
inline constexpr int gainsEntry = 1223;
inline constexpr int andAlso = 1224;      // {0} {1} the two of them
inline constexpr int gainsLevels = 1225;  // {0}
inline constexpr int rule = 1233;         // {0} number
inline constexpr int moreSuits = 1236;    // {0}
inline constexpr int antiqueOf = 1238;    // {0} quality
inline constexpr int breakUpDays = 1241;  // {0}
inline constexpr int breakUpPrecious = 1244;
inline constexpr int brokenUp = 1245;  // {0} what it gave
inline constexpr int chooseToBreakUp = 1246;
inline constexpr int buyBoxes = 1259;  // {0} how many
inline constexpr int openTen = 1261;
inline constexpr int openAll = 1272;
inline constexpr int boxesLeft = 1262;  // {0} how many
inline constexpr int noBoxes = 1266;
inline constexpr int wrongPart = 1270;
inline constexpr int anyEntry = 1082;

// ---- towers, tech, dragon ----
inline constexpr int needsLevel = 35;           // {0} name, {1} level
inline constexpr int needs = 1177;              // {0} a list
inline constexpr int dragonSkillLocked = 145;   // {0} level
inline constexpr int upgradeTowersFirst = 146;  // {0} tech
inline constexpr int dragonSkillNeeds = 144;    // {0} level
inline constexpr int levelNow = 1004;           // {0}
inline constexpr int levelNext = 1005;          // {0}
inline constexpr int attackAtLevel = 2253;      // {0}
inline constexpr int bigLevel = 3931;           // {0}, {1} percent
inline constexpr int upgraded = 1155;           // the dragon, a pet, a talent
inline constexpr int techWasReset = 1158;
inline constexpr int cheaperIdeas = 3930;
inline constexpr int tuckShop = 3244;
inline constexpr int techResets = 1405;  // {0} so far
inline constexpr int techResetFailed = 1406;

// ---- pets and their pasture ----
inline constexpr int noPets = 1328;
inline constexpr int petGoesAlong = 1329;
inline constexpr int petStaysHome = 1518;
inline constexpr int talentSum = 1336;
inline constexpr int petJoined = 1516;
inline constexpr int activatePet = 1517;
inline constexpr int raiseStar = 1520;
inline constexpr int oneMoreStar = 2143;
inline constexpr int bringAlong = 2144;
inline constexpr int askToStay = 3052;
inline constexpr int highestStar = 1521;
inline constexpr int strokedToday = 1524;
inline constexpr int petPlaced = 1527;
inline constexpr int pastureFull = 1528;
inline constexpr int placeNeeds = 1529;   // {0} product
inline constexpr int strokeBonus = 1530;  // {0} percent
inline constexpr int pastureHelp1 = 1538;
inline constexpr int pastureHelp2 = 1539;
inline constexpr int pastureHelp3 = 1540;
inline constexpr int pastureHelp4 = 1541;
inline constexpr int pastureHelp5 = 1542;
inline constexpr int pastureHelp6 = 1543;
inline constexpr int lessonsLearned = 3044;  // {0} of {1}
inline constexpr int warehouseFull = 1632;
inline constexpr int collectedFor = 1633;  // {0} time
inline constexpr int petOffer = 150;       // {0} product
inline constexpr int petNotForSale = 151;

// ---- skins ----
constexpr int skinName(int skin) { return 3045 + skin; }  // 1 to 4
inline constexpr int activateSkin = 1605;
inline constexpr int haveSewn = 3053;
inline constexpr int skinJoined = 1606;
inline constexpr int skinWorn = 1608;
inline constexpr int replaces = 3055;  // {0} a skill
inline constexpr int skinTakenOff = 1609;

// ---- draws ----
constexpr int drawChances(int kind) { return 1128 + kind; }  // 1 limited, 2 normal, 3 gold
inline constexpr int sureAfter = 1133;                       // {0} draws, {1} quality
inline constexpr int sureSpecial = 3123;                     // {0} draws, {1} quality, {2} draws
inline constexpr int draw = 1122;                            // {0} parcels
inline constexpr int diamondsLeftThen = 1665;                // {0} diamonds, once other cards are paid
inline constexpr int wornAtOnce = 1664;                      // the first gear
inline constexpr int ticketsLeft = 3124;                     // {0} item, {1} how many
inline constexpr int buyTickets = 1278;                      // {0} missing, {1} diamonds
inline constexpr int wheelTired = 1368;
inline constexpr int keysBought = 185;        // {0} most, {1} bought
inline constexpr int keysFrom = 186;          // {0} offer
inline constexpr int keysTurnedToGold = 190;  // {0} keys, {1} gold
inline constexpr int keysSoldOut = 1636;
inline constexpr int openOne = 3185;
inline constexpr int fillAgain = 3186;
inline constexpr int keyUnderMat = 3187;                       // for an advert
inline constexpr int keyCutAnew = 3188;                        // for diamonds
constexpr int chanceOfRow(int level) { return 3189 + level; }  // 1 to 4; {0} percent

// ---- shops and offers ----
inline constexpr int thanksForBuying = 73;
inline constexpr int paymentRefused = 1642;
inline constexpr int paymentUnderWay = 1643;
inline constexpr int payFor = 1646;     // {0} price, {1} name
inline constexpr int dailyProfit = 74;  // a title
inline constexpr int cardExpired = 75;
inline constexpr int luggage = 2790;        // {0} stage on which it was left
inline constexpr int piggyBankFull = 78;    // {0} diamonds
inline constexpr int piggyBankFills = 79;   // {0} most; bought
inline constexpr int piggyBankTeaser = 80;  // {0} most; not bought yet
inline constexpr int noAdvertsOffer = 1401;
inline constexpr int noAdvertsForSweeps = 1403;
inline constexpr int useAdvertTicket = 1092;
inline constexpr int noAdvertNow = 1353;
inline constexpr int advertReady = 1354;
inline constexpr int advertNotCounted = 1199;
inline constexpr int discount = 1178;  // {0}: see discountText
inline constexpr int firstTimeBonus = 1180;
inline constexpr int someOf = 1181;   // {0} now, {1} most
inline constexpr int lack = 19;       // {0} item, {1} how many
inline constexpr int lackTag = 1577;  // the same, for the tags of the pets 1 to 4
inline constexpr int lackLastTag = 1578;
inline constexpr int noMoreAdverts = 91;  // today
inline constexpr int giftNotYet = 1635;
inline constexpr int offerOne = 1422;  // {0} item, {1} count
inline constexpr int defeatOfferWords = 3160;
inline constexpr int stagePackWords = 3161;  // {0} stage
inline constexpr int oncePerDay = 3163;
inline constexpr int oncePerWeek = 3164;
inline constexpr int twoOfChoice = 3165;
inline constexpr int secondThoughts = 3170;
inline constexpr int allHalves = 3166;
inline constexpr int allHalvesTomorrow = 1680;
inline constexpr int staminaPrices = 1681;  // {0} diamonds now, {1} after that, {2} tomorrow
inline constexpr int passHolds = 1682;      // {0} rewards at once, {1} later
inline constexpr int passHoldsAll = 3218;   // at once
inline constexpr int thirtyDays = 1683;
constexpr int passName(int way) { return 3210 + way; }  // see passes.h
inline constexpr int passLevel = 3219;
constexpr int passTier(bool isOfLevels, int tier) {
    return tier == 0 ? free : (isOfLevels ? 3213 : 3215) + tier;
}
inline constexpr int soldOnce = 3225;
inline constexpr int eachSevenDays = 3226;
inline constexpr int forAdvert = 3227;
inline constexpr int freeGift = 1251;
inline constexpr int bundleDays = 1554;  // {0}
inline constexpr int chooseReward = 1562;
inline constexpr int chooseAllRewards = 1563;
inline constexpr int notReached = 1076;  // a day, or what an achievement asks for
inline constexpr int advertWheel = 2317;
inline constexpr int rechargeWeek = 2321;
inline constexpr int rechargePerDay = 1138;  // {0} price
inline constexpr int rechargeGoal = 1564;    // {0} day, {1} price
inline constexpr int rechargeSum = 1345;     // {0} price
inline constexpr int rechargeToNext = 1348;  // {0} price
inline constexpr int rechargePack = 1349;    // {0} number
inline constexpr int firstRechargeHelp = 1204;
inline constexpr int firstRechargeHelp1 = 1568;
inline constexpr int firstRechargeHelp2 = 1569;
inline constexpr int claimToday = 1205;
inline constexpr int claimLater = 1206;
inline constexpr int firstRechargeTab = 1566;  // {0} price
inline constexpr int codeUnknown = 1196;
inline constexpr int codeFailed = 1197;
inline constexpr int codeUsed = 1198;
inline constexpr int buyFirst = 1337;

// ---- tasks and presents ----
inline constexpr int today = 3171, thisWeek = 3172;
inline constexpr int tasks = 3440;
inline constexpr int dailyErrands = 2014;
inline constexpr int town = 2334;
constexpr int greeting(int card) { return 3671 + card; }  // 0 to 13, a short one for signing in
inline constexpr int dayNumber = 1086;                    // {0}
inline constexpr int comesLater = 1108;
inline constexpr int missedDay = 253;
inline constexpr int dayTab = 1142;  // {0}
inline constexpr int allSevenDays = 3444;
inline constexpr int opensIn = 1611;  // {0} time

// ---- mail and notices ----
inline constexpr int received = 48;
inline constexpr int notices = 1184;
inline constexpr int mailDaysLeft = 1187;  // {0}
inline constexpr int mailFailed = 1188;
inline constexpr int mailLate = 4163;
inline constexpr int newMails = 3500;  // {0}
inline constexpr int deleteRead = 3501;
inline constexpr int noConnection = 1190;
inline constexpr int daysAgo = 235;     // {0}
inline constexpr int hoursAgo = 236;    // {0}
inline constexpr int minutesAgo = 237;  // {0}
inline constexpr int justNow = 238;
inline constexpr int comeBack = 96;  // a note on the phone's screen

// ---- friends and ranking ----
constexpr int friendGifts(int type) { return 1477 + type; }       // titles: 0 requests, 1 presents
constexpr int friendAnswer(int doType) { return 1489 + doType; }  // 1 asked, 2 removed, 3 accepted, 4 refused
inline constexpr int friends = 1469;
inline constexpr int blockedPlayers = 1475;
inline constexpr int added = 1494;
inline constexpr int removeFriend = 1495;
inline constexpr int blockPlayer = 1496;
inline constexpr int playerUnknown = 1497;
inline constexpr int typeUserId = 1506;
inline constexpr int friendAnswerFailed = 1507;
inline constexpr int giftsSent = 1508;
inline constexpr int giftFailed = 1509;
inline constexpr int unblocked = 1510;
inline constexpr int allHaveGifts = 1512;
inline constexpr int tooManyFriends = 1513;
inline constexpr int given = 3700;  // a present, today
inline constexpr int noFriends = 3701;
inline constexpr int findFriends = 3702;
inline constexpr int noStrangers = 3703;
inline constexpr int lookAgain = 3704;
inline constexpr int nobodyBlocked = 3705;
inline constexpr int noRequests = 3706;
inline constexpr int noPresents = 3707;
inline constexpr int noAnswer = 3708;  // to a list that was asked for
inline constexpr int askAgain = 3709;
inline constexpr int emptyRanking = 3710;
inline constexpr int progressOf = 1433;  // {0} number, {1} name
inline constexpr int likes = 1434;       // {0}
inline constexpr int stageValue = 1438;  // what the number in a ranking means
inline constexpr int nightValue = 3711;
inline constexpr int likeValue = 1451;
inline constexpr int notRanked = 1439;
inline constexpr int stageRanking = 1440;
inline constexpr int difficultyRanking = 1441;
inline constexpr int towerModeRanking = 1442;
inline constexpr int likeRanking = 1443;
inline constexpr int arenaRanking = 240;
inline constexpr int powerRanking = 247;
inline constexpr int noLikesLeft = 1452;
inline constexpr int likedToday = 1454;
inline constexpr int liked = 1519;
inline constexpr int computerPlayer = 1595;

// ---- arena ----
inline constexpr int arenaWon = 14;
inline constexpr int arenaLost = 4;
inline constexpr int mainSkill = 8;
inline constexpr int passiveSkill = 9;       // a number follows
inline constexpr int arenaTowerSlot = 1001;  // a number follows
inline constexpr int slotsFull = 227;
inline constexpr int team = 3243;
inline constexpr int attackWon = 228;
inline constexpr int debateRule = 4141;
inline constexpr int attackLost = 229;
// What decided a lost debate; {0} percent that the other side had more.
inline constexpr int heroDecided = 4171;
inline constexpr int towersDecided = 4172;
inline constexpr int dragonDecided = 4173;
inline constexpr int healthDecided = 4174;
inline constexpr int noTowersDecided = 4175;
inline constexpr int clockDecided = 4176;
inline constexpr int littleDecided = 4177;
// What decided one that was won; {0} percent that we had more.
inline constexpr int heroWon = 4191;
inline constexpr int towersWon = 4192;
inline constexpr int dragonWon = 4193;
inline constexpr int healthWon = 4194;
inline constexpr int littleWon = 4195;
inline constexpr int defenceWon = 230;
inline constexpr int defenceLost = 231;
inline constexpr int arenaNpc = 233;
inline constexpr int resultsEnd = 245;   // {0} time
inline constexpr int fightsEnd = 246;    // {0} time
inline constexpr int usedToday = 255;    // {0} bought or done, {1} most
inline constexpr int arenaPlace = 3247;  // {0} ours
inline constexpr int placesWon = 3248;   // {0} how many
inline constexpr int placeKept = 3249;
inline constexpr int placeOfOpponent = 3253;  // {0}

// ---- account and settings ----
inline constexpr int agreement = 223;  // {0} {1} links
inline constexpr int userAgreement = 224;
inline constexpr int privacy = 225;
inline constexpr int agreeFirst = 226;
inline constexpr int guest = 2807;
inline constexpr int bindAccount = 1047;
inline constexpr int switchAccount = 1392;
inline constexpr int whyBind = 2332;
inline constexpr int whySwitch = 2333;
inline constexpr int leaveAccount = 1391;
inline constexpr int logOut = 1053;
inline constexpr int userId = 1087;  // {0}
inline constexpr int banned = 1201;  // {0} user id
inline constexpr int playedElsewhere = 1641;
inline constexpr int storageFull = 1650;   // nothing can be kept on this device
inline constexpr int gameRestored = 1651;  // {0} of which day
inline constexpr int gameBegunAnew = 1652;
inline constexpr int rewardKept = 1653;  // it comes later
inline constexpr int quitGame = 1292;
inline constexpr int shareTitle = 1168;  // the name of the game
inline constexpr int shareText = 1169;
inline constexpr int passwordsDiffer = 1283;
inline constexpr int accountBound = 1284;
inline constexpr int accountHasGame = 4161;
inline constexpr int typeNumberToDelete = 2827;  // {0}
inline constexpr int accountMissing = 1286;
inline constexpr int passwordMissing = 1287;
inline constexpr int signInFailed = 1398;
inline constexpr int signInAgain = 4162;
inline constexpr int newServer = 1377;
inline constexpr int busyServer = 1379;
inline constexpr int fullServer = 2828;
inline constexpr int closedServer = 2829;
inline constexpr int serverRange = 1383;  // {0} {1}
inline constexpr int serverName = 1384;   // {0} id, {1} name
inline constexpr int iconLocked = 1430;
inline constexpr int iconChanged = 1444;
inline constexpr int iconFree = 1467;
inline constexpr int iconNeeds = 1623;  // {0} skin
inline constexpr int nameMissing = 1432;
inline constexpr int nameChanged = iconChanged;
inline constexpr int nameFailed = 1445;
inline constexpr int nameLate = 4164;
inline constexpr int renames = 1447;  // {0}
inline constexpr int nameTaken = 1448;
inline constexpr int nameForbidden = 1449;
inline constexpr int nameTooLong = 1450;

// ---- report to the makers ----
inline constexpr int reportHint = 198;
inline constexpr int reportPurchase = 199;
inline constexpr int reportBug = 200;
inline constexpr int reportOther = 201;
inline constexpr int reportWait = 202;  // {0} minutes
inline constexpr int reportThanks = 203;
inline constexpr int reportOrder = 204;  // {0} sample

// ---- announcements ----
constexpr int featureName(int feature) { return 2000 + feature; }  // of names/features.h
inline constexpr int featureOpens = 81;
inline constexpr int newTower = 82;
inline constexpr int newSkill = 129;
inline constexpr int tapHint = 77;

// ---- from the server; the text of a letter stands right behind its title ----
inline constexpr int welcomeLetter = 2901;
inline constexpr int rankingLetter = 2903;
inline constexpr int referralLetter = 2905;
inline constexpr int leftChestsLetter = 2907;
inline constexpr int lostPresentLetter = 2918;
inline constexpr int officeLetter = 4166;  // somebody has written its text for this player alone
constexpr int regionCard(int region) { return 2948 + 2 * region; }  // 1 to 15
inline constexpr int noticeTitle = 2910;
constexpr int notice(int weekday) { return 2911 + weekday; }  // 0 Sunday to 6 Saturday

// ---- the story ----
inline constexpr int kettlesFirstWords = 4180;
constexpr int monsterSays(int monster) { return 4000 + monster; }
constexpr int errandStory(int stage) { return 2900 + stage; }  // 901 to 918

}  // namespace tips
