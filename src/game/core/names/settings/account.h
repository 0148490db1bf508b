#pragma once

namespace settings {

// ---- account ----
inline constexpr int lastEquip = 1;  // sequence id given last
inline constexpr int lastArtifact = 5112;
inline constexpr int lastGem = 5153;
inline constexpr int gemWithIdea = 6405;  // its new trait is paid for, but neither taken nor refused
inline constexpr int gemIdea = 6406;      // that trait
inline constexpr int vibrationOff = 4;
inline constexpr int roleMade = 54;          // time
inline constexpr int firstEntry = 95;        // time
inline constexpr int firstBattleDue = 6399;  // 1 from the first entry until a battle has been won
inline constexpr int referralUsed = 5143;
inline constexpr int headIcon = 5156;
inline constexpr int renameCount = 6390;
inline constexpr int giftCodesUsed = 83;  // flags

}  // namespace settings
