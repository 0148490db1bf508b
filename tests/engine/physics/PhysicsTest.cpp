/*
 * Checks the physics through what a game sees of it: messages about contacts, searches by shape or
 * ray, and the places of bodies. Witness turns each contact message into a line of a shared diary,
 * step() empties the diary and runs a single step, and the tests compare the lines in their exact
 * order. Further cases change objects from within a message, feed in broken numbers and play the
 * same scene twice.
 */
#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/PolygonCollider.h"

namespace {
using Diary = std::vector<std::string>;
// Lasts longer than a test and isn't emptied by the fixture; what counts is what step() left in
// it.
Diary diary;

class Witness : public Component {
public:
    // Called only when a contact begins and after the line has been written, so a test can
    // interfere while the other messages of the step are still to come.
    std::function<void(Collider&)> onMeeting;

private:
    void onCollisionEnter(Collider& other) override { meet("hits", other); }
    void onCollisionStay(Collider& other) override { note("leans on", other); }
    void onCollisionExit(Collider& other) override { note("leaves", other); }
    void onTriggerEnter(Collider& other) override { meet("enters", other); }
    void onTriggerStay(Collider& other) override { note("is in", other); }
    void onTriggerExit(Collider& other) override { note("is out of", other); }
    void meet(const char* what, Collider& other) {
        note(what, other);
        if (onMeeting) onMeeting(other);
    }
    void note(const char* what, Collider& other) {
        diary.push_back(name() + " " + what + " " + other.name());
    }
};

class PhysicsTest : public testing::Test {
protected:
    // Position comes before the body and the collider, so the object isn't in the physics at the
    // origin first. The witness sits on the same object as the body, where the messages arrive.
    Object& ball(const char* name, Vec2 position, bool isTrigger = false, Object* parent = nullptr) {
        Object& object = Object::create(name, parent);
        object.setPosition(position);
        object.add<Body>();
        object.add<CircleCollider>().setTrigger(isTrigger);
        object.add<Witness>();
        return object;
    }
    Diary step() {
        diary.clear();
        world.run(World::stepSeconds);
        return diary;
    }
    Diary namesOf(const std::vector<Collider*>& colliders) {
        Diary names;
        for (const Collider* collider : colliders) names.push_back(collider->name());
        return names;
    }

    World world;
    Physics& physics = world.part<Physics>();
};
}  // namespace

TEST_F(PhysicsTest, TellsBothWhoComesStaysAndLeaves) {
    Object& zone = ball("zone", {0, 0}, true);
    Object& hero = ball("hero", {0.5f, 0});
    EXPECT_EQ(step(), (Diary{"zone enters hero", "hero enters zone"}));
    EXPECT_EQ(step(), (Diary{"zone is in hero", "hero is in zone"})) << "also at rest";
    hero.setPosition({5, 0});
    EXPECT_EQ(step(), (Diary{"zone is out of hero", "hero is out of zone"}));
    hero.setPosition({0, 0.2f});
    step();
    // Only the hero hears of this end, as the zone's own collider is switched off.
    zone.find<CircleCollider>()->setEnabled(false);
    EXPECT_EQ(step(), Diary{"hero is out of zone"});
    zone.find<CircleCollider>()->setEnabled(true);
    // The two lines have changed places: a collider that was switched on again counts as the newer
    // one.
    EXPECT_EQ(step(), (Diary{"hero enters zone", "zone enters hero"}));
    // A trigger that becomes solid ends one kind of contact and begins the other within the same
    // step. The end is again told to the hero alone.
    zone.find<CircleCollider>()->setTrigger(false);
    EXPECT_EQ(step(), (Diary{"hero is out of zone", "hero hits zone", "zone hits hero"}));
    // Works only at the end of the step, so both still lean on each other once before the hero is
    // left alone.
    destroy(&zone);
    EXPECT_EQ(step(), (Diary{"hero leans on zone", "zone leans on hero", "hero leaves zone"}));
    EXPECT_EQ(step(), Diary{});
}

