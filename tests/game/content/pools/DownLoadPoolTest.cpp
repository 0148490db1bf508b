/*
 * Drives downloads from a local test server into the data folder and compares the status codes,
 * the files and the byte counts. A run has two halves: InitDownload() compares the lists and stops
 * at InitSuccess if there is something to fetch, then Reconnection() fetches it; after a failure
 * Reconnection() also takes the run up again. The callbacks from order() write into the fixture's
 * fields, and the tests play frames until the awaited code has come.
 */
#include "game/content/pools/DownLoadPool.h"

#include "game/content/ContentTest.h"
#include "game/content/files/FileUtil.h"
#include "pack/content/CreateVersion.h"

namespace {
using enum EnumDownLoadCode;
using Codes = std::vector<EnumDownLoadCode>;

class DownLoadPoolTest : public ContentTest {
protected:
    DownLoadPoolTest() {
        for (const char* file : {"a", "b", "c", "d", "e", "f"}) upload("ui/" + std::string(file), file);
        list();
    }
    // Has to follow the uploads, since the pool learns of new or changed files through this list.
    void list() { CreateVersionBase{folder.path("upload")}.SetVersionOnly(); }

    // Empties the records too, so codes and files tell of one run, even when a callback calls this
    // in the middle of another.
    DownLoadOrder order() {
        codes.clear();
        files.clear();
        return {.DownloadRootPath = address + "/content/",
                .DownloadStatusEvent = {noOwner, [this](EnumDownLoadCode code) { codes.push_back(code); }},
                .UpdateScheduleEvent = {noOwner, [this](std::int64_t bytes) { progress = bytes; }},
                .DownloadSuccessSingle = {
                    noOwner, [this](const DownLoadFileUnit& unit) { files += unit.FileName.back(); }}};
    }
    // Looks at the last code alone. A code left from an earlier step ends the wait at once if the
    // same one is awaited again.
    void playTo(EnumDownLoadCode code) {
        playUntil([&] { return !codes.empty() && codes.back() == code; });
    }
    void download() {
        pool.InitDownload(order());
        playTo(InitSuccess);
        pool.Reconnection();
        playTo(DownLoadSuccess);
    }
    std::string downloaded(const std::string& file) {
        return FileUtil::ReadFileToByte(folder.path("data/content/" + file));
    }

    DownLoadPool& pool = DownLoadPool::Instance();
    Codes codes;
    std::string files;
    // Replaced with each report, not summed up here: the 12'000 expected later is the pool's own
    // running total.
    std::int64_t progress = 0;
};
}  // namespace

TEST_F(DownLoadPoolTest, FetchesOnlyWhatIsNew) {
    download();
    EXPECT_EQ(codes, (Codes{LocalMsgFail, ServerMsgSuccess, InitSuccess, DownLoadSuccess}));
    EXPECT_EQ(downloaded("ui/c"), "c");
    EXPECT_EQ(progress, 6);

    upload("ui/c", "newer");
    // An empty file whose name has a blank, a percent sign and a hash, all of which must be
    // escaped in a URL.
    upload("ui/50% #1", "");
    list();
    download();
    EXPECT_EQ(codes, (Codes{LocalMsgSuccess, ServerMsgSuccess, InitSuccess, DownLoadSuccess}));
    EXPECT_EQ(files.size(), 2u);
    EXPECT_EQ(downloaded("ui/c"), "newer");
    EXPECT_TRUE(Files::readData("content/ui/50% #1"));
    EXPECT_EQ(downloaded("version.txt").front(), '\n');

    std::filesystem::remove(folder.path("upload/ui/c"));
    upload("ui/c/deep", "a file has become a folder");
    list();
    download();
    EXPECT_EQ(downloaded("ui/c/deep"), "a file has become a folder");

    pool.InitDownload(order());
    // With equal lists there is no stop at InitSuccess, so no Reconnection() is needed.
    playTo(DownLoadSuccess);
    EXPECT_EQ(codes, (Codes{LocalMsgSuccess, ServerMsgSuccess, DownLoadSuccess})) << "nothing to do";
}

