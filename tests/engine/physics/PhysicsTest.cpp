#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/physics/Body.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Physics.h"

namespace {
std::vector<std::string> diary;

class Witness : public Component {
    void onCollisionEnter(Collider& other) override { note("hits", other); }
    void onCollisionStay(Collider& other) override { note("leans on", other); }
    void onCollisionExit(Collider& other) override { note("leaves", other); }
    void onTriggerEnter(Collider& other) override { note("enters", other); }
    void onTriggerStay(Collider& other) override { note("is in", other); }
    void onTriggerExit(Collider& other) override { note("is out of", other); }
    void note(const char* what, Collider& other) {
        diary.push_back(name() + " " + what + " " + other.name());
        if (react) react(other);
    }

public:
    std::function<void(Collider&)> react;
};

class PhysicsTest : public testing::Test {
protected:
    PhysicsTest() { diary.clear(); }

    Object& ball(const char* name, Vec2 position, bool trigger = false) {
        Object& object = Object::create(name);
        object.add<Body>();
        CircleCollider& collider = object.add<CircleCollider>();
        collider.setRadius(0.5f);
        collider.setTrigger(trigger);
        object.add<Witness>();
        object.setPosition(position);
        return object;
    }
    std::vector<std::string> step() {
        diary.clear();
        world.run(World::stepSeconds);
        return diary;
    }

    using Diary = std::vector<std::string>;
    World world;
};
}  // namespace

TEST_F(PhysicsTest, TellsBothWhoMetWhoStaysAndWhoLeft) {
    Object& zone = ball("zone", {0, 0}, true);
    Object& hero = ball("hero", {0.5f, 0});
    EXPECT_EQ(step(), (Diary{"zone enters hero", "hero enters zone"}));
    EXPECT_EQ(step(), (Diary{"zone is in hero", "hero is in zone"}));
    hero.setPosition({5, 0});
    EXPECT_EQ(step(), (Diary{"zone is out of hero", "hero is out of zone"}));
    hero.setPosition({0, 0.2f});
    step();
    zone.find<CircleCollider>()->setEnabled(false);
    EXPECT_EQ(step(), (Diary{"hero is out of zone"}));
    zone.find<CircleCollider>()->setEnabled(true);
    EXPECT_EQ(step(), (Diary{"hero enters zone", "zone enters hero"}));
    destroy(&zone);
    step();
    EXPECT_EQ(diary, (Diary{"hero is in zone", "zone is in hero", "hero is out of zone"}));
}
