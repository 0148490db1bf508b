/*
 * Ties names to the numbers of texts about accounts, servers, player names, icons and reports. The
 * values are plain lookup keys, so changing one makes its callers show another text. They lie
 * scattered among the numbers of other groups, so a new one has to be checked against all tips,
 * also those that functions compute from a base.
 */
#pragma once

namespace tips {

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
// qualityName adds to this same number, so a quality of 0 would show this text; qualities there
// begin at 1.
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
// stageRule(7) would land here, as 1616 + 7 is 1623, so rules have to stay below 7.
inline constexpr int iconNeeds = 1623;  // {0} skin
inline constexpr int nameMissing = 1432;
// Shares text 1444 with iconChanged: rewording it alters both messages, and separate words need a
// number of their own.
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

}  // namespace tips
