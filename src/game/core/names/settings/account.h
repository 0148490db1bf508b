/*
 * Numbers under which a few facts about the account are kept as settings.
 */
#pragma once

namespace settings {

inline constexpr int vibrationOff = 4;
inline constexpr int referralUsed = 5143;
inline constexpr int headIcon = 5156;
inline constexpr int renameCount = 6390;
inline constexpr int giftCodesUsed = 83;  // flags

}  // namespace settings
