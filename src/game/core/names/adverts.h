/*
 * Gives the code constants for the Chinese names under which adverts are counted, grouped by where
 * they are offered. The text is what is counted, so a changed one no longer matches counts under
 * the old, while a constant's own name matters only to the code.
 */
#pragma once
#include <string_view>

// What an advert pays for, by the name under which it is counted.
namespace adverts {

// ---- battle ----
inline constexpr std::string_view revive = "复活";
inline constexpr std::string_view doubleReward = "双倍奖励";
inline constexpr std::string_view otherCards = "角色技能刷新";
inline constexpr std::string_view otherTowerCards = "塔技能刷新";
inline constexpr std::string_view allCards = "角色技能获得全部";
// Its last words stand in another order than in allCards, so neither can be made from the other by
// changing the beginning.
inline constexpr std::string_view allTowerCards = "塔技能全部获得";

// ---- errands and sweeps ----
inline constexpr std::string_view errand = "每日挑战";
// Begins with the whole of errand, so compare full names and not beginnings.
inline constexpr std::string_view badDay = "每日挑战-趣味关卡";
inline constexpr std::string_view stageSweep = "主线扫荡";
inline constexpr std::string_view nightSweep = "塔防扫荡";

// ---- shops ----
inline constexpr std::string_view normalDraw = "普通扭蛋";
inline constexpr std::string_view goldDraw = "黄金扭蛋";
inline constexpr std::string_view gold = "获得金币";
inline constexpr std::string_view diamonds = "获得钻石";
inline constexpr std::string_view stamina = "获得体力";
inline constexpr std::string_view arenaCoupon = "获得资格证";
inline constexpr std::string_view treasureKey = "密藏钥匙";
inline constexpr std::string_view wheel = "观影宝藏";
inline constexpr std::string_view dailyPack = "特惠礼包";
inline constexpr std::string_view relayGift = "接力豪礼";

}  // namespace adverts
