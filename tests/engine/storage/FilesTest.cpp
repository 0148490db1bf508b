/*
 * Tests reading, writing and removing files in a data folder, keeping protected texts, and
 * unpacking archives over what is there. The tests work on real files: the fixture points Files at
 * the data folder inside a temporary one, so "a.txt" given to Files and folder.path("data/a.txt")
 * are the same file. The archive tests pack a zip into that folder, unpack it from there and then
 * look at both the files and the caught log.
 */
#include "engine/storage/Files.h"

#include <gtest/gtest.h>

#include <fstream>

#include "engine/base/Log.h"
#include "engine/storage/Archive.h"
#include "engine/storage/ProtectedStore.h"
#include "engine/storage/TemporaryFolder.h"
#include "engine/zip.h"

namespace fs = std::filesystem;

namespace {
class FilesTest : public testing::Test {
protected:
    // Files keeps this folder in static state, so it is set anew before each test body runs.
    FilesTest() { Files::setDataFolder(folder.path("data")); }

    TemporaryFolder folder;
    Log::Catcher log;
};

class ArchiveTest : public FilesTest {
protected:
    void pack(const std::vector<ZipEntry>& entries) {
        // Puts an empty file in place through Files first, so the folder around it exists when
        // writeZip gets the full path.
        Files::writeData("new.zip", "");
        writeZip(folder.path("data/new.zip"), entries);
    }
};
}  // namespace

TEST_F(FilesTest, StayInTheirFolder) {
    EXPECT_TRUE(Files::writeData("a/b.txt", "text"));
    EXPECT_TRUE(Files::writeData("a/empty", ""));
    EXPECT_EQ(Files::readData("a/b.txt"), "text");
    EXPECT_EQ(Files::readData("a/empty"), "");
    EXPECT_EQ(Files::readData("a/none"), std::nullopt);
    // The first three names mean the data folder itself, which removeData must not wipe;
    // "a/../../x" steps down once and up twice, so it ends beside the folder.
    for (const char* wrong : {"", ".", "./", "../x", "a/../../x", "/etc/passwd"}) {
        EXPECT_FALSE(Files::dataPath(wrong)) << wrong;
        EXPECT_FALSE(Files::removeData(wrong)) << wrong;
    }
    EXPECT_TRUE(Files::removeData("a"));
    EXPECT_FALSE(Files::readData("a/b.txt"));
}

TEST_F(FilesTest, ProtectedTextsAreReadOnlyByTheirOwner) {
    ASSERT_TRUE(ProtectedStore::instance().set("account", "secret-4711"));
    // A second store object has to read from the files what the shared instance has written.
    EXPECT_EQ(ProtectedStore().text("account"), "secret-4711");
    for (const char* name : {"stores/protected", "stores/protected.key"}) {
        EXPECT_EQ(fs::status(folder.path("data/") + name).permissions(),
                  fs::perms::owner_read | fs::perms::owner_write);
        EXPECT_EQ(Files::readData(name)->find("4711"), std::string::npos);
    }
}

TEST_F(FilesTest, ProtectedTextsOutliveOneSpoiltByteAnywhere) {
    const auto spoil = [](const std::string& name) {
        std::string content = Files::readData(name).value_or("?");
        content.back() ^= 1;
        Files::writeData(name, content);
    };
    const std::string files[] = {"stores/protected", "stores/protected.key", "stores/protected.copy",
                                 "stores/protected.key.copy"};
    ASSERT_TRUE(ProtectedStore::instance().set("account", "wren"));
    for (int round = 0; round < 2; ++round) {  // the first one has healed what it found
        for (const std::string& name : files) {
            // The test never repairs a file, so without healing on reading, the third step would
            // find both stores/protected and its copy broken.
            spoil(name);
            EXPECT_EQ(ProtectedStore().text("account"), "wren") << name;
        }
    }
    // With the texts and their copy both broken nothing is left to heal from, so the fallback
    // comes back. The log speaks of it once in the whole test, hence not in the rounds above.
    spoil(files[0]);
    spoil(files[2]);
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
    // Mode 0120777 marks a symbolic link, whose content is its target. "./a.txt" is the same file
    // as the "a.txt" packed before it, and "accounts" would put a file where a folder with a save
    // stands. stores/values.db is refused although the call names excel.ldb alone.
    const std::pair<const char*, ZipEntry> cases[] = {
        {"outside the specified destination", {"../a.txt", "x"}},
        {"outside the specified destination", {"/tmp/a.txt", "x"}},
        {"outside the specified destination", {"..\\a.txt", "x"}},
        {"holds a link", {"link", "/etc", 0120777}},
        {"must stay", {"./excel.ldb", "x"}},
        {"must stay", {"stores/values.db", "x"}},
        {"twice", {"./a.txt", "x"}},
        {"place of a folder", {"accounts", "x"}},
    };
    Files::writeData("a.txt", "old");
    Files::writeData("accounts/7", "save");
    for (const auto& [why, entry] : cases) {
        // The good entry comes first, so a.txt would read "new" if entries were put in place as
        // they are met.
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
    // A local header takes 30 bytes and the name "a.txt" 5, so without extra fields the content
    // begins at 35.
    damaged[45] ^= 0x55;  // in the packed content
    std::string bomb = whole;
    // The unpacked size stands in bytes 24 to 27 of a central record, lowest byte first, so 0x70
    // in the last one makes at least 0x70000000, or 1,879,048,192 bytes.
    bomb[bomb.find("PK\1\2") + 27] = 0x70;  // says that it unpacks to more than a gigabyte
    for (const std::string& bytes :
         {whole.substr(0, whole.size() / 2), damaged, std::string("<html>"), bomb}) {
        Files::writeData("new.zip", bytes);
        EXPECT_FALSE(Archive::unpack("new.zip"));
        EXPECT_EQ(Files::readData("a.txt"), "old");
    }
    // One of the four is refused for its size; the others have to fail for reasons of their own.
    EXPECT_EQ(log.count("too large"), 1);
}
