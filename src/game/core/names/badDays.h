#pragma once

// The rules of the daily challenge, by the rows of ChallengeEffectTable: two bad ones and a consolation a
// day.
namespace badDays {
inline constexpr int inAHurry = 1;
inline constexpr int bubbleWrap = 2;
inline constexpr int paperThin = 3;
inline constexpr int leakyInkpot = 4;
inline constexpr int bigBreakfast = 5;
inline constexpr int poorLight = 6;
inline constexpr int promotionDay = 7;
inline constexpr int soreSpot = 8;
inline constexpr int coldTea = 9;
inline constexpr int softSpots = 10;  // more damage to everybody, and towers cost more
inline constexpr int heavyNibs = 11;  // the hero's shots are slower and hit harder
inline constexpr int sleptWell = 12;  // the hero hits harder
inline constexpr int strongBreeze = 13;
inline constexpr int lightLuggage = 14;
}  // namespace badDays
