#pragma once
#include <array>
#include <vector>

#include "engine/object/World.h"

class Template;

// Copies of an effect of which only so many are seen at once.
class FewAtOnce {
public:
    explicit FewAtOnce(std::size_t most) : limit(most) { shown.reserve(most); }
    // None when there are enough. Without a parent it hangs among the battle's shots.
    Object* show(const Template* effect, Vec2 place, Object* parent = nullptr);
    void prepare(const Template* effect) const;  // so that no blow waits for a copy

private:
    std::size_t limit;
    std::vector<LifeRef<Object>> shown;
};

// What everybody sees of hits, deaths and healing, and never so much of it that the crowd gets lost behind
// it.
class Moments : public WorldPart {
public:
    Moments();
    static Moments& current() { return World::current().part<Moments>(); }
    void prepare() const;  // before a battle

    void hit(Vec2 centre, int element, bool isGreat);  // elements: 1 steel to 6 fire, 0 for none
    void answered(Vec2 centre);                        // somebody has no health left
    void bossActs(Vec2 feet);                          // he is about to
    void bossAnswered(Vec2 feet);
    void healed(Vec2 feet);
    void heroFalls(Vec2 feet);
    void hurtsHeroBadly(int damageSource);  // one sees who it was
    void standsUp(Vec2 feet);               // the hero or the dragon, and blows the crowd away
    void skillEvolves(Object& hero);
    void iceBreaks(Vec2 centre);
    // So many units far, unless the player has switched that off together with the buzz in his hand.
    static void shakeView(float strength, float seconds);

    FewAtOnce flames{20};  // on whoever burns; the others only look warm

private:
    struct Death {
        Vec2 place;
        double second;
    };

    void onSceneEnd() override { deaths.clear(); }

    std::array<const Template*, 7> struck{};  // by element
    const Template *greatHit, *troopPops, *boss, *actingBoss, *culprit, *fallenHero, *healing, *evolution,
        *shatters;
    FewAtOnce hits{14}, greatHits{3}, troops{2}, acts{2}, healings{4}, breaking{6};
    std::vector<Death> deaths;  // that may still belong together
};
