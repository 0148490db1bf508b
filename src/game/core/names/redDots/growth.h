#pragma once

// The small marks on buttons: rows of RedDotTable. They share their numbers with the features, so that a
// closed feature shows none. Their rules are told with RED_DOT.
namespace redDots {

inline constexpr int dragon = 9;
inline constexpr int dragonSkill = 10;
inline constexpr int towerCell = 11;  // its level or its artifacts
inline constexpr int towerLevel = 50;
inline constexpr int towerTech = 12;
inline constexpr int equip = 36;  // better equipment, or better gems while they are shown
inline constexpr int equipMerge = 37;
inline constexpr int gems = 48;
inline constexpr int slotLevel = 98;  // several at once, of what she wears
inline constexpr int clothes = 96;
inline constexpr int pets = 97;
inline constexpr int gemMerge = 49;
inline constexpr int artifacts = 42;
constexpr int artifactPart(int part) { return 50 + part; }  // 1 to 4, for each tower
inline constexpr int artifactBoxes = 46;
inline constexpr int pasture = 79;
inline constexpr int pastureFull = 80;
inline constexpr int petWaits = 91;
inline constexpr int petTalent = 95;

}  // namespace redDots
