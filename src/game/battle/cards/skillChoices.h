#pragma once
#include <map>
#include <vector>

class Random;
struct SkillTable;

// What the hero can learn next. Skill ids below 1000 are active, those up to 9999 passive, and tea stands for
// having nothing left to learn.
namespace skillChoices {

inline constexpr int firstPassive = 1000;
inline constexpr int tea = 10000;
inline constexpr int firstEvolved = 6;  // level of a skill: from here on it looks and works otherwise
constexpr bool isActive(int skill) { return skill > 0 && skill < firstPassive; }
constexpr bool isPassive(int skill) { return skill >= firstPassive && skill < tea; }

// The skills that somebody has, in the order in which he learned them.
struct Known {
    std::vector<int> active, passive;

    bool has(int skill) const;   // or a higher level of it
    int ofType(int type) const;  // 0 for none
    int ofAttribute(int attribute) const;
    void learn(int skill);  // it takes the place of what it improves
};

inline constexpr int storm = 34;  // two clouds become one: it needs the last level of both
inline constexpr int lastRightCloud = 33, lastLeftCloud = 40;
inline constexpr int rightCloudType = 5, leftCloudType = 6;

// The pages of a battle so far: no skill stands on more than half of them.
struct Pages {
    int count = 0;
    std::map<int, int> times;  // by type of skill

    void note(const std::vector<int>& cards);
    int timesOf(int card) const;
    bool hadEnoughOf(int card) const;
};

struct Offer {
    int count = 3;
    int slots = 6;     // for skills of either kind
    int progress = 0;  // place on the road: opens skills
    int battle = 0;    // how many the player has fought before this one
    bool withPassives = true;
    bool withFinds = true;  // also what makes letters and ink count for more
    bool withNews = false;  // the first cards of a kind have what the last victory has brought
    int weakness = 0;       // the element that monsters fear here: its skills come more often
    int builtLast = 0;      // types that the last battle was fought with, a bit for each: they rest at first
    Pages before{};         // this one
};
// One of the known skills asks for the habit of this attribute before it gets its last levels.
bool isAskedFor(const Known& known, int attribute);
// It is the next level of that skill, or what this one asks for.
bool leadsOn(int card, int skill);
// None of her skills is good for that, see SkillTable::GoodFor.
bool isMissing(int use, const Known& known);
std::vector<int> furthestFirst(
    const Known& known);  // her skills; among equals those that she has learned last
bool isOfElement(int skill, int element);
// All that can be learned now.
std::vector<int> all(const Known& known, const Offer& offer);
// By chance, but as long as there are skills to learn or to raise, two of several cards do so, and no two are
// good for the same thing. `isAllOwned` is set when there is nothing but tea.
std::vector<int> draw(const Known& known, const Offer& offer, Random& chance, bool& isAllOwned);
// The types of these skills that are more than a beginning, as Offer::builtLast has them.
int typesBuilt(const std::vector<int>& active);
// Only better levels of what is known, each on top of the one before, and first those of skills.
std::vector<int> drawUpgrades(Known known, int count, Random& chance);
// Whether there is a free slot for all that are new.
bool hasRoomFor(const Known& known, const std::vector<int>& skills, int slots);

// Whoever has read a card or chosen it needs no news of it in the city. What the first battle lends is news
// later on.
void meet(int skill);

// Whoever wears certain clothes may have chosen another skill in the place of this one; 0 if not.
int wornInstead(int skill);
}  // namespace skillChoices
