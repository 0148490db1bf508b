/*
 * Gives tests a World, empty data and package folders and a local HTTP server for the files that
 * they upload(). The server answers on its own thread, so a test lets frames pass with playUntil()
 * until the download has got where it should. With spoil() the next answers for a file go wrong in
 * a chosen way. The tables of faults and requests are used by both threads and need the lock.
 */
#pragma once
#include <gtest/gtest.h>
#include <httplib.h>

#include <map>
#include <mutex>
#include <thread>

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "engine/storage/Files.h"
#include "engine/storage/TemporaryFolder.h"
#include "game/content/files/GamePath.h"
#include "pack/package/Package.h"

// A world and a server that hands out a folder of content, with all the trouble that servers make.
class ContentTest : public testing::Test {
protected:
    // Missing answers 404, Cut breaks off on the way, Wrong sends the right length with the wrong
    // bytes, and Slow sends everything in small pieces.
    enum class Fault { Missing, Cut, Wrong, Slow };

    ContentTest() {
        Files::setDataFolder(folder.path("data"));
        Files::setPackageFolder(folder.path("package"));
        server.set_tcp_nodelay(true);
        server.Get("/content/(.*)", [this](const httplib::Request& request, httplib::Response& response) {
            answer(request.matches[1], response);
        });
        server.Post("/form", [](const httplib::Request& request, httplib::Response& response) {
            // Sends back the body with the header X-Key behind it, so that one answer shows
            // whether both arrived.
            response.set_content(request.body + request.get_header_value("X-Key"), "text/plain");
        });
        // The system picks a free port. It is bound before the thread starts, so the address is
        // known by then.
        address = "http://127.0.0.1:" + std::to_string(server.bind_to_any_port("127.0.0.1"));
        thread = std::thread([this] { server.listen_after_bind(); });
        while (!server.is_running()) std::this_thread::yield();  // a stop before that would be overheard
    }
    ~ContentTest() override {
        world.reset();  // hangs up, so that the server needn't wait
        server.stop();
        thread.join();
        // The path is shared by the whole program and would otherwise reach into the next test.
        GamePath::setDataPath("");
    }

    // The next answers for this file.
    void spoil(const std::string& file, Fault fault, int times) {
        const std::lock_guard lock(guard);
        faults[file] = {fault, times};
    }
    int requests(const std::string& file) {
        const std::lock_guard lock(guard);
        return asked[file];
    }
    void upload(const std::string& file, const std::string& content) {
        writeFile(folder.path("upload/" + file), content);
    }

    void playFrame() {
        world->advance(0.001f);
        // The server needs real time, which the world's own clock doesn't give it.
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    void playUntil(const std::function<bool()>& isMet) {
        // After 4000 frames, some four seconds or more, the test fails instead of waiting on. The
        // condition is asked once more at the end, so asking must not change it.
        for (int frames = 0; frames < 4000 && !isMet(); ++frames) playFrame();
        EXPECT_TRUE(isMet());
    }

    TemporaryFolder folder;
    Log::Catcher log;
    std::string address;
    std::optional<World> world{std::in_place};

private:
    void answer(const std::string& file, httplib::Response& response) {
        const std::lock_guard lock(guard);
        ++asked[file];
        std::pair<Fault, int>& fault = faults[file];
        // Read anew for each request, so a later upload() takes effect at once.
        const std::optional<std::string> content = Files::read(folder.path("upload/" + file));
        if (!content || (fault.second > 0 && fault.first == Fault::Missing)) {
            response.status = 404;
            response.set_content("<html>no such file</html>", "text/html");
        } else if (fault.second <= 0) {
            response.set_content(*content, "application/octet-stream");
        } else if (fault.first == Fault::Wrong) {
            response.set_content(std::string(content->size(), '?'), "application/octet-stream");
        } else {
            hesitate(*content, fault.first == Fault::Cut, response);
        }
        // Answers without a fault count down too. That does no harm, as only numbers above 0 spoil
        // anything and spoil() sets the number afresh.
        --fault.second;
    }
    // Piece by piece, to the end or only half the way.
    static void hesitate(const std::string& content, bool isCut, httplib::Response& response) {
        // The server calls this after answer() has returned, so it holds a copy of the content.
        const auto give = [content, isCut](std::size_t from, std::size_t, httplib::DataSink& sink) {
            // Of 100 bytes, pieces of 100 / 8 + 1 = 13 go out. A cut answer stops at 52, the first
            // place past the half; a slow one takes 8 pieces.
            if (isCut && from >= content.size() / 2) return false;
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
            return sink.write(content.data() + from, std::min(content.size() / 8 + 1, content.size() - from));
        };
        // The full length is announced even for a cut answer, which lets the receiver notice that
        // something is lacking.
        response.set_content_provider(content.size(), "application/octet-stream", give);
    }

    httplib::Server server;
    std::thread thread;
    std::mutex guard;
    std::map<std::string, std::pair<Fault, int>> faults;
    std::map<std::string, int> asked;
};
