/*
 * Checks that a manager is made on the first call of Instance, stays through a change of scene and
 * exists only once. If a scene brings one of its own, the first becomes the instance, and a later
 * one is removed while its object stays.
 */
#include "game/core/MonoSingleton.h"

#include <gtest/gtest.h>

#include "engine/object/World.h"

namespace {
class PostMng : public MonoSingleton<PostMng> {
public:
    int begun = 0;

private:
    // Counts how often a manager became the instance, which a second one never does.
    void onInstance() override { ++begun; }
};
}  // namespace

TEST(MonoSingleton, IsMadeWhenAskedForAndOutlivesItsScene) {
    World world;
    PostMng& post = PostMng::Instance();
    EXPECT_EQ(post.name(), "PostMng");
    world.changeScene(world.prepareScene("Next"));
    world.run(0.1f);
    EXPECT_EQ(&PostMng::Instance(), &post);
    EXPECT_EQ(post.begun, 1);
}

TEST(MonoSingleton, KeepsTheFirstThatASceneBrings) {
    World world;
    Object& office = Object::create("Office");
    const Ref<PostMng> first = &office.add<PostMng>();
    EXPECT_EQ(&PostMng::Instance(), first.get());

    const Ref<Object> branch = &Object::create("Branch");
    const Ref<PostMng> second = &branch->add<PostMng>();
    EXPECT_EQ(second->begun, 0);
    // The second one is still there after add and goes only in the course of a frame.
    world.run(0.1f);
    EXPECT_EQ(second.get(), nullptr);
    EXPECT_NE(branch.get(), nullptr) << "only the manager ends";
    EXPECT_EQ(&PostMng::Instance(), first.get());
}
