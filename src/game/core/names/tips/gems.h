/*
 * Numbers of the texts about gems: their sockets, their merging and what keeps one from being
 * used.
 */
#pragma once

namespace tips {

// artifactLocked in artifacts.h is defined by this one, so both change together.
inline constexpr int gemLocked = 210;
inline constexpr int gemTooCommon = 211;
inline constexpr int gemWorn = 216;
inline constexpr int keepOldEntry = 1308;
inline constexpr int gemOf = 1304;  // {0} quality
inline constexpr int betterGemThere = 1338;
inline constexpr int socketsFull = 1342;
inline constexpr int gemsWellSet = 3105;
inline constexpr int chooseFiveGems = 3106;
inline constexpr int mergeSetGem = 3108;
inline constexpr int takeOneOut = 3107;

}  // namespace tips
