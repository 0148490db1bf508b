/*
 * Tests the forms that data takes on its way to and from peers: JSON records, digests, encrypted
 * blocks and URLs. The two records below are filled by readRecord and written by writeRecord
 * according to the fields listed in their macros. Hashes and URLs are compared with fixed results,
 * the cipher by closing a text and opening it again.
 */
#include <gtest/gtest.h>

#include "engine/storage/Cipher.h"
#include "engine/storage/Hash.h"
#include "engine/storage/JsonRecord.h"
#include "engine/storage/Url.h"

namespace {
struct Reply {
    std::uint8_t rlt = 0;
    std::string err;
    JSON_FIELDS(rlt, err)
};
struct Gift : Reply {
    std::vector<std::vector<int>> items;
    std::optional<std::string> note;
    std::vector<Reply> others;
    float share = 0.1f;
    // The fields of Reply come before these, so rlt and err lead in the written text.
    JSON_FIELDS_AFTER(Reply, items, note, others, share)
};
}  // namespace

TEST(JsonRecord, ReadsWhatIsThereAndWritesInOrder) {
    const Gift gift =
        readRecord<Gift>(Json::parse(R"({"items":[[1,"2"],[]],"rlt":"1","new":{},"others":[{"rlt":300}]})"));
    EXPECT_EQ(gift.rlt, 1);
    EXPECT_EQ(gift.items, (std::vector<std::vector<int>>{{1, 2}, {}}));
    EXPECT_EQ(gift.others.at(0).rlt, 0) << "300 is no byte";
    EXPECT_EQ(
        writeRecord(gift),
        R"({"rlt":1,"err":"","items":[[1,2],[]],"note":null,"others":[{"rlt":0,"err":""}],"share":0.1})");
}

TEST(Hash, AgreesWithItsPeers) {
    EXPECT_EQ(Hash::md5Hex("r1dev_reply_key1"), "02e27505cf5d77c77cb7c2c7b9e9654f");
    // sha1 returns the 20 raw bytes and not hex digits; base64 makes 28 characters of them.
    EXPECT_EQ(Hash::base64(Hash::sha1("abc")), "qZk+NkcGgWq6PiVxeFDCbJzQ2J0=");
    EXPECT_EQ(Hash::hex(Hash::hmacSha256("Jefe", "what do ya want for nothing?")),
              "5bdcc146bf60754e6a042426089575c75a003f089d2739839dec58b964ec3843");
}

TEST(Cipher, OpensOnlyWhatItsKeyHasClosed) {
    const std::string key = "dev_file_key_001", start = "dev_file_start01";
    for (const std::size_t size : {0, 15, 16}) {
        const std::string text(size, 'x');
        const std::string closed = Cipher::encrypt(text, key, start).value();
        // Padding is added even to a full block: 0 and 15 bytes close to 16, but 16 bytes close to
        // 32.
        EXPECT_EQ(closed.size(), (size / 16 + 1) * 16);
        EXPECT_EQ(Cipher::decrypt(closed, key, start), text);
        EXPECT_FALSE(Cipher::decrypt(closed.substr(1), key, start));
    }
    EXPECT_FALSE(Cipher::decrypt("", key, start));
    EXPECT_FALSE(Cipher::encrypt("x", "short", start));
}

TEST(Url, TakesAnAddressApart) {
    // Scheme and host become lower case, user and fragment go, and the default port is written
    // out. An empty query is dropped and a missing path becomes "/". Escapes that are there
    // already stay as they are, even the invalid %zz.
    const std::pair<const char*, const char*> cases[] = {
        {"HTTPS://User:pw@Host.example/a b?x=1&n=\xc3\xa4#end",
         "https://host.example:443/a%20b?x=1&n=%c3%a4"},
        {"http://127.0.0.1:8080/st?", "http://127.0.0.1:8080/st"},
        {"http://[::1]:81?a=%41%zz", "http://[::1]:81/?a=%41%zz"},
    };
    for (const auto& [text, whole] : cases) EXPECT_EQ(Url::parse(text).value().text(), whole);
    for (const char* wrong : {"", "file:///etc/passwd", "javascript:alert(1)", "http://", "http://a:0/",
                              "http://a:99999", "http://a b/", "--help"}) {
        EXPECT_FALSE(Url::parse(wrong)) << wrong;
    }
    EXPECT_TRUE(Url::parse("http://127.0.0.1:1")->isThisMachine());
    // The whole host has to match, not just its beginning.
    EXPECT_FALSE(Url::parse("http://127.0.0.1.example.com")->isThisMachine());
}

TEST(Url, EscapesValues) {
    // A plus must be escaped, since decodeForm reads it as a space.
    EXPECT_EQ(Url::encode("1|3#\xe4\xb8\xad +~"), "1%7C3%23%E4%B8%AD%20%2B~");
    EXPECT_EQ(Url::decodeForm("a+b%2Bc%"), "a b+c%");
}
