#pragma once
#include <vector>

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/stage/JsonRecord.h"

class Sprite;
class Trail;
struct ItemTable;
struct Picture;

// Something that lies on the ground until the hero comes near: experience, ink, scrolls and the like.
class DropObject : public Component {
public:
    FIELDS(m_Renderer, wake, glow, halo)

    static constexpr int trial = -1;  // what the first battle and the trials of a weapon give

    // Jumps out of its source. It can be picked up as soon as it lies still.
    void Drop(Vec2 from, int itemId, int itemCount, DropWay way);
    int itemId() const { return m_ItemId; }
    LyingItem record() const {
        return {m_ItemId, m_ItemCount, position().x, position().y, m_IsEnemyGrade2, heap};
    }
    void setShine(float shine);  // see Sorting
    bool CanAutoPick() const;    // letters and the like, which are worth no way
    void Picked();
    static int orbExperience(int itemId);  // what such a letter teaches; 0: it is none

    static const DropObject* lyingOne(int itemId);
    static void pickAround(Vec2 place, float range);
    // While the hero is down: letters and the like, and what strikes the crowd.
    static void fetchForKettle(Vec2 place, float range);
    static void pickAll(double patience = 0.0);  // that can be picked by itself, after so many seconds

private:
    using Effect = void (DropObject::*)();
    struct Kind {
        int type;
        Effect use;
    };
    static const std::vector<Kind>& kinds();

    void onFrame(float seconds) override;
    void onDisabled() override;
    void lie(float heapReach);
    DropObject* heapNear(Vec2 place, float reach) const;  // that it can become a part of
    void takeIn(const DropObject& other);
    bool isQuiet() const { return m_type >= letter && m_type <= lastAutomatic; }
    int lettersWorth() const { return heap * orbExperience(m_ItemId); }
    void beckon();
    void showHeap();
    const Picture* looks() const;
    void flutter(float share);
    void leaveGround();
    static void makeItselfHeard(const ItemTable& item);
    void fly();
    void rest();
    void burst(float reach, float strength = 1.0f);
    void sendAllHome();
    void ItemGot();

    // ---- what they do once the hero has them ----
    void teach();
    void gather();
    void heal();
    void fetchLetters();
    void bomb();
    void driveTowers();
    void giveSecondWind();
    void giveTrial();
    void openScroll();

    static constexpr int letter = 1, lastAutomatic = 3;  // ItemTable::Type

    static std::vector<DropObject*>& lying() { return PoolMng::battle.lying; }

    Sprite* m_Renderer = nullptr;
    Trail* wake = nullptr;
    Object* glow = nullptr;  // smaller around letters, ink and coins, unless they fly
    Object* halo = nullptr;  // around what must not be missed
    int m_ItemId = 0;
    int m_type = 0;
    int m_ItemCount = 0;
    int heap = 1;
    bool m_IsEnemyGrade2 = false;
    bool pickable = false;
    double lyingSince = 0.0;  // second of the world
    double nextGust = 0.0;    // and this one, too
};
