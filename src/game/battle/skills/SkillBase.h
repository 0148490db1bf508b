#pragma once
#include "engine/object/Object.h"
#include "game/battle/Strike.h"
#include "game/battle/stage/Enemies.h"
#include "game/configdb/ExcelDB.h"

class bulletCtrl;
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
    virtual bool castsAgain() const;
    virtual float pause() const;                   // seconds from one cast to the next
    virtual bool isReady() const { return true; }  // else it lets this cast out

    // ---- its numbers, with what the hero's attributes make of them ----
    float Attr(int attribute) const;
    float damage() const;  // of one hit
    float speed() const;
    float lastingSeconds() const;
    float size() const;

    // ---- what it sends out ----
    Strike hit() const;  // a plain one of its own
    // A shot from the hero; none if its effect is missing.
    bulletCtrl* send(Vec2 way, const Strike& does) const;

    // ---- whom it finds ----
    Enemies nearestEnemy() const;  // those in the first of five circles that holds anybody
    enemyCtrl* nearestEnemyOne() const { return nearestEnemy().first(); }
    Enemies enemyList() const;
    enemyCtrl* randomEnemy() const { return enemyList().any(); }
    Vec2 facing() const;        // where the hero looks; in the arena at whoever is nearest
    Vec2 wayToNearest() const;  // or where he looks

    playerCtrl* hero = nullptr;  // on the same object
    float cd = 0.0f;             // seconds until the next cast

private:
    bool opensCabinet(const enemyCtrl& sleeper) const;
};
