/*
 * Sends forms, plain gets and bundle requests to the test server and compares what the callbacks
 * are told. AddTask() merely queues: the answer comes while frames are played, so each check waits
 * for its callback first. A single pool serves all requests, and DelWWWTask() removes just one
 * kind of them.
 */
#include "game/content/pools/WebRequestPool.h"

#include "game/content/ContentTest.h"

using WebRequestPoolTest = ContentTest;

TEST_F(WebRequestPoolTest, PostsFormsAndFetchesTextsFilesAndBundles) {
    std::vector<std::string> said;
    const auto note = [&said](const WWWResultData& result) {
        said.push_back(result.IsSuccess ? std::string(result.DownloadData) : result.ErrorMsg);
    };
    // Takes both kinds of request, as AddTask() accepts either, and turns the later callback into
    // a plain return value.
    const auto ask = [&](auto request) {
        said.clear();
        WebRequestPool::Instance().AddTask(std::move(request));
        EXPECT_TRUE(said.empty()) << "never inside the call";
        playUntil([&] { return said.size() == 1; });
        return said.front();
    };
    const std::string form = address + "/form";
    const OwnedCall<const WWWResultData&> done{noOwner, note};
    // The server answers with the body and then the X-Key header. The & inside the value becomes
    // %26, so it cannot be taken for the one between the fields.
    EXPECT_EQ(ask(ServerRequestData{form, {{"name", "a&b"}, {"n", "1"}}, "", {{"X-Key", "!"}}, done}),
              "name=a%26b&n=1!");
    EXPECT_EQ(ask(ServerRequestData{form, {{"name", "a"}}, "text=1", {}, done}), "text=1");
    EXPECT_EQ(ask(ServerRequestData{form, {}, "", {}, done}), "");
    upload("a.txt", "from the web");
    EXPECT_EQ(ask(WWWRequestData{address + "/content/a.txt", done}), "from the web");
    EXPECT_EQ(ask(WWWRequestData{"file://" + folder.path("upload/a.txt"), done}), "from the web");
    EXPECT_EQ(ask(WWWRequestData{"file://" + folder.path("none"), done}), "there is no such file");
    EXPECT_EQ(ask(WWWRequestData{address + "/content/none", done}), "HTTP 404");

    upload("a.unity3d", AssetBundle{{{"Assets/a.txt", "inside"}}}.bytes());
    // The second file exists but holds plain text, so the failure comes from reading it as a
    // bundle, not from the request.
    for (const char* file : {"a.unity3d", "a.txt"}) {
        said.clear();
        const auto take = [&](const WWWResultDataAssetBundle& result) {
            said.push_back(result.IsSuccess ? result.DownloadData->find("a")->content : result.ErrorMsg);
        };
        WebRequestPool::Instance().AddAssetBundleTask({address + "/content/" + file, {noOwner, take}});
        playUntil([&] { return said.size() == 1; });
        EXPECT_EQ(said.front(), file == std::string("a.txt") ? "no content bundle" : "inside");
    }
}

TEST_F(WebRequestPoolTest, BreaksOffPlainGetsAlone) {
    std::string said;
    const auto say = [&said](const char* word) {
        return OwnedCall<const WWWResultData&>{noOwner, [&said, word](const auto&) { said += word; }};
    };
    WebRequestPool& pool = WebRequestPool::Instance();
    pool.AddTask(WWWRequestData{address + "/content/a.txt", say("get ")});
    pool.AddTask(WWWRequestData{"file://" + folder.path("none"), say("file ")});
    pool.AddTask(ServerRequestData{address + "/form", {}, "", {}, say("post ")});
    pool.DelWWWTask();
    pool.AddTask(WWWRequestData{address + "/content/a.txt", say("later ")});
    // "later " has six characters with its blank and "post " five, so 11 means that both have
    // come, in whatever order.
    playUntil([&] { return said.size() >= 11; });
    EXPECT_EQ(said.find("get"), said.npos);
    EXPECT_EQ(said.find("file"), said.npos);
}
