#pragma once

// What four antiques of a suit do for the hits of their tower: rows of ArtiSuitTable.
namespace suits {

inline constexpr int hurtsByHealth = 1;  // takes a share of each monster's health on top
inline constexpr int quickRepair = 2;
inline constexpr int sharp = 3;       // more great hits, and greater ones once there are manyGreatHits
inline constexpr int farSighted = 4;  // hits harder the further it reaches
inline constexpr int cold = 5;        // more great hits on those who are held

inline constexpr float manyGreatHits = 50.0f;  // percent of all

}  // namespace suits
