#pragma once

// The techs that rules read, by the rows of TowerTechTable. All others allow the cards that name them.
namespace techs {
inline constexpr int tallerLadders =
    1;  // how high towers may rise, and from which levels on they look grander
inline constexpr int freshNettles = 2;   // percent of damage: venom ...
inline constexpr int hotterOvens = 3;    // ... fire
inline constexpr int darkerClouds = 4;   // ... storm
inline constexpr int clearerIce = 5;     // ... frost
inline constexpr int brighterLamps = 6;  // ... arcane
inline constexpr int moreWind = 7;       // free re-rolls of a choice
inline constexpr int wrensAdvice = 28;   // percent of the hero's attack and health that towers have, too
}  // namespace techs
