#pragma once

// Of towers, by the rows of AttrTable.
namespace attributes {

inline constexpr int bulletSpeed = 4;
inline constexpr int shots = 49;
inline constexpr int pierced = 55;  // monsters that a shot goes through
inline constexpr int reach = 59;
inline constexpr int repairSeconds = 63;
inline constexpr int suit = 109;  // of four artifacts, with its two values
inline constexpr int suitValue1 = 110;
inline constexpr int suitValue2 = 111;
inline constexpr int attackSpeed = 112;  // shots a second
inline constexpr int attackSpeedRate = 113;
// What cards and jewels add to their shots. Damages are shares of the attack.
inline constexpr int furtherShots = 53;  // that a hit sends on
inline constexpr int furtherDamage = 54;
inline constexpr int burnSeconds = 56;
inline constexpr int burnDamage = 57;  // every half second
inline constexpr int paralysisSeconds = 50;
inline constexpr int freezeSeconds = 96;
inline constexpr int burstDamage = 78;
inline constexpr int burstRadiusRate = 82;

}  // namespace attributes
