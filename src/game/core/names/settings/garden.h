/*
 * Setting numbers for the pasture and its pets, mostly a base plus the pet, place or item.
 */
#pragma once

namespace settings {

inline constexpr int pastureCollected = 5469;
inline constexpr int petFlags = 5460;
namespace petFlag {
constexpr int stroked(int pet) { return pet; }  // today
// Pet 1 gives 6, which is also stroked(6), so the two kinds of flag stay apart only for pets 1 to
// 5.
constexpr int placedBefore(int pet) { return pet + 5; }
}  // namespace petFlag
constexpr int pasturePet(int place) { return 5160 + place; }
constexpr int petFavour(int pet) { return 5164 + pet; }
constexpr int petStroke(int pet) { return 5263 + pet; }  // time
constexpr int petCollectStart(int pet) { return 5360 + pet; }
// Pets count from 1: 0 would give 5460, which is petFlags, and 7 would give petTalent(1), 5467.
constexpr int petBoxTime(int pet) { return 5460 + pet; }
constexpr int petTalent(int type) { return 5466 + type; }      // 1 and 2
constexpr int pastureFound(int item) { return 31200 + item; }  // lies in the shed; items below 100

}  // namespace settings
