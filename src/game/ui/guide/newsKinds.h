#pragma once

// What GameMng::ShowGuideTipPanel can announce.
namespace newsKinds {
inline constexpr int feature = 1;  // of UnlockFuncTable
inline constexpr int tower = 2;
inline constexpr int skill = 3;  // from 1000 on a passive one
}  // namespace newsKinds