TEST_F(PhysicsTest, HandlersMayDoWhatTheyLike) {
    Object& bomb = ball("bomb", {0, 0}, true);
    Object& first = ball("first", {0.4f, 0});
    Object& second = ball("second", {-0.4f, 0});
    // Does in one message what could upset the list of messages still to come: a new collider, a
    // jump, a body switched off and the death of the one who is being told. The function itself
    // belongs to the bomb's witness and may finish because destroyed objects keep their memory
    // during the frame.
    bomb.find<Witness>()->onMeeting = [&](Collider& other) {
        ball("spark", {0, 0.1f}, true);
        other.object().setPosition({9, 9});
        second.find<Body>()->setSimulated(false);
        destroyNow(&bomb);
    };
    physics.setMeeting("default", "default", true);
    EXPECT_EQ(step(), Diary{"bomb enters first"}) << "the rest concerns somebody who is gone";
    EXPECT_EQ(first.position(), (Vec2{9, 9}));
    // The first ball never heard that it met the bomb, so it mustn't hear of an end either.
    EXPECT_EQ(step(), Diary{}) << "no exit without an enter";
}

TEST_F(PhysicsTest, APooledObjectIsNotSeenAtItsOldPlace) {
    ball("hero", {0, 0});
    Object& shot = ball("shot", {0, 0}, true);
    // Hidden while the step runs, so the shot has no contact with the hero although both stand at
    // the same place.
    shot.setActive(false);
    step();
    shot.setActive(true);
    shot.setPosition({7, 0});
    // No step has run since the move, so the search must already know the new place.
    EXPECT_EQ(findNearest<Witness>({7, 0}, 1.0f), shot.find<Witness>());
    EXPECT_EQ(step(), Diary{});
}

TEST_F(PhysicsTest, StoppedPlayKeepsEverythingAsItIs) {
    Object& hero = ball("hero", {0, 0});
    // Switched off before play stops, to show at the end that going on doesn't wake what the game
    // itself put to rest.
    ball("corpse", {0, 3}).find<Body>()->setSimulated(false);
    ball("zone", {0.2f, 0}, true);
    hero.find<Body>()->setVelocity({1, 0});
    step();
    const Vec2 before = hero.position();
    physics.setPlaying(false);
    // Must be forgotten. If it were kept, the first step after the pause would throw the hero far
    // beyond the expected 0.02.
    hero.find<Body>()->addForce({1e6f, 0});
    EXPECT_EQ(step(), Diary{});
    EXPECT_EQ(hero.position(), before);
    physics.setPlaying(true);
    EXPECT_EQ(step(), (Diary{"hero is in zone", "zone is in hero"}));
    // A velocity of 1 for one step of 0.02 s.
    EXPECT_NEAR(hero.position().x, before.x + 0.02f, 1e-5);
    EXPECT_FALSE(sceneRoot().descendant("corpse")->find<Body>()->isSimulated());
}

TEST_F(PhysicsTest, OnlyChosenLayersMeet) {
    const std::pair<Name, Name> meetings[] = {{"heroes", "monsters"}, {"monsters", "monsters"}};
    physics.setMeetings(meetings);
    const auto put = [this](const char* layer, Vec2 position) {
        ball(layer, position, true).setLayer(Layers::number(layer));
    };
    put("heroes", {0, 0});
    put("heroes", {0, 0});
    put("monsters", {0.5f, 0});
    // Two heroes with one monster make two pairs, and each pair gives two messages. The heroes lie
    // on top of each other, but their layer isn't set to meet itself.
    EXPECT_EQ(step(), (Diary{"heroes enters monsters", "monsters enters heroes", "heroes enters monsters",
                             "monsters enters heroes"}));
    // Named the other way round than above: a meeting has no direction.
    physics.setMeeting("monsters", "heroes", false);
    EXPECT_EQ(step().size(), 4u) << "all four leave";
    sceneRoot().descendant("monsters")->setLayer(Layers::number("heroes"));
    physics.setMeeting("heroes", "heroes", true);
    // Three pairs with two messages each.
    EXPECT_EQ(step().size(), 6u) << "three who meet each other";
}

TEST_F(PhysicsTest, CollidersBelongToTheBodyAbove) {
    Object& tower = Object::create("tower");
    tower.add<Witness>();
    Object& aura = Object::create("aura", &tower);
    aura.setLocalPosition({2, 0});
    aura.add<CircleCollider>().setTrigger(true);
    Object& guest = Object::create("guest");
    guest.setPosition({2, 0});
    guest.add<BoxCollider>();
    step();
    EXPECT_EQ(aura.find<Collider>()->body(), nullptr);
    // Reads what the step() above left behind. The witness is on the tower, which has no body yet,
    // so the aura's contact isn't told to it.
    EXPECT_EQ(diary, Diary{}) << "a trigger notices standing ones, but nobody here listens";

    // Now the collider on the child belongs to this body, and its contacts are told to the tower.
    Body& body = tower.add<Body>();
    EXPECT_EQ(step(), Diary{"tower enters guest"});
    EXPECT_EQ(aura.find<Collider>()->body(), &body);
    body.setVelocity({100, 0});
    EXPECT_EQ(step(), Diary{"tower is in guest"}) << "contacts are found before the bodies move";
    EXPECT_EQ(step(), Diary{"tower is out of guest"});
    // Two steps of 100 * 0.02 = 2 each, added to the 2 at which the aura began.
    EXPECT_NEAR(aura.position().x, 6, 1e-4);
}

