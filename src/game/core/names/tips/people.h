/*
 * Numbers of the texts for friends, blocked players, presents and rankings. Two functions turn a
 * type or an answer into a number by adding it to a base, so they hold only for the values noted
 * beside them; the rest are plain constants.
 */
#pragma once

namespace tips {

// Type 0 gives 1477 and type 1 gives 1478.
constexpr int friendGifts(int type) { return 1477 + type; }       // titles: 0 requests, 1 presents
// The base is one below the first text, because the answers count from 1: 1 gives 1490 and 4 gives
// 1493. A fifth answer would run into added, which is 1494.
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
// A ranking can need two texts: for stages, 1438 explains the number and 1440 is the ranking
// itself.
inline constexpr int stageValue = 1438;  // what the number in a ranking means
inline constexpr int nightValue = 3711;
inline constexpr int worseDayValue = 4804;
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

}  // namespace tips
