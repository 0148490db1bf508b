#pragma once

namespace road {

inline constexpr int lastStage = 310;  // the first is 1

}  // namespace road
