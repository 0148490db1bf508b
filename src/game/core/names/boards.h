#pragma once

// The rankings of the server, in the order in which RankTable counts them from 1.
namespace boards {
enum Board { Stages, WorseDays, NightShift, Likes, Arena, Power };
}  // namespace boards