TEST_F(DownLoadPoolTest, KeepsTheOldContentUntilAllOfTheNewHasCome) {
    download();
    const std::string oldList = downloaded("version.txt");
    for (const char* file : {"a", "b", "c", "d"}) upload("ui/" + std::string(file), std::string(3000, *file));
    list();
    for (const Fault fault : {Fault::Missing, Fault::Cut, Fault::Wrong}) {
        spoil("ui/b", fault, 4);  // once, and three times again
        pool.InitDownload(order());
        playTo(InitSuccess);
        EXPECT_EQ(pool.TotalDownLoadSize(), 12'000);
        pool.Reconnection();
        playTo(DownLoadFail);
        EXPECT_EQ(files.size(), 3u);
        for (const char* file : {"a", "b", "c", "d"})
            EXPECT_EQ(downloaded("ui/" + std::string(file)), file) << "the new ones wait for the last";
        EXPECT_EQ(downloaded("version.txt"), oldList);
    }
    spoil("ui/b", Fault::Slow, 1);
    pool.Reconnection();
    playTo(DownLoadSuccess);
    EXPECT_EQ(downloaded("ui/a"), std::string(3000, 'a'));
    EXPECT_EQ(downloaded("ui/b"), std::string(3000, 'b'));
    EXPECT_EQ(progress, 12'000);
    EXPECT_EQ(log.count("hash is error!"), 4);
    EXPECT_FALSE(std::filesystem::exists(folder.path("data/content.new")));
}

TEST_F(DownLoadPoolTest, StopsWhenFiveFilesFail) {
    for (const char* file : {"a", "b", "c", "d", "e"}) spoil("ui/" + std::string(file), Fault::Missing, 1);
    pool.InitDownload(order());
    playTo(InitSuccess);
    pool.Reconnection();
    playTo(DownLoadFail);
    // One failing file is asked for again without being told, as the test above shows; five
    // failures at a time end the run after the first try.
    EXPECT_EQ(requests("ui/a"), 1) << "not again before somebody says so";
    pool.Reconnection();
    playTo(DownLoadSuccess);
    EXPECT_EQ(downloaded("ui/e"), "e");
}

TEST_F(DownLoadPoolTest, RefusesWhatIsNoListAndListsThatReachOut) {
    const std::string good = *Files::read(folder.path("upload/version.txt"));
    // An empty list, a web page in place of one, and a good list with one path that leaves the
    // content folder: a single bad line spoils the whole.
    for (const std::string& wrong :
         {std::string(), std::string("<html>Welcome to our hotel</html>"), good + "../stores/save|x@4\n"}) {
        upload("version.txt", wrong);
        pool.InitDownload(order());
        playTo(ServerMsgFail);
        EXPECT_EQ(codes, (Codes{LocalMsgFail, ServerMsgFail})) << wrong;
    }
    // Otherwise playTo() would find the ServerMsgFail of the loop and return before the new try.
    codes.clear();
    spoil("version.txt", Fault::Cut, 1);
    pool.Reconnection();
    playTo(ServerMsgFail);
    upload("version.txt", good);
    pool.Reconnection();
    playTo(InitSuccess);
    EXPECT_FALSE(std::filesystem::exists(folder.path("data/content")));
}

TEST_F(DownLoadPoolTest, AnyCallbackMayEndTheRunOrBeginAnother) {
    const auto begin = [this](EnumDownLoadCode last, bool beginsAnother) {
        DownLoadOrder wanted = order();
        wanted.DownloadStatusEvent = {noOwner, [this, last, beginsAnother](EnumDownLoadCode code) {
                                          codes.push_back(code);
                                          if (code == InitSuccess) pool.Reconnection();
                                          if (code != last) return;
                                          // The captures are read after Clear(), so the callable
                                          // that is running must outlive the order it came from.
                                          pool.Clear();
                                          if (beginsAnother) pool.InitDownload(order());
                                      }};
        wanted.DownloadSuccessSingle = {noOwner, [this, last](const DownLoadFileUnit&) {
                                            // None is no awaited code here: it moves the Clear()
                                            // into the first finished file, so InitSuccess stays
                                            // the last code of that run.
                                            if (last == None) pool.Clear();
                                        }};
        pool.InitDownload(std::move(wanted));
    };
    for (const EnumDownLoadCode last : {LocalMsgFail, ServerMsgSuccess, InitSuccess, None}) {
        begin(last, false);
        for (int frames = 0; frames < 100; ++frames) playFrame();
        EXPECT_EQ(codes.back(), last == None ? InitSuccess : last);
        for (const char* place : {"data/content", "data/content.new"})
            EXPECT_FALSE(std::filesystem::exists(folder.path(place))) << place;
    }
    begin(ServerMsgSuccess, true);
    playTo(InitSuccess);
    // The inner order() emptied codes and brought plain callbacks, so the second run is recorded
    // alone and waits at InitSuccess.
    EXPECT_EQ(codes, (Codes{LocalMsgFail, ServerMsgSuccess, InitSuccess}));
    EXPECT_EQ(pool.TotalDownLoadSize(), 6) << "not counted twice";
}
