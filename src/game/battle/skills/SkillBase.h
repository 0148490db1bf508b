#pragma once
#include <vector>

#include "engine/object/Object.h"
#include "game/configdb/ExcelDB.h"

class enemyCtrl;
class playerCtrl;

// A skill of the hero, on his own object: skill1 to skill21, by SkillTable's Type. It casts by itself.
class SkillBase : public Component {
public:
    const SkillTable* table = nullptr;

    void init(int skillId);  // of a row that exists
    virtual void act() {}

protected:
    void onPhysicsStep(float seconds) override;

    // The numbers that count: those of the table, unless somebody knows better.
    virtual const SkillTable* numbersOf(int skillId);

    // ---- its cycle ----
    virtual float firstPause() const;  // what has just been learned shows soon
    virtual bool castsAgain() const { return table->Cd > 0.0f; }
    virtual float pause() const;  // seconds from one cast to the next
    float Attr(int attribute) const;

    // ---- whom it finds; a list is good until the next question ----
    // Those in the first of five circles that holds anybody. With an estimate see
    // creatureCtrl::ArroundCreatures.
    const std::vector<enemyCtrl*>& nearestEnemy(float estimatedDamage = 0.0f) const;
    enemyCtrl* nearestEnemyOne() const;
    const std::vector<enemyCtrl*>& enemyList() const;
    enemyCtrl* randomEnemy() const;

    playerCtrl* hero = nullptr;  // on the same object
    float cd = 0.0f;             // seconds until the next cast
};
