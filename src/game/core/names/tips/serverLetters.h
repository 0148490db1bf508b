#pragma once

// The text of a letter stands right behind its title.
namespace tips {

inline constexpr int welcomeLetter = 2901;
inline constexpr int rankingLetter = 2903;
inline constexpr int referralLetter = 2905;
inline constexpr int leftChestsLetter = 2907;
inline constexpr int lostPresentLetter = 2918;
inline constexpr int officeLetter = 4166;  // somebody has written its text for this player alone
constexpr int regionCard(int region) { return 2948 + 2 * region; }  // 1 to 15
inline constexpr int noticeTitle = 2910;
constexpr int notice(int weekday) { return 2911 + weekday; }  // 0 Sunday to 6 Saturday

}  // namespace tips
