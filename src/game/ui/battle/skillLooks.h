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

// What a card changes, in numbers: "2" and "3". What is new has no first one.
struct Change {
    std::string what, now, next;
};
Change change(int skill);
Change whole(int skill);                            // what it has at its level, whatever it had before
int changedAttribute(const TowerSkillTable& card);  // of its tower: what its sign shows
// What the monsters of this battle take less of the elements, see StageTable::EnemyResistance.
std::string resistancesHere();
int resistanceHere(int element);  // percent; below 0: more

// What a card for towers does once it was taken so often. A jewel of the tower may make one of its numbers
// better.
std::string towerEffect(const TowerSkillTable& card, int times = 1);
}  // namespace skillLooks
