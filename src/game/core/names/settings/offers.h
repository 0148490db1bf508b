#pragma once

namespace settings {

inline constexpr int nextOfferByItself = 6398;   // time from which on one may open
inline constexpr int openedByThemselves = 6403;  // flags: which have
namespace openedOffer {
inline constexpr int daily = 1;
inline constexpr int welcome = 2;
inline constexpr int defeat = 3;
inline constexpr int started = 4;
inline constexpr int piggyBank = 5;
}  // namespace openedOffer
inline constexpr int superGiftEnd = 90;
inline constexpr int piggyBank = 67;  // diamonds in it
inline constexpr int piggyBankOffer = 75;

inline constexpr int relayGifts = 5680;  // flags
inline constexpr int lastRelayOffer = 5681;

constexpr int triggerOfferStart(int type) { return 6370 + type; }
inline constexpr int goldDrawOffer = 6373;  // 1 once bought
inline constexpr int gemDrawOffer = 6374;
inline constexpr int rerollOffer = 6375;
inline constexpr int shortageOffer = 6376;
inline constexpr int failureOffer = 6388;  // when it was shown
inline constexpr int failureOfferAgain = 6389;

inline constexpr int epicGemBought = 6377;
inline constexpr int heroSwordBought = 6378;
inline constexpr int heroSwordTime = 6381;
constexpr int newGift(int gift) { return 5647 + gift; }
constexpr int stagePackBought(int stage) { return 2000 + stage; }

}  // namespace settings
