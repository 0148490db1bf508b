/*
 * Checks loading by address, by label and by scene name against small files written into a test
 * package. Answers to asynchronous calls are collected in local variables, and world.run() has to
 * play frames before they are looked at. The scene test is one long sequence in which the later
 * steps depend on which scenes the earlier ones left loaded.
 */
#include "game/content/pools/AddressablesAssetsHelper.h"

#include "engine/template/Package.h"

using AddressablesTest = PackageTest;

TEST_F(AddressablesTest, LoadsByAddressAndByLabel) {
    write("Assets/shop/card.prefab", "<Object/>");
    write("Assets/shop/prices.tsv", "star\t5\n");
    write("Assets/labels.json",
          R"({"shop": ["shop/card", "shop/prices", "shop/gone"], "sums": ["shop/prices"]})");
    AddressablesAssetsHelper& helper = Object::create("helper").add<AddressablesAssetsHelper>();
    EXPECT_EQ(*helper.LoadAsset("shop/prices", ContentType::Any).text, "star\t5\n");
    EXPECT_TRUE(helper.LoadAsset("shop/card", ContentType::Template).prefab);
    EXPECT_FALSE(helper.LoadAsset("../secret", ContentType::Text));
    // Both labels name shop/prices and shop/gone has no file, so three distinct addresses come
    // down to two assets.
    EXPECT_EQ(helper.FindAssets({"sums", "shop"}, ContentType::Any).size(), 2u) << "each once";
    std::size_t found = 0;
    helper.FindAssets({"shop"}, ContentType::Template,
                      {&helper, [&found](const std::vector<ContentObject>& all) { found = all.size(); }});
    EXPECT_EQ(found, 0u) << "never inside the call";
    world.run(0.02f);
    EXPECT_EQ(found, 1u);
}

TEST_F(AddressablesTest, HoldsEachSceneOnce) {
    write("Assets/Scenes/Attic.prefab", "<Object/>");
    write("Assets/Scenes/Cellar.prefab", "<Object/>");
    using enum IAssetsHelper::SceneMode;
    // Kept apart from the scenes, because the Single load further down would otherwise take the
    // helper away with them.
    AddressablesAssetsHelper& helper = Object::create("helper", &keptRoot()).add<AddressablesAssetsHelper>();
    std::string came;
    const OwnedCall<Object&> note{noOwner, [&came](Object& scene) { came += scene.name() + " "; }};
    // Three requests give one call: a scene already on its way is not loaded again, and Nowhere
    // does not exist.
    for (const char* scene : {"Attic", "Attic", "Nowhere"}) helper.LoadSceneAsync(scene, Added, note);
    world.run(0.1f);
    EXPECT_EQ(came, "Attic ");
    EXPECT_TRUE(sceneRoot().descendant("Attic"));
    EXPECT_TRUE(helper.UnloadSceneAsync("Attic"));
    EXPECT_FALSE(helper.UnloadSceneAsync("Attic"));
    world.run(0.02f);
    EXPECT_FALSE(sceneRoot().descendant("Attic"));

    helper.LoadSceneAsync("Attic", Added, note);
    world.run(0.1f);
    helper.LoadSceneAsync("Cellar", Single, note);
    world.run(0.2f);
    EXPECT_EQ(came, "Attic Attic Cellar ");
    EXPECT_FALSE(sceneRoot().descendant("Attic")) << "it went with the scene before";
    helper.LoadSceneAsync("Attic", Added, note);
    world.run(0.1f);
    EXPECT_EQ(came, "Attic Attic Cellar Attic ");
    helper.Clear();
    world.run(0.02f);
    EXPECT_FALSE(sceneRoot().descendant("Attic"));
}
