#include "engine/storage/Files.h"

#include <gtest/gtest.h>
#include <zip.h>

#include <fstream>

#include "engine/TemporaryFolder.h"
#include "engine/base/Log.h"
#include "engine/storage/Archive.h"
#include "engine/storage/ProtectedStore.h"

namespace fs = std::filesystem;

namespace {
class FilesTest : public testing::Test {
protected:
    FilesTest() { Files::setDataFolder(folder.path("data")); }

    TemporaryFolder folder;
    Log::Catcher log;
};

class ArchiveTest : public FilesTest {
protected:
    struct Entry {
        std::string name, content;
        unsigned mode = 0100644;
    };

    void pack(const std::vector<Entry>& entries) {
        Files::writeData("new.zip", "");
        zip_t* const zip = zip_open(folder.path("data/new.zip").c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
        for (const Entry& entry : entries) {
            zip_source_t* const source =
                zip_source_buffer(zip, entry.content.data(), entry.content.size(), 0);
            const zip_int64_t place = zip_file_add(zip, entry.name.c_str(), source, 0);
            zip_file_set_external_attributes(zip, static_cast<zip_uint64_t>(place), 0, ZIP_OPSYS_UNIX,
                                             entry.mode << 16);
        }
        ASSERT_EQ(zip_close(zip), 0);
    }
};
}  // namespace

TEST_F(FilesTest, StayInTheirFolder) {
    EXPECT_TRUE(Files::writeData("a/b.txt", "text"));
    EXPECT_TRUE(Files::writeData("a/empty", ""));
    EXPECT_EQ(Files::readData("a/b.txt"), "text");
    EXPECT_EQ(Files::readData("a/empty"), "");
    EXPECT_EQ(Files::readData("a/none"), std::nullopt);
    for (const char* wrong : {"", ".", "./", "../x", "a/../../x", "/etc/passwd"}) {
        EXPECT_FALSE(Files::dataPath(wrong)) << wrong;
        EXPECT_FALSE(Files::removeData(wrong)) << wrong;
    }
    EXPECT_TRUE(Files::removeData("a"));
    EXPECT_FALSE(Files::readData("a/b.txt"));
}

TEST_F(FilesTest, ProtectedTextsAreReadOnlyByTheirOwner) {
    ASSERT_TRUE(ProtectedStore::instance().set("account", "secret-4711"));
    EXPECT_EQ(ProtectedStore().text("account"), "secret-4711");
    for (const char* name : {"stores/protected", "stores/protected.key"}) {
        EXPECT_EQ(fs::status(folder.path("data/") + name).permissions(),
                  fs::perms::owner_read | fs::perms::owner_write);
        EXPECT_EQ(Files::readData(name)->find("4711"), std::string::npos);
    }
    std::string changed = *Files::readData("stores/protected");
    changed.back() ^= 1;
    Files::writeData("stores/protected", changed);
    EXPECT_EQ(ProtectedStore().text("account", "none"), "none");
    EXPECT_EQ(log.count("begin anew"), 1);
}

TEST_F(ArchiveTest, ReplacesWhatIsThere) {
    Files::writeData("config/a.txt", "old");
    pack({{"config/", "", 040755}, {"config/a.txt", "new"}, {"b.txt", std::string(100'000, 'b')}});
    EXPECT_TRUE(Archive::unpack("new.zip", {"excel.ldb"}));
    EXPECT_EQ(Files::readData("config/a.txt"), "new");
    EXPECT_EQ(Files::readData("b.txt")->size(), 100'000u);
    EXPECT_FALSE(fs::exists(folder.path("data/.unpacked")));
}

TEST_F(ArchiveTest, ChangesNothingWhenOneEntryIsWrong) {
    const std::pair<const char*, Entry> cases[] = {
        {"leaves the folder", {"../a.txt", "x"}},
        {"leaves the folder", {"/tmp/a.txt", "x"}},
        {"leaves the folder", {"..\\a.txt", "x"}},
        {"holds a link", {"link", "/etc", 0120777}},
        {"must stay", {"./excel.ldb", "x"}},
        {"must stay", {"stores/values.db", "x"}},
        {"twice", {"./a.txt", "x"}},
        {"place of a folder", {"accounts", "x"}},
    };
    Files::writeData("a.txt", "old");
    Files::writeData("accounts/7", "save");
    for (const auto& [why, entry] : cases) {
        pack({{"a.txt", "new"}, entry});
        EXPECT_FALSE(Archive::unpack("new.zip", {"excel.ldb"})) << why;
        EXPECT_NE(log.errors().back().find(why), std::string::npos) << log.errors().back();
        EXPECT_EQ(Files::readData("a.txt"), "old") << why;
        EXPECT_EQ(Files::readData("accounts/7"), "save") << why;
    }
}

TEST_F(ArchiveTest, RefusesACutOrDamagedFile) {
    Files::writeData("a.txt", "old");
    pack({{"a.txt", std::string(5000, 'a') + "b"}});
    const std::string whole = *Files::readData("new.zip");
    std::string damaged = whole;
    damaged[45] ^= 0x55;  // in the packed content
    std::string bomb = whole;
    bomb[bomb.find("PK\1\2") + 27] = 0x70;  // says that it unpacks to more than a gigabyte
    for (const std::string& bytes :
         {whole.substr(0, whole.size() / 2), damaged, std::string("<html>"), bomb}) {
        Files::writeData("new.zip", bytes);
        EXPECT_FALSE(Archive::unpack("new.zip"));
        EXPECT_EQ(Files::readData("a.txt"), "old");
    }
    EXPECT_EQ(log.count("too large"), 1);
}
