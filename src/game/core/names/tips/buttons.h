/*
 * Numbers of short button texts; the values are scattered, so none can be worked out from its
 * neighbour.
 */
#pragma once

namespace tips {

inline constexpr int confirm = 1;
inline constexpr int cancel = 1216;
inline constexpr int claim = 1077;
inline constexpr int free = 1111;
inline constexpr int buy = 1114;
inline constexpr int home = 2112;
inline constexpr int map = 2003;
inline constexpr int upgrade = 2101;
inline constexpr int showMe = 2237;

}  // namespace tips