TEST_F(PhysicsTest, CollidersGrowWithTheirObject) {
    // The points are measured from the object at three times its size. The capsule is 9 long and 3
    // high with round ends, so (4.4, 1.3) lies outside although a box of that size would hold it:
    // it is 1.9 away from the end's centre at (3, 0), whose radius is 1.5.
    const std::tuple<const char*, std::function<void(Object&)>, Vec2, Vec2> cases[] = {
        {"a circle", [](Object& o) { o.add<CircleCollider>().setRadius(0.5f); }, {0, 1.45f}, {0, 1.55f}},
        {"a box", [](Object& o) { o.add<BoxCollider>().setSize({2, 1}); }, {2.95f, 1.45f}, {2.95f, 1.55f}},
        {"a lying capsule",
         [](Object& o) { o.add<CapsuleCollider>().setSize({3, 1}); },
         {4.4f, 0},
         {4.4f, 1.3f}},
        {"a polygon",
         [](Object& o) { o.add<PolygonCollider>().setPoints({{1, 1}, {0, 0}, {0.5f, 0.1f}, {1, 0}}); },
         {2.9f, 2.8f},
         {1.4f, 1.7f}},
    };
    std::vector<Collider*> found;
    for (const auto& [why, addTo, inside, outside] : cases) {
        Object& object = Object::create("zone");
        object.setPosition({10, 10});
        // Nothing is left to build a shape from. The collider must be absent until the scale grows
        // again, without breaking the step.
        object.setScale(0.0f);
        addTo(object);
        step();
        // A circle of radius zero asks about a single point.
        physics.overlapCircle(Vec2{10, 10} + inside, 0.0f, "default", found);
        EXPECT_TRUE(found.empty()) << why << " scaled to nothing";
        object.setScale(3.0f);
        step();
        physics.overlapCircle(Vec2{10, 10} + inside, 0.0f, "default", found);
        EXPECT_EQ(found.size(), 1u) << why;
        physics.overlapCircle(Vec2{10, 10} + outside, 0.0f, "default", found);
        EXPECT_TRUE(found.empty()) << why;
        object.setScale({-3.0f, 3.0f});
        step();
        // A negative width mirrors the shape, so the inner point has to change its side as well.
        physics.overlapCircle(Vec2{10, 10} + inside * Vec2{-1, 1}, 0.0f, "default", found);
        EXPECT_EQ(found.size(), 1u) << why << " mirrored";
        destroyNow(&object);
    }
}

TEST_F(PhysicsTest, AnswersInOrderOfAppearance) {
    const auto put = [this](const char* name, Vec2 position, const char* layer) {
        ball(name, position).setLayer(Layers::number(layer));
    };
    // Created in neither the order of distance nor that of the names, so the expected lists can
    // only come from the order of creation. No step runs in this test; the searches see new
    // colliders at once.
    put("far", {3, 0}, "enemys");
    put("rock", {2, 0.3f}, "enemyStatic");
    put("near", {1, 0}, "enemys");
    put("other", {1, 0}, "drops");
    const LayerMask both = {"enemys", "enemyStatic"};
    std::vector<Collider*> found;
    physics.overlapCircle({0, 0}, 2.6f, both, found);
    EXPECT_EQ(namesOf(found), (Diary{"far", "rock", "near"}));
    // Turned by 90 degrees the narrow box lies flat, from -3 to 5 along x. The rock is missing
    // because only one of the two layers is asked for.
    physics.overlapBox({1, 0}, {0.2f, 8}, "enemys", found, 90);
    EXPECT_EQ(namesOf(found), (Diary{"far", "near"}));
    physics.overlapCapsule({1, 0}, {2, 1}, both, found);
    EXPECT_EQ(namesOf(found), (Diary{"rock", "near"}));
    EXPECT_EQ(physics.castRay({5, 0}, {0, 0}, both)->name(), "far");
    EXPECT_EQ(physics.castRay({1.1f, 0}, {5, 0}, both)->name(), "near") << "it begins inside";
    EXPECT_EQ(physics.castRay({5, 2}, {0, 2}, both), nullptr);
    // The centres are 0.4 away for "far", 0.67 for the rock and 1.6 for "near".
    EXPECT_EQ(findNearest<Body>({2.6f, 0}, 9.0f)->name(), "far");
    EXPECT_EQ(findNearest<BoxCollider>({2.6f, 0}, 9.0f), nullptr);
}

