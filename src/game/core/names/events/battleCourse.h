#pragma once
#include "engine/object/Event.h"

namespace events {

// How far a battle is, and what comes next.
inline constexpr Event<int> battleSecond{"BattleSecond"};        // seconds of play
inline constexpr Event<float> battleProgress{"BattleProgress"};  // share of the stage's length
inline constexpr Event<bool> battleRuns{"BattleRuns"};           // false: a page or a question lies over it
inline constexpr Event<bool> waveAnnounced{"WaveAnnounced"};     // true: a boss, false: a huge wave
inline constexpr Event<> drawerBroken{"DrawerBroken"};           // of a filing cabinet that has more
inline constexpr Event<int, int> fewAreLeft{"FewAreLeft"};       // after the last boss: how many, who
inline constexpr Event<> kettleHatches{"KettleHatches"};         // and nothing else is of interest
inline constexpr Event<bool> battleOver{"BattleOver"};           // won; a lost one may go on with a revive

}  // namespace events
