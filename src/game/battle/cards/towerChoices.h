#pragma once
#include <vector>

#include "engine/base/OrderedMap.h"

class Random;
struct TowerSkillTable;

// Which cards for towers can be taken next.
struct TowerChoices {
    const OrderedMap<int, int>& taken;  // by card: how often
    int freeGrounds;
    bool canBuild = true;  // new towers, too

    std::vector<int> all() const;  // in the order of the table
    // The largest number first. A battle's first choice may offer the same tower several times. `toTake` of
    // them will be taken, and each tower among those has a ground.
    std::vector<int> draw(int count, Random& chance, int toTake = 1) const;

    // Towers that may be drawn on a ground, up to three. It has its own favourites in each stage.
    std::vector<int> onGround(int ground, int stage) const;

    static int limitOf(const TowerSkillTable& card);  // how often it can be taken
    static int towersIn(const std::vector<int>& cards);

private:
    bool isOpen(const TowerSkillTable& card) const;
    // Where all cards are for the same tower, the last one makes room for a new tower.
    void offerAnotherTower(std::vector<int>& drawn, const std::vector<int>& rest, Random& chance) const;
    static int newestTower();  // opened by the last victory; 0 if none was
    int timesOf(int card) const;
    bool areNeedsMet(const TowerSkillTable& card) const;
};
