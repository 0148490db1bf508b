#pragma once

class enemyCtrl;

// A hit on a monster on its way from whoever deals it to the monster's health.
struct EnemyHit {
    static constexpr float greatFactor = 1.8f;  // great hits do so much more, before anything adds to it

    float hp = 0.0f;  // below 0
    int source = 0;   // see damageSources.h
    bool isGreat = false;
    bool bringsStatus = false;
    bool isResisted = false;  // the stage's monsters are used to this type
    float bonus = 0.0f;       // shares of the damage that come on top

    // Does what the attributes of its source say: great hits, further shares, kills at once. Hits of nobody
    // stay as they are.
    void strengthen(const enemyCtrl& enemy);

private:
    struct Attacker;
    bool killsAtOnce(const Attacker& attacker, const enemyCtrl& enemy) const;
    void sharpen(const Attacker& attacker, const enemyCtrl& enemy);
    void addShares(const Attacker& attacker, const enemyCtrl& enemy);
    void healHero(const Attacker& attacker) const;
};
