/*
 * Numbers of the texts for pets, their stars, the pasture and its products; where {0} or {1} is
 * noted, the caller must supply the value.
 */
#pragma once

namespace tips {

inline constexpr int noPets = 1328;
inline constexpr int petGoesAlong = 1329;
inline constexpr int petStaysHome = 1518;
inline constexpr int talentSum = 1336;
inline constexpr int petJoined = 1516;
inline constexpr int activatePet = 1517;
inline constexpr int raiseStar = 1520;
inline constexpr int oneMoreStar = 2143;
// This and askToStay lie far apart, 2144 and 3052, so one cannot be reached from the other by an
// offset.
inline constexpr int bringAlong = 2144;
inline constexpr int askToStay = 3052;
inline constexpr int highestStar = 1521;
inline constexpr int strokedToday = 1524;
inline constexpr int petPlaced = 1527;
inline constexpr int pastureFull = 1528;
inline constexpr int placeNeeds = 1529;   // {0} product
inline constexpr int strokeBonus = 1530;  // {0} percent
// The six help texts lie in a row without a gap, 1538 to 1543, so adding 2 to the first gives
// pastureHelp3. Keep them together if they are renumbered.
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
inline constexpr int hasPetTag = 3057;

}  // namespace tips
