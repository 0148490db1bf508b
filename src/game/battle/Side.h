#pragma once
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/object/Object.h"

class DragonCtrl;
struct TowerChoices;
class TowerCtrl;
class playerCtrl;

// What each side of a battle has once. Only in the arena the other one has anything.
struct Side {
    Ref<playerCtrl> hero;
    Ref<DragonCtrl> dragon;
    int GroundCount = 0;                       // for towers
    OrderedMap<int, int> towerIds;             // by ground: the tower's type
    OrderedMap<int, Ref<Object>> buildTowers;  // by ground
    OrderedMap<int, int> dic_towerSkillTimes;  // by tower card: how often it was taken

    // ---- what its dragon gives to the towers once he boils ----
    bool isDragonOver = false;
    float dragon5Atk = 0.0f, dragon5AtkSpeed = 0.0f;  // shares on top ...
    float dragon5Dur = 0.0f;                          // ... for so many seconds

    int freeGrounds() const { return GroundCount - static_cast<int>(towerIds.size()); }
    int nextGround() const;                    // the first free one
    std::vector<TowerCtrl*> standing() const;  // also those that are broken
    TowerCtrl* GetTower(int towerId) const;
    int GetUpgradeTowerTimes(int towerId) const;
    TowerChoices towerChoices(bool canBuild) const;
    // The cards of a tower as often as each was taken, without the one that has built it.
    std::vector<int> takenSkillsOf(int towerId) const;
};
