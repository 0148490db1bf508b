#pragma once
#include "engine/base/Vec2.h"

class LivingObject;
class enemyCtrl;
class playerCtrl;

// What four artifacts of a suit do for a tower's hits.
struct ArtiSuitEf {
    int attrId = 0;  // the suit's type
    float attrV1 = 0.0f, attrV2 = 0.0f;

    float extraDamage(const enemyCtrl& enemy) const;
};

// What a hit does. A shot, a ray or a zone is told so when it is made, and gives it to everybody it touches:
// whoever is hit never asks who did it.
//     const Strike cold{.damage = 20.0f, .source = damageSources::tower(2), .freeze = 1.0f};
//     cold.hit(enemy, wayOfTheShot);
struct Strike {
    struct Rate {
        float rate = 0.0f, seconds = 0.0f;
    };
    // Hurts again and again.
    struct Fire {
        // The last two burn once only, and start anew with each hit.
        enum Kind { Alight, InFlames, Unseen, Poison, Curse };

        float damage = 0.0f;
        float interval = 0.5f;
        int times = 0;
        Kind kind = Alight;
        float lifeRate = 0.0f;  // share of its health that each burning adds
        float deadBoom = 0.0f;  // damage with which it bursts if it falls meanwhile,
        Vec2 boomSize{};        // and how far that reaches
        float boomRadius = 0.0f;
    };
    enum Sufferers { Nobody, Paralysed = 2, Burning = 4, Held };  // Held: they cannot move

    float damage = 0.0f;
    int source = 0;  // see damageSources.h
    int type = 0;    // of the damage; 0: the types of its source
    bool isGreat = false;
    ArtiSuitEf suit{};
    float bonus = 0.0f;  // share that comes on top against those who suffer already
    Sufferers against = Nobody;

    // ---- what it brings to monsters that survive it: seconds, unless it says something else ----
    float freeze = 0.0f;       // once until it has thawed; and slows it to half
    bool freezesAnew = false;  // instead: with each hit, and nothing else
    float paralysis = 0.0f;
    float weakness = 0.0f;  // share that all damage grows by, with the paralysis
    float vertigo = 0.0f;
    float knockBack = 0.0f;  // units
    Rate slow{};
    Rate light{}, lightWave{};  // marks: while one rests on it all damage counts more
    Fire burn{};

    // Pushes along `way`; without one whoever is hit only shakes. The hero is slowed and held, nothing else.
    void hit(LivingObject& victim, Vec2 way = {}) const;
    float factorAgainst(const enemyCtrl& enemy) const;  // with the bonus

private:
    float damageTo(const enemyCtrl& enemy) const;
    void bringTo(enemyCtrl& enemy, Vec2 way) const;
    void setAlight(enemyCtrl& enemy) const;
    void bringTo(playerCtrl& hero) const;
};
