#pragma once

struct DragonSkillInfoTable;
struct DragonSkillTable;

// Raises our dragon for gold, and his skills for throat sweets.
namespace DragonManager {
inline constexpr int levelsForClothes = 10;  // then he gets something to wear
int DragonUpgradeCost(int count = 1);        // of the next levels; 0 when there are not so many
int levelsInReach();                         // that the player can pay for, now
bool CanUpgradeDragon();                     // a level, now
bool DragonUpgrade(int count = 1);           // tells the player, also what is missing

// ---- skills ----
bool isOpen(const DragonSkillInfoTable& skill, int uid = 0);
// What comes next; none after its last level.
const DragonSkillTable* nextLevel(const DragonSkillInfoTable& skill);
// Pays for the next level and gives it, or tells the player what is missing.
bool DragonSkillUpgrade(int skill);
}  // namespace DragonManager
