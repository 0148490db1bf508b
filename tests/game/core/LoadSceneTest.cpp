/*
 * Starts the game through LoadScene against a local update server and checks where it ends, what
 * lies on the device and what was logged. offer() puts an update on the server, start() sets off a
 * load, and end() plays frames until another scene is active or the retry button shows. A test
 * that needs an empty device sets a temporary data folder before it starts.
 */
#include "game/core/LoadScene.h"

#include <httplib.h>
#include <sys/resource.h>

#include <csignal>
#include <thread>

#include "engine/platform/Settings.h"
#include "engine/storage/Database.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/storage/TemporaryFolder.h"
#include "engine/template/Package.h"
#include "engine/template/Scenes.h"
#include "engine/ui/Button.h"
#include "engine/zip.h"
#include "game/core/Config.h"
#include "game/core/MPackageSetting.h"

namespace {
constexpr const char* databaseKey = "dev_database_key_01";

// A package with empty scenes, a fresh device for each start, and a server with updates.
class LoadSceneTest : public PackageTest {
protected:
    LoadSceneTest() {
        write("Assets/Scenes/LoadScene.prefab", R"(
            <Canvas controller="LoadScene">
              <Image name="slider"/><Object name="stage"/><Text name="txtTip"/>
              <Button name="btnRetry" active="false"/>
            </Canvas>)");
        write("Assets/Scenes/StartScene.prefab", "<Canvas/>");
        Settings::put("secrets.database_key", databaseKey);
        packTables();
        // Reads version at the time of the request, so offer() can change it while the server
        // runs.
        server.Get(R"(/.*/version.txt)", [this](const auto&, httplib::Response& response) {
            response.set_content(version, "text/plain");
        });
        server.Get(R"(/.*/lua.zip)", [](const auto&, httplib::Response& response) {
            response.set_content(*Files::readPackage("lua.zip"), "application/zip");
        });
        server.set_keep_alive_max_count(1);  // else it waits for its guests when it ends
        address = "http://127.0.0.1:" + std::to_string(server.bind_to_any_port("127.0.0.1"));
        thread = std::thread([this] { server.listen_after_bind(); });
        while (!server.is_running()) std::this_thread::yield();
    }
    // The thread uses the server and must have ended before the members go; join() would wait
    // forever without stop().
    ~LoadSceneTest() override {
        server.stop();
        thread.join();
    }

    void packTables() {
        write("excel.ldb", "");
        Database(*Files::packagePath("excel.ldb"), Database::Mode::Write, databaseKey)
            .run("create table ItemTable (Id)");
    }
    void offer(std::string number, const std::vector<ZipEntry>& entries = {{"lua/a.txt", "new"}}) {
        version = std::move(number);
        write("lua.zip", "");
        writeZip(*Files::packagePath("lua.zip"), entries);
        Settings::put("update.address", address);
    }
    // Where it ends: in a scene, or in the button that tries again.
    std::string start(const std::string& scene = "StartScene") {
        // This flag outlives a start; cleared, it makes the next one open the tables as a fresh
        // process does.
        LoadScene::m_DbLoaded = false;
        LoadScene::Load(scene);
        return end();
    }
    std::string end() {
        // The change of scene needs some frames. Without them active() could still name the scene
        // before, and the loop would end at once.
        world.run(0.1f);
        for (int frames = 0; frames < 2000 && Scenes::active() == "LoadScene"; ++frames) {
            if (retry()) return "retry";
            world.advance(0.02f);
            // The server answers in real time, not in that of the world: 2000 frames leave it at
            // least two seconds.
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return Scenes::active();
    }
    // The button is inactive in the prefab, so it counts as found once LoadScene has shown it.
    static Button* retry() { return sceneRoot().findInChildren<Button>(); }

    httplib::Server server;
    std::string address, version;
    std::thread thread;
};

// No file can grow.
class FullDisk {
public:
    FullDisk() {
        // A write beyond the limit raises this signal, which ends the process by default; ignored,
        // the write fails with an error instead.
        std::signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &before);
        // Lowers the soft limit alone: a process may raise it again up to the hard one, which the
        // destructor relies on.
        const rlimit none{0, before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &none);
    }
    ~FullDisk() { setrlimit(RLIMIT_FSIZE, &before); }

private:
    rlimit before{};
};
}  // namespace