TEST_F(PhysicsTest, BrokenNumbersAreLoggedAndLeftOut) {
    const Log::Catcher log;
    const float none = std::nanf("");
    Object& hero = ball("hero", {0, 0});
    hero.find<Body>()->setVelocity({none, 0});
    hero.find<Body>()->setMass(-1);
    hero.find<CircleCollider>()->setRadius(none);
    // The hero must stay where it was, as the check for a finite position shows below.
    hero.setPosition({none, 0});
    Object& line = Object::create("line");
    // Three points on one line enclose no area, so no polygon comes of them.
    line.add<PolygonCollider>().setPoints({{0, 0}, {1, 1}, {2, 2}});
    Object& star = Object::create("star");
    std::vector<Vec2> points;
    // Twelve corners on a circle, more than a polygon may have.
    for (int i = 0; i < 12; ++i) points.push_back(direction(static_cast<float>(i) * 30.0f));
    star.add<PolygonCollider>().setPoints(points);
    // Several steps, so that a complaint repeated in each of them would be counted more than once.
    world.run(0.1f);
    for (const char* culprit :
         {"hero: a body's velocity", "hero: a body can't have the mass", "hero: its CircleCollider",
          "hero: a position", "line: its PolygonCollider", "star: a polygon with more"}) {
        EXPECT_EQ(log.count(culprit), 1) << culprit;
    }
    EXPECT_TRUE(hero.position().isFinite());
    hero.find<CircleCollider>()->setRadius(1);
    world.run(0.1f);
    EXPECT_NE(findNearest<CircleCollider>({0, 0}, 5), nullptr) << "a sound number brings it back";
}

TEST_F(PhysicsTest, TheHeavyOnePushesTheLightOne) {
    Object& boss = ball("boss", {0, 0});
    Object& dwarf = ball("dwarf", {0.9f, 0});
    boss.find<Body>()->setMass(50000);
    boss.find<CircleCollider>()->setEnabled(false);  // what comes and goes leaves the mass as it is
    boss.find<CircleCollider>()->setEnabled(true);
    // 50000 / 50000 gives a speed of 1, which is 1 unit in the second that follows. If the
    // collider had changed the mass when it came back, the boss would end up elsewhere.
    boss.find<Body>()->addImpulse({50000, 0});
    world.run(1.0f);
    EXPECT_NEAR(boss.position().x, 1.0f, 0.02);
    // The dwarf began 0.9 ahead and has to be pushed along for the whole way.
    EXPECT_GT(dwarf.position().x, 1.9f);
}

TEST_F(PhysicsTest, EachSceneRepeatsToTheBit) {
    // Hangs under the kept root, so the same objects serve in both scenes.
    Object& pool = Object::create("pool", &world.keptRoot());
    std::vector<Object*> crowd;
    for (int i = 0; i < 60; ++i) {
        crowd.push_back(&ball("monster", {0, 0}, false, &pool));
        crowd.back()->setActive(false);
    }
    const auto play = [&] {
        // Each round begins with a new scene. Anything the physics carried over from the round
        // before would show as a difference at the end.
        world.changeScene(world.prepareScene("Battle"));
        step();
        for (std::size_t i = 0; i < crowd.size(); ++i) {
            crowd[i]->setActive(true);
            crowd[i]->setPosition(direction(static_cast<float>(i) * 77.0f) * 3.0f);
            // Sends each one to the middle, where it would arrive after a second, so that the
            // crowd collides there and small differences grow.
            crowd[i]->find<Body>()->setVelocity(-crowd[i]->position());
        }
        world.run(1.0f);
        std::vector<Vec2> places;
        for (Object* object : crowd) {
            places.push_back(object->position());
            object->setActive(false);
        }
        return places;
    };
    const std::vector<Vec2> first = play();
    std::reverse(crowd.begin(), crowd.end());  // a pool hands out its objects in another order each time
    // Compares without tolerance. Place i is played by another object this time, so the result may
    // depend only on places and speeds, not on which object was created first.
    EXPECT_TRUE(play() == first);
}
