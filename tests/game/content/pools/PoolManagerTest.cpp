/*
 * Builds bundles out of a small project, serves and downloads them, and asks PoolManager for what
 * is in them. publish() changes the server alone; download() brings the content to the game and
 * starts the pool afresh, so a test calls them in this order. The groups named in the requests
 * decide how long a bundle stays loaded. The last test looks at this counting by itself, without
 * server or files.
 */
#include "game/content/pools/PoolManager.h"

#include "engine/render/Picture.h"
#include "engine/ui/Image.h"
#include "game/content/ContentTest.h"
#include "game/content/pools/DownLoadPool.h"
#include "game/core/names/events/content.h"
#include "pack/content/CreateVersion.h"
#include "pack/content/SaveResourcesMsg.h"
#include "pack/content/buildBundles.h"

namespace {
// Empty, as it merely gives listen() a component on an object to belong to.
class Listener : public Component {};

// Content goes the whole way: from a project's files over the server into the game.
class PoolManagerTest : public ContentTest {
protected:
    PoolManagerTest() {
        Object::create("listener").add<Listener>().listen(events::contentReady, [this](bool) { ++ready; });
        project("shop/Card.prefab", R"(<Image name="card" picture="shop/icons/star" size="8 8"/>)");
        project("shop/prices.tsv", "star\t5\n");
        drawStar(8);
    }
    void project(const std::string& file, const std::string& content) {
        writeFile(folder.path("project/" + file), content);
    }
    void drawStar(int side) {
        project("shop/icons/star.png", "");
        const Pixels pixels{side, side,
                            std::vector<std::uint8_t>(static_cast<std::size_t>(side * side * 4), 255)};
        ASSERT_TRUE(pixels.writePng(folder.path("project/shop/icons/star.png")));
    }

    void publish() {
        // The build finds its sources under the data path, so this has to come before Start(), and
        // it is set back at the end.
        GamePath::setDataPath(folder.path("project"));
        SaveResourcesMsgBase lists{.SheetSavePath = folder.path("lists"),
                                   .SheetSavePathTxt = folder.path("lists")};
        lists.ParsePathClasses = {
            {.SourcePath = "shop", .ProfixBundleName = "shop", .MultiplyPaths = {{"icons", true}}}};
        buildBundles(lists.Start(), readFile(folder.path("lists/resources.bytes")));
        // Comes after the bundles are in place, since it lists what lies in the upload folder.
        EXPECT_TRUE(CreateVersionBase{folder.path("upload")}.SetVersionOnRebuildAssetBundleAll());
        GamePath::setDataPath("");
    }
    void download() {
        bool isDone = false;
        const auto take = [&isDone](EnumDownLoadCode code) {
            isDone = code == EnumDownLoadCode::DownLoadSuccess;
            if (code == EnumDownLoadCode::InitSuccess) DownLoadPool::Instance().Reconnection();
        };
        DownLoadPool::Instance().InitDownload(
            {.DownloadRootPath = address + "/content/", .DownloadStatusEvent = {noOwner, take}});
        playUntil([&] { return isDone; });
        // Drops earlier announcements, so the wait ends with the one from this Init().
        ready = 0;
        pool.Init(true);
        playUntil([this] { return ready == 1; });
    }
    std::string price() {
        const ContentObject table = pool.Spawn("prices", "shop");
        return table.text ? *table.text : "";
    }

    PoolManager& pool = PoolManager::Instance();
    int ready = 0;
};
}  // namespace

TEST_F(PoolManagerTest, LoadsPicturesTablesAndTemplatesFromDownloadedBundles) {
    writeFile(folder.path("package/Assets/shop/Card.prefab"), "<Panel name='shipped'/>");  // an older one
    publish();
    download();
    EXPECT_EQ(price(), "star\t5\n");
    const ContentObject card = pool.Spawn("Card", "shop", ContentType::Template, true);
    ASSERT_TRUE(card.copy);
    // The shipped Card is a Panel without an Image, so finding one proves that the downloaded Card
    // was taken.
    EXPECT_EQ(card.copy->find<Image>()->picture()->size, Vec2(8, 8)) << "out of the bundle that it needs";
    EXPECT_FALSE(pool.Spawn("star", "shop", ContentType::Any, true)) << "pictures have no copies";
    EXPECT_EQ(pool.Spawn("star", "shop").picture, card.copy->find<Image>()->picture());

    project("shop/prices.tsv", "star\t6\n");
    drawStar(12);
    publish();
    EXPECT_EQ(price(), "star\t5\n");
    // Lets go of the loaded bundles before the next download, so that they are read anew; until
    // here the old price stayed although the server had the new one.
    pool.DestroyPoolExcept();
    download();
    EXPECT_EQ(price(), "star\t6\n");
    EXPECT_EQ(pool.Spawn("star", "shop").picture->size, Vec2(12, 12));
    EXPECT_TRUE(log.errors().empty()) << log.errors().front();
}

