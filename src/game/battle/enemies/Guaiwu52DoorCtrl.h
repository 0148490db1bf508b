#pragma once
#include "game/battle/enemies/enemyCtrl.h"

// A door to the spare room. Guests come out until somebody closes it.
class Guaiwu52DoorCtrl final : public enemyCtrl {
public:
    static inline LifeRef<Guaiwu52DoorCtrl> Instance;  // the one that stands

    void init(bool isInTeam1, int enemyId, int enemyLevel, const std::string& dropObjects, bool isEnd,
              Object* pvpTarget, int pvpAtk, int hp) override;

private:
    Routine SpawnMonsters();
    void Skill1ShowMonster();

    std::vector<LifeRef<enemyCtrl>> guests;
};
