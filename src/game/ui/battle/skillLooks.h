#pragma once
#include <string>

struct TowerSkillTable;

// How skills look wherever a battle shows them: the colour of their rim tells what they are worth.
namespace skillLooks {
inline constexpr int lastStar = 5;  // beyond that level a skill has evolved

struct Skill {
    std::string name, effect;
    int level = 0;  // 0: there is no such skill
    int quality = 1;
};
// Active, passive, or tea.
Skill skill(int id);

// What a card for towers does once it was taken so often. A jewel of the tower may make one of its numbers
// better.
std::string towerEffect(const TowerSkillTable& card, int times = 1);
}  // namespace skillLooks
