#pragma once

// What makes the daily challenge hard, and two consolations: rows of ChallengeEffectTable.
namespace badDays {
inline constexpr int inAHurry = 1;       // monsters walk faster
inline constexpr int bubbleWrap = 2;     // their first hits bounce off
inline constexpr int paperThin = 3;      // one hit, and the hero is down
inline constexpr int leakyInkpot = 4;    // less ink, by the second value
inline constexpr int bigBreakfast = 5;   // monsters have more health
inline constexpr int poorLight = 6;      // less experience
inline constexpr int promotionDay = 7;   // stronger elites and bosses; the second value is for their attack
inline constexpr int soreSpot = 8;       // the hero is hurt more
inline constexpr int coldTea = 9;        // and healed less
inline constexpr int softSpots = 10;     // all monsters are hurt more, and towers cost more
inline constexpr int heavyNibs = 11;     // the hero's shots fly slower and hit harder, by the second value
inline constexpr int sleptWell = 12;     // he hits harder
inline constexpr int strongBreeze = 13;  // how many cards a scroll offers
inline constexpr int lightLuggage = 14;  // he walks faster
}  // namespace badDays
