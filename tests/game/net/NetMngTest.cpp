/*
 * Checks what NetMng makes of addresses on their way out and of replies on their way in, and how a
 * reply becomes a record. Requests are brought into one fixed form before they are signed, and a
 * signed reply is accepted only once.
 */
#include "game/net/NetMng.h"

#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "game/core/Config.h"
#include "game/net/replies.h"

TEST(NetMng, SignsLikeTheServer) {
    const World world;
    Settings::put("phone.device", "linux-dev-1");
    // The port is written out, the device and an empty userId are added and the names are sorted;
    // the signature comes last.
    EXPECT_EQ(NetMng::GetSignAndRandUrl("https://here?uid=7&rand=0123456789abcdef0123456789abcdef", true),
              "https://here:443/?deviceId=linux-dev-1&rand=0123456789abcdef0123456789abcdef&uid=7&userId="
              "&sign=836e7233d3387be26c09cc3bfd198fa7");
    EXPECT_EQ(NetMng::GetSign("r1", Config::AppKey2()), "022f7dd5472df01faedc54aeb5ecf2a3");
}

TEST(NetMng, SendsWhatPlayersTypeAsItIs) {
    const std::string url =
        NetMng::address("http://localhost:8080", "changename", {{"nickname", "a&sign=b=c#?%é"}});
    // Names are sorted, the last of a repeated name wins, and a value begins after the first
    // equals sign, so c=2=3 means "2=3". A sign that was already there is dropped, as are empty
    // names.
    const std::tuple<const char*, std::string, std::string> cases[] = {
        {"signs within a value", url,
         "http://localhost:8080/changename?nickname=a%26sign%3Db%3Dc%23%3F%25%C3%A9"},
        {"nothing", "http://localhost:8080/st", "http://localhost:8080/st?"},
        {"order, repeats, a foreign signature",
         "http://localhost:1/a?c=1&b&sign=x&c=2=3&&=", "http://localhost:1/a?b=&c=2=3"},
    };
    for (const auto& [why, given, sent] : cases)
        EXPECT_EQ(NetMng::GetSignAndRandUrl(given, false), sent) << why;
}

TEST(NetMng, TrustsEachAnswerOnce) {
    const Log::Catcher log;
    const World world;
    const std::string good = R"({"rlt":"1","rand":"r1","sign":"02e27505cf5d77c77cb7c2c7b9e9654f"})";
    // The order matters: the second case is the first reply again, and the third puts the
    // signature made for r1 beside r2.
    const std::tuple<const char*, std::string, bool> cases[] = {
        {"signed", good, true},
        {"heard before", good, false},
        {"another key", R"({"rlt":"1","rand":"r2","sign":"02e27505cf5d77c77cb7c2c7b9e9654f"})", false},
        {"no signature", R"({"rlt":"1","rand":"r3"})", false},
        {"a refusal needs none", R"({"rlt":0,"err":"no"})", true},
        {"nor do the few that have no place for it", R"({"rlt":1,"likeCount":3})", true},
    };
    for (const auto& [why, reply, isTrusted] : cases) {
        EXPECT_EQ(NetMng::Instance().CheckServerSignAndRand(Json::parse(reply)), isTrusted) << why;
    }
}

TEST(Replies, KeepNamesFromColouringTexts) {
    const UserInfo user =
        readRecord<UserInfo>(Json::parse(R"({"Uid":"7","NickName":"<color=red>Wr\nen","Level":[]})"));
    EXPECT_EQ(user.Uid, 7);
    // The opening bracket becomes a lookalike and the line break goes, so no tag is left for a
    // text to obey. A number may come as a string, and a list in its place reads as 0.
    EXPECT_EQ(user.NickName, "‹color=red>Wren");
    EXPECT_EQ(user.Level, 0);
}
