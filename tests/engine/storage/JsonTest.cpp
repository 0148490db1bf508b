/*
 * Tests how Json reads foreign text, converts values on request and writes them back. Broken text
 * gives null, and a value that doesn't fit or isn't there gives the caller's fallback, so neither
 * needs a check beforehand.
 */
#include <gtest/gtest.h>

#include "engine/storage/Json.h"

TEST(Json, ReadsWhatPeersWrite) {
    const Json reply =
        Json::parse(R"({"rlt":"1","time":1700000000,"mails":[[7,"a",2.5],null],"big":9000000000,"ok":1})");
    EXPECT_EQ(reply["rlt"].toInt(), 1);
    EXPECT_TRUE(reply["rlt"].isText());
    EXPECT_TRUE(reply["ok"].isNumber() && reply["ok"].toBool());
    // 9000000000 is above 2147483647, the most a 32 bit int holds, while toLong below has room for
    // it.
    EXPECT_EQ(reply["big"].toInt(-1), -1) << "does not fit";
    EXPECT_EQ(reply["big"].toLong(), 9000000000);
    EXPECT_EQ(reply["mails"][0][1].toText(), "a");
    EXPECT_EQ(reply["mails"][0][2].toInt(), 2);
    EXPECT_EQ(reply["none"]["of"][3].toText("this"), "this");
}

TEST(Json, TheLastOfSeveralEqualMembersCounts) {
    // The later value moves into the place of the first, so "a" still stands before "b".
    EXPECT_EQ(Json::parse(R"({"a":1,"b":2,"a":{"c":3}})").compact(), R"({"a":{"c":3},"b":2})");
}

TEST(Json, KeepsOrderAndLayout) {
    const char* const text = R"({"upd":["3,7\n",1.5,-0.1],"rmv":[],"a":{"b":null,"c":true}})";
    EXPECT_EQ(Json::parse(text).compact(), text);
    EXPECT_EQ(Json().set("rmv", std::vector<int>{9}).set("upd", Json::Items()).set("rmv", 0.1f).compact(),
              R"({"rmv":0.1,"upd":[]})");
    // A byte that is no UTF-8 becomes U+FFFD in writing, whereas in parsed text it makes the whole
    // result null.
    EXPECT_EQ(Json("broken \xff").compact(), "\"broken \xef\xbf\xbd\"");
}

TEST(Json, SurvivesRubbish) {
    for (const std::string& text :
         {std::string(), std::string("{\"a\":"), std::string("<html>"), std::string("1 2"),
          std::string(1 << 20, '['), std::string("{\"a\":1e999}"), std::string("\"\xff\"")}) {
        EXPECT_TRUE(Json::parse(text).isNull()) << text.substr(0, 20);
    }
}
