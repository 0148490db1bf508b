#pragma once

struct DragonSkillInfoTable;
struct DragonSkillTable;

// Raises our dragon for gold, and his skills for throat sweets.
class DragonManager {
public:
    static int DragonUpgradeCost(int count = 1);  // of the next levels; 0 when there are not so many
    static bool CanUpgradeDragon();               // a level, now
    static bool DragonUpgrade(int count = 1);     // tells the player, also what is missing

    // ---- skills ----
    static bool isOpen(const DragonSkillInfoTable& skill, int uid = 0);
    // What comes next; none after its last level.
    static const DragonSkillTable* nextLevel(const DragonSkillInfoTable& skill);
    // Pays for the next level and gives it, or tells the player what is missing.
    static bool RaiseSkill(int skill);
};
