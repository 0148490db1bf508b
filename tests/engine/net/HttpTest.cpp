/*
 * Sends real HTTP requests over the loopback to an httplib server and to bare sockets that
 * misbehave, and checks the answers. Servers run in threads of their own, while the test's thread
 * advances the world frame by frame until the answers have been handed to the callbacks. Most
 * tests go through ask(), which sends one request and plays until Http is idle; the others call
 * send() themselves to try owners, cancelling and many requests at once.
 */
#include "engine/net/Http.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <httplib.h>

#include <thread>

#include "engine/storage/Files.h"
#include "engine/storage/TemporaryFolder.h"

namespace {
class Asker : public Component {};

// Says the same to everybody who connects, then hangs up, with a reset where that is asked for.
class RudeServer {
public:
    explicit RudeServer(std::string words, bool resets = false) : words(std::move(words)), resets(resets) {
        // The port stays 0, so the system picks a free one; getsockname() below reads which it
        // was.
        sockaddr_in place{};
        place.sin_family = AF_INET;
        place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof place;
        bind(listener, reinterpret_cast<sockaddr*>(&place), size);
        // From here on the system queues connections by itself, so the url works even before the
        // thread reaches accept().
        listen(listener, 8);
        getsockname(listener, reinterpret_cast<sockaddr*>(&place), &size);
        url = "http://127.0.0.1:" + std::to_string(ntohs(place.sin_port)) + "/";
        thread = std::thread([this] { serve(); });
    }
    ~RudeServer() {
        // Wakes the accept() that the thread is blocked in and makes it fail, which ends the loop
        // in serve(). Without it join() would wait forever, and closing first could leave the
        // thread with a number that belongs to another socket.
        shutdown(listener, SHUT_RDWR);
        thread.join();
        close(listener);
    }
    std::string url;

private:
    void serve() {
        for (int guest; (guest = accept(listener, nullptr, nullptr)) >= 0; close(guest)) {
            char request[1000];
            // The request is read although nobody looks at it: closing a socket with unread bytes
            // sends a reset, also where a plain hang-up is wanted.
            recv(guest, request, sizeof request, 0);
            // The other side may have hung up already; without the flag that would raise SIGPIPE
            // and end the whole test program.
            send(guest, words.data(), words.size(), MSG_NOSIGNAL);
            // Lingering for zero seconds makes close() drop the connection with a reset instead of
            // the usual goodbye.
            const linger atOnce{1, 0};
            if (resets) setsockopt(guest, SOL_SOCKET, SO_LINGER, &atOnce, sizeof atOnce);
        }
    }
    std::string words;
    bool resets;
    int listener = socket(AF_INET, SOCK_STREAM, 0);
    std::thread thread;
};

class HttpTest : public testing::Test {
protected:
    HttpTest() {
        server.set_tcp_nodelay(true);
        server.Get("/hello", [](const httplib::Request& request, httplib::Response& response) {
            response.set_header("X-Color", "green");
            response.set_content(request.get_param_value("name") + request.get_header_value("X-Key"),
                                 "text/plain");
        });
        server.Post("/echo", [](const httplib::Request& request, httplib::Response& response) {
            response.set_content(request.body + request.get_header_value("Content-Type"), "text/plain");
        });
        server.Get("/away", [](const httplib::Request& request, httplib::Response& response) {
            response.set_redirect(request.get_param_value("to"));
        });
        // Holds the request open until the fixture is torn down, so whoever asks here has to give
        // up, be cancelled or lose its owner.
        server.Get("/silent", [this](const httplib::Request&, httplib::Response&) {
            while (!isOver) std::this_thread::sleep_for(std::chrono::milliseconds(5));
        });
        // Binding happens in this thread, so that the port is known before any test builds a url;
        // only the blocking listen moves to the other one.
        base = "http://127.0.0.1:" + std::to_string(server.bind_to_any_port("127.0.0.1"));
        thread = std::thread([this] { server.listen_after_bind(); });
        while (!server.is_running()) std::this_thread::yield();  // a stop before that would be overheard
    }
    ~HttpTest() override {
        // Must come before the join: a handler of /silent still in its loop would keep the server
        // from finishing.
        isOver = true;
        world.reset();  // hangs up, so that the server needn't wait
        server.stop();
        thread.join();
    }

