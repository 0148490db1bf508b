#pragma once
#include "game/battle/Strike.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/configdb/ExcelDB.h"

// One use of a skill by a monster. It has all that follows from it, since shots, marks and puddles go on when
// the monster has fallen. Copy it into whatever comes later.
struct Cast {
    Cast(enemyCtrl& monster, const EnemySkillTable& skill);

    const EnemySkillTable* row;
    LifeRef<enemyCtrl> caster;
    Ref<playerCtrl> hero;  // whom it fights
    bool inTeam1;
    int source;    // of its hits, see damageSources.h
    float damage;  // of each hit
    Vec2 from;     // where its shots leave
    Vec2 aim;      // whom it has seen

    bool isAlive() const { return caster && caster->curHp > 0.0f; }
    bool isHeld() const { return isAlive() && caster->isHeld(); }  // it gives up what it has begun
    Strike strike() const { return {.damage = damage, .source = source}; }

    // Whom a skill is meant for. Anybody: the hero if he is there, else a tower or the dragon.
    enum Victim { Anybody, Nearest, Hero };
    // Whether such a one is so near to where its shots leave. It is aimed at from then on.
    bool sees(Victim victim, float range);
    void lookAgain();  // it, and whom it aims at, may have moved since

    // To all sides, as many as the table has.
    void shootAround(Vec2 place, int shot) const;

    // What follows some seconds later, also when the monster has fallen.
    using Sequel = void (*)(const Cast& cast, Vec2 place);
    void follow(float seconds, Vec2 place, Sequel sequel) const;
};