TEST_F(PoolManagerTest, LoadsOnceForAllWhoWait) {
    publish();
    download();
    std::vector<ContentObject> came;
    const OwnedCall<const ContentObject&> take{noOwner,
                                               [&](const ContentObject& one) { came.push_back(one); }};
    pool.SpawnAsync("nothing", "shop", ContentType::Any, false, take);
    pool.SpawnAsync("Card", "shop", ContentType::Any, true, take);
    pool.SpawnAsync("star", "city", ContentType::Any, true, take);
    pool.SpawnAsync("prices", "shop", ContentType::Picture, false, take);
    playUntil([&] { return came.size() == 3; });
    EXPECT_EQ(log.count("资源配置表没有该资源nothing"), 1);
    EXPECT_EQ(log.count("加载失败:prices"), 1) << "it is no picture";
    // Card belongs to shop alone and goes. The icons are held by shop, through Card, and by city,
    // through star, so they stay until city is unloaded too.
    pool.UnLoadGroup("shop");
    EXPECT_TRUE(pool.SpawnStaticSource("star", "shop/icons.unity3d", ContentType::Any))
        << "the city needs it";
    EXPECT_FALSE(pool.SpawnStaticSource("Card", "shop/card.unity3d", ContentType::Any));
    pool.UnLoadGroup("city");
    EXPECT_FALSE(pool.SpawnStaticSource("star", "shop/icons.unity3d", ContentType::Any));

    came.clear();
    // Both requests wait for the same bundle, and the first callback unloads its group before the
    // second is served. The city's claim has to count by then, or its picture would be gone.
    pool.SpawnAsync("star", "shop", ContentType::Any, false,
                    {noOwner, [this](const ContentObject&) { pool.UnLoadGroup("shop"); }});
    pool.SpawnAsync("star", "city", ContentType::Any, false, take);
    playUntil([&] { return came.size() == 1; });
    EXPECT_TRUE(came.front()) << "whatever the first one does with it";
}

TEST_F(PoolManagerTest, SaysWhatIsMissingAndCanTryAgain) {
    pool.Init(false);
    playUntil([this] { return log.count("no resource list") == 1; });
    EXPECT_FALSE(pool.Spawn("star", "shop"));
    publish();
    download();
    // Card names the star in this bundle. It comes all the same, and the missing bundle is logged
    // once.
    std::filesystem::remove(folder.path("data/content/shop/icons.unity3d"));
    EXPECT_TRUE(pool.Spawn("Card", "shop"));
    EXPECT_EQ(log.count("没有加载到subab包："), 1);
    pool.LoadStaticSource("../../secret");
    EXPECT_EQ(log.count("没有加载到ab包："), 1);
}

TEST_F(PoolManagerTest, GroupsShareWhatTheyUse) {
    struct Counter : ReferenceCounter {
        void DestroySource(const std::string& source) override { ended += source + " "; }
        std::string ended;
    } counter;
    EXPECT_TRUE(counter.AddGroup("shop", "icons"));
    EXPECT_FALSE(counter.AddGroup("shop", "icons"));
    // Now icons is held twice, card and fonts once. Deleting shop leaves icons with one holder, so
    // nothing ends; deleting city ends all three, each once.
    counter.AddGroup("city", "card", {"icons", "fonts"});
    counter.AddGroup("kept", "music");
    counter.DeleteGroup("shop");
    EXPECT_EQ(counter.ended, "");
    counter.DeleteGroupExcept({"kept"});
    EXPECT_EQ(counter.ended, "card icons fonts ");
    // No names to keep means that every group goes.
    counter.DeleteGroupExcept({});
    EXPECT_EQ(counter.ended, "card icons fonts music ");
}