    // Plays at most 4000 frames with a sleep of 1 ms after each, so a lost answer fails the test
    // instead of hanging it. It returns without a word when it gives up; the caller has to check.
    void playUntil(const std::function<bool()>& isMet) {
        for (int frames = 0; frames < 4000 && !isMet(); ++frames) {
            world->advance(0.001f);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
    HttpAnswer ask(HttpRequest request) {
        HttpAnswer result;
        int answers = 0;
        const auto keep = [&](const HttpAnswer& answer) {
            result = answer;
            ++answers;
        };
        http.send(std::move(request), {noOwner, keep});
        EXPECT_EQ(answers, 0) << "never inside the call";
        playUntil([&] { return !http.isBusy(); });
        // One more frame, so that an answer delivered twice would still be counted.
        world->advance(0.001f);
        EXPECT_EQ(answers, 1);
        return result;
    }

    httplib::Server server;
    std::string base;
    std::atomic<bool> isOver = false;
    std::thread thread;
    // Optional, so that the destructor can end the world before it stops the server. It stands
    // before http, which is fetched from the current world.
    std::optional<World> world{std::in_place};
    Http& http = Http::current();
};
}  // namespace

TEST_F(HttpTest, BringsTextsHeadersAndStatus) {
    const HttpAnswer hello = ask({base + "/hello?name=a%20b", {}, {{"X-Key", "7"}}});
    EXPECT_TRUE(hello.isFine());
    EXPECT_EQ(hello.body, "a b7");
    EXPECT_EQ(hello.header("x-color"), "green");
    // The body has a zero byte in it, hence the explicit lengths: 3 for the body and 3 + 16 with
    // the content type that the server appends.
    EXPECT_EQ(ask({base + "/echo", std::string("a\0b", 3), {{"Content-Type", "application/json"}}}).body,
              std::string("a\0bapplication/json", 19));

    const HttpAnswer missing = ask({base + "/missing"});
    EXPECT_EQ(missing.status, 404);
    EXPECT_EQ(missing.error, "HTTP 404");
}

TEST_F(HttpTest, WritesLargeAnswersIntoAFile) {
    const TemporaryFolder folder;
    // The folder "new" doesn't exist yet, so the download has to make it.
    const HttpAnswer hello = ask({.url = base + "/hello?name=wren", .file = folder.path("new/hello")});
    EXPECT_TRUE(hello.isFine());
    EXPECT_EQ(hello.body, "");
    EXPECT_EQ(Files::read(folder.path("new/hello")), "wren");
    // "hello" is a file by now and can't be a folder too. /dev/full opens normally but refuses
    // each write for lack of space.
    EXPECT_FALSE(ask({.url = base + "/hello", .file = folder.path("new/hello/below")}).isFine());
    EXPECT_FALSE(ask({.url = base + "/hello?name=wren", .file = "/dev/full"}).isFine());
}

TEST_F(HttpTest, EveryFailureIsAnAnswer) {
    // The last server promises 99 bytes and hangs up after 4. Its status line says 200, yet the
    // answer must have status 0 and no body.
    const RudeServer rubbish("\x01\x02 what?\n"), resetting("", true),
        cut("HTTP/1.1 200 OK\r\nContent-Length: 99\r\n\r\nhalf");
    const std::pair<const char*, HttpRequest> cases[] = {
        {"rubbish", {rubbish.url}},
        {"a reset", {resetting.url}},
        {"half an answer", {cut.url}},
        {"silence", {base + "/silent", {}, {}, 1}},
        {"nobody there", {"http://127.0.0.1:1/"}},
        {"a local file", {"file:///etc/hostname"}},
        {"a way to a local file", {base + "/away?to=file:///etc/hostname"}},
        {"an open line", {"http://example.com/"}},
        {"a smuggled header", {base + "/hello", {}, {{"X-Key", "1\r\nX-Other: 2"}}}},
    };
    for (const auto& [why, request] : cases) {
        const HttpAnswer answer = ask(request);
        EXPECT_FALSE(answer.isFine()) << why;
        EXPECT_EQ(answer.status, 0) << why;
        EXPECT_EQ(answer.body, "") << why;
    }
    // The counterpart to the refused redirect above: one that stays on http is followed.
    EXPECT_EQ(ask({base + "/away?to=/hello"}).status, 200);
}

TEST_F(HttpTest, EndsWithItsOwnerOrWhenCancelled) {
    Object& object = Object::create("panel");
    Asker& asker = object.add<Asker>();
    std::string said;
    const auto note = [&](const HttpAnswer& answer) { said += answer.error; };
    http.send({base + "/silent"}, {&asker, note});
    const Http::Ticket ticket = http.send({base + "/silent"}, {noOwner, note});
    world->advance(0.02f);
    // A request that is under way without any bytes reads 0; once cancelled, its ticket reads 1
    // like a finished one.
    EXPECT_EQ(http.progress(ticket), 0.0f);
    destroyNow(&object);
    http.cancel(ticket);
    EXPECT_EQ(http.progress(ticket), 1.0f);
    world->advance(0.02f);
    EXPECT_FALSE(http.isBusy());
    // Both callbacks write into the same string, so a single word also proves that the request of
    // the destroyed owner said nothing.
    EXPECT_EQ(said, "cancelled");
}

TEST_F(HttpTest, ManyAtOnceAndFromWithinAnAnswer) {
    int answers = 0;
    const auto count = [&](const HttpAnswer&) { ++answers; };
    const auto askAgain = [&](const HttpAnswer& answer) {
        ASSERT_TRUE(answer.isFine()) << answer.error;
        http.send({base + "/hello"}, {noOwner, count});
    };
    for (int i = 0; i < 30; ++i) http.send({base + "/hello"}, {noOwner, askAgain});
    // Counts only the second round: each of the 30 first answers sends another request from inside
    // its callback, and those are the ones that raise the number.
    playUntil([&] { return answers == 30; });
    EXPECT_EQ(answers, 30);
}
