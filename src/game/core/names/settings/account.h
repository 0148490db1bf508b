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

// ---- what others see of the player ----
inline constexpr int fightPower = 5159;
inline constexpr int shownHeroAttack = 6392;
inline constexpr int shownHeroHealth = 6393;
inline constexpr int shownDragonAttack = 6394;
inline constexpr int shownDragonHealth = 6395;

// ---- what must not come twice ----
inline constexpr int bookedMarks = 32;
constexpr int booked(int place) { return 30000 + place; }  // marks of answers that are in this save; 0: free

// ---- given, but still to be handed out ----
inline constexpr int keptRewardNumbers = 1000;
constexpr int keptReward(int place) { return 30100 + place; }  // reward entries, as keptRewards writes them

}  // namespace settings
