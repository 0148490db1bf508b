#pragma once
#include <functional>
#include <vector>

#include "game/battle/LivingObject.h"

class Body;
class Visual;
class enemyCtrl;
struct Look;

// Whoever walks: the hero and the monsters.
class creatureCtrl : public LivingObject {
public:
    enum Material { Normal, Hurt, Frozen };

    int uid = 0;               // whose side: 0 ours, else the opponent's user id
    int InsId = 0;             // tells one from all others, for the whole run
    float originMaxHp = 0.0f;  // before debuffs
    float freezeTime = 0.0f;   // seconds left
    float m_LastWetFloorDamageCd = 0.0f;

    bool InTeam1() const { return uid == 0; }
    float Attr(int attribute) const;  // of its side's hero
    Vec2 GetVelocity() const;
    Vec2 getCenterPos() const override { return position() + offset; }
    Vec2 getTopPos() const { return position() + Vec2{offset.x, 2.0f * offset.y}; }

    void addHp(float hp, int damageSource = 0, bool isCrit = false, int damageType = 0) override;
    void die() override;
    virtual void slowDown(float /*rate*/, float /*seconds*/) {}
    // Leaves the battle, once in each life.
    virtual void dispear();
    virtual void KeepInovke() {}  // starts what a death has stopped

    // For some seconds, or with 0 until it is changed again.
    void SetColor(Material material, float seconds);
    void SetColorNormal() { SetColor(freezeTime > 0.0f ? Frozen : Normal, 0.0f); }
    void FadeOut(std::function<void()> done);
    void InitSpriteRenderers();  // again after its model has changed

protected:
    void onCreated() override;
    void onEnabled() override;
    virtual bool isHero() const { return false; }
    virtual const Look& lookOf(Material material) const;
    virtual void flash();  // it has been hit; not all the time, since nobody shall flicker
    static constexpr float hurtSeconds = 0.1f;

    Body* mRig = nullptr;  // on our own object
    Vec2 offset;           // of the centre from the feet
    Material materIdx = Normal;
    bool despawned = false;
    bool fading = false;

private:
    std::vector<Visual*> spriteRenderers;  // all but shadows
    RoutineTicket colorReturn;
    double calmUntil = 0.0;  // in seconds of the world
};
