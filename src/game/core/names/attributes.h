#pragma once

// What heroes, towers, the dragon and pets are made of, by the rows of AttrTable. Those that only one thing
// reads are named where it does. A "share" of 0.1 is 10 percent; "percent" counts as it stands.
namespace attributes {

// ---- everybody ----
inline constexpr int attack = 1;
inline constexpr int health = 2;
inline constexpr int thickSkin = 5;    // points of a hit that do nothing
inline constexpr int armour = 6;       // share of a hit that is taken off
inline constexpr int waitingTime = 8;  // share of the time between two attacks; what it scales becomes less
inline constexpr int greatHits = 16;   // percent of all hits
inline constexpr int attackRate = 17;  // share, on top of the attack
inline constexpr int healthRate = 18;
inline constexpr int greatDamage = 19;    // percent that great hits do more
inline constexpr int damageOfAHit = 70;   // on top of each
inline constexpr int attackForNow = 162;  // share, with what lasts only for some seconds

// ---- the hero ----
inline constexpr int walkingSpeed = 3;
inline constexpr int flyingSpeed = 4;   // share, of what his skills throw
inline constexpr int lastingTime = 9;   // share, of his skills
inline constexpr int letterReach = 10;  // percent from further away that he picks things up
inline constexpr int experience = 12;   // shares of what he gains
inline constexpr int goldOfBattles = 13;
inline constexpr int ink = 15;
inline constexpr int size = 14;            // share, of his skills
inline constexpr int lives = 21;           // parts of one, too: it begins with so much health
inline constexpr int slowNeighbours = 22;  // a factor: several multiply
inline constexpr int highSpirits = 29;     // share of attack while he has at least half his health
inline constexpr int arenaAttack = 36;     // share
inline constexpr int plansAtTheStart = 119;

// ---- what the hero gives to others ----
inline constexpr int dragonAttack = 174;
inline constexpr int dragonHealth = 175;
inline constexpr int dragonPatience = 178;  // taken off every hit on the dragon
inline constexpr int dragonGreatHits = 181;
inline constexpr int dragonGreatDamage = 182;
inline constexpr int dragonDamageOfAHit = 186;
inline constexpr int towerAttack = 176;
inline constexpr int towerHealth = 177;
inline constexpr int towerWalls = 179;  // taken off every hit; towers have it under the same number
inline constexpr int towerGreatHits = 183;
inline constexpr int towerGreatDamage = 184;
inline constexpr int towerDamageOfAHit = 187;

// ---- towers ----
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

// ---- what the battle takes from towers and dragon: damage of an element, shares ----
constexpr int damageOf(int element) { return 69 + element; }  // 1 to 6
inline constexpr int venomDamage = 71;
inline constexpr int arcaneDamage = 72;
inline constexpr int stormDamage = 73;
inline constexpr int frostDamage = 74;
inline constexpr int fireDamage = 75;

// ---- monsters: 64 to 69 are what they take less of the elements 1 to 6, in percent ----
constexpr int elementOfResistance(int attribute) { return attribute - 63; }
// ---- of a stage's monsters, by the element: shares of the damage that do nothing ----
constexpr int resisted(int element) { return 63 + element; }

}  // namespace attributes
