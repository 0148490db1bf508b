#pragma once

namespace settings {

inline constexpr int lastEquip = 1;  // sequence id given last
inline constexpr int lastArtifact = 5112;
inline constexpr int lastGem = 5153;
inline constexpr int gemWithIdea = 6405;  // its new trait is paid for, but neither taken nor refused
inline constexpr int gemIdea = 6406;      // that trait

}  // namespace settings