TEST_F(LoadSceneTest, StartsTheGameWhateverItFinds) {
    // The number is the update that must be recorded afterwards; 0 stands for one that was not
    // taken. A refused update leaves no lua/a.txt, even where that entry itself is good, as beside
    // ../a.txt. The version " 3\n" counts as 3, so blanks around the number do no harm.
    const std::tuple<const char*, std::function<void()>, int> cases[] = {
        {"nothing new", [] {}, 0},
        {"an update", [&] { offer(" 3\n"); }, 3},
        {"a version that is none", [&] { offer("<html>3"); }, 0},
        {"an update that leaves its folder", [&] { offer("3", {{"lua/a.txt", ""}, {"../a.txt", ""}}); }, 0},
        {"an update with a link", [&] { offer("3", {{"lua/a", "/etc", 0120777}}); }, 0},
        {"an update of the tables", [&] { offer("3", {{"excel.ldb", "x"}}); }, 0},
        {"an update of somebody's save",
         [&] { Files::writeData("3-77/save", "old"), offer("3", {{"lua/a.txt", ""}, {"3-77/save", "x"}}); },
         0},
        {"a cut update", [&] { offer("3"), write("lua.zip", Files::readPackage("lua.zip")->substr(0, 50)); },
         0},
        {"no network", [] { Settings::put("update.address", "http://127.0.0.1:1"); }, 0},
        {"a copy of the tables that was cut off", [] { Files::writeData("excel.ldb", "SQLi"); }, 0},
    };
    for (const auto& [why, happen, update] : cases) {
        const TemporaryFolder device;
        Files::setDataFolder(device.path());
        Settings::put("update.address", "");
        happen();
        EXPECT_EQ(start(), "StartScene") << why;
        EXPECT_EQ(KeyValueStore::instance().number(MPackageSetting::updateKey()), update) << why;
        EXPECT_EQ(Files::readData("lua/a.txt").has_value(), update > 0) << why;
        EXPECT_EQ(Files::readData("excel.ldb"), Files::readPackage("excel.ldb")) << why;
    }
}

TEST_F(LoadSceneTest, StartsOnAFullDisk) {
    const TemporaryFolder device;
    Files::setDataFolder(device.path());
    offer("3");
    // Stands after offer(), which still has to write the zip file.
    const FullDisk disk;
    EXPECT_EQ(start(), "StartScene");
}

TEST_F(LoadSceneTest, TriesAgainWhenThereAreNoTables) {
    const TemporaryFolder device;
    Files::setDataFolder(device.path());
    Settings::put("update.address", "");
    write("excel.ldb", "spoilt");
    ASSERT_EQ(start(), "retry");
    packTables();
    retry()->click();
    EXPECT_EQ(end(), "StartScene");
}

TEST_F(LoadSceneTest, KeepsItsTablesWhenThoseOfThePackageAreDamaged) {
    const TemporaryFolder device;
    Files::setDataFolder(device.path());
    Settings::put("update.address", "");
    ASSERT_EQ(start(), "StartScene");
    const std::optional<std::string> copy = Files::readData("excel.ldb");
    std::string damaged = *copy;
    // One bit changes and the size stays, so a look at the header or the length would not notice
    // it.
    damaged[damaged.size() - 100] ^= 1;  // far behind its beginning
    write("excel.ldb", damaged);
    EXPECT_EQ(start(), "StartScene");
    EXPECT_EQ(log.count("damaged"), 1);
    EXPECT_EQ(Files::readData("excel.ldb"), copy);
}

TEST_F(LoadSceneTest, GoesToTheStartWhenASceneIsMissing) {
    EXPECT_EQ(start("NowhereScene"), "StartScene");
    EXPECT_EQ(log.count("NowhereScene"), 1);
}

TEST(StartParameters, ReplaceOnlyWhatTheyName) {
    std::string events;
    LoadScene::takeEvents = [&events](const std::string& told) { events = told; };
    LoadScene::GetParamCallback(true, R"({"QQNum":"7315","CheckVer":"1.5.4","Huodong":"{}"})");
    LoadScene::GetParamCallback(true, R"({"QQNum":"","Huodong":""})");
    LoadScene::GetParamCallback(false, R"({"QQNum":"nobody"})");
    EXPECT_EQ(Config::QQNum, "7315");
    // Reads the flag and sets it back to true for the tests that follow.
    EXPECT_FALSE(std::exchange(Config::UseCDKey, true)) << "the store's version offers no codes";
    EXPECT_EQ(events, "{}");
    // The function refers to the local events, which ends with this test.
    LoadScene::takeEvents = nullptr;
}
