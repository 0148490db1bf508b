#include "server/requests/GameServer.h"

#include <gtest/gtest.h>
#include <httplib.h>

#include <thread>

#include "engine/TemporaryFolder.h"
#include "engine/storage/Hash.h"

namespace {
const Requests::Keys keys{"devkey000001", "dev_reply_key1"};

// A server and what a game says to it.
class GameServerTest : public testing::Test {
protected:
    GameServerTest() {
        thread = std::thread([this] { server.run(); });
        game.set_tcp_nodelay(true);
        game.set_keep_alive(true);
    }
    ~GameServerTest() override {
        game.stop();
        server.stop();
        thread.join();
    }

    std::string get(const std::string& target) {
        const httplib::Result reply = game.Get(target.c_str());
        return reply ? reply->body : "";
    }
    // A signed request.
    Json ask(const std::string& name, const std::string& parameters = "",
             const std::string& device = "linux-dev-1") {
        std::string text = parameters + (parameters.empty() ? "" : "&") + "userId=&deviceId=" + device;
        text += "&rand=" + Hash::hex(Hash::randomBytes(16));
        return Json::parse(get("/" + name + "?" + text + "&sign=" + Hash::md5Hex(text + keys.request)));
    }
    std::string upload(const std::string& data) {
        const std::string body =
            Json().set("sign", Hash::md5Hex(data + keys.request)).set("data", data).compact();
        const httplib::Result reply = game.Post("/datachange", body, "application/json");
        return reply ? reply->body : "";
    }

    TemporaryFolder folder;
    World world{folder.path("players.db")};
    Requests requests{world, keys, true};
    GameServer server{requests};
    const bool isOpen = server.open(0);
    httplib::Client game{"http://" + server.address()};
    std::thread thread;
};
}  // namespace

TEST_F(GameServerTest, KeepsWhatAPlayerUploads) {
    const Json first = ask("login");
    EXPECT_EQ(first["rlt"], Json("1")) << "the text, which makes the game check the digest";
    EXPECT_EQ(first["sign"].toText(), Hash::md5Hex(first["rand"].toText() + keys.reply));
    EXPECT_GT(first["uid"].toInt(), 0);
    EXPECT_FALSE(first.has("data"));

    // An upload as the game writes it.
    const char* const body =
        R"({"sign":"2a4f65c571f2b25d9c3955888e75ea57","data":"{\"item\":\"{\\n\\\"rmv\\\":[\\n9\\n],\\n\\\"upd\\\":)"
        R"([\\n\\\"3,7\\\"\\n]\\n}\",\"userId\":\"\",\"deviceId\":\"linux-dev-1\"}"})";
    const httplib::Result reply = game.Post("/datachange", body, "application/json");
    ASSERT_TRUE(reply);
    EXPECT_EQ(reply->body, "2");
    EXPECT_EQ(ask("login")["data"]["item"].compact(), "[[3,7]]");
}
