/*
 * Tests that a key-value store keeps numbers and texts in its file from one opening to the next,
 * and that a damaged file is put aside for a new one. Reopening is the point throughout: a store
 * object ends before the next one opens the same path.
 */
#include "engine/storage/KeyValueStore.h"

#include <gtest/gtest.h>

#include <fstream>

#include "engine/base/Log.h"
#include "engine/storage/TemporaryFolder.h"

TEST(KeyValueStore, RemembersNumbersAndTexts) {
    const TemporaryFolder folder;
    // Quotes and SQL have to be stored as plain text, both as key and as value, and not be run.
    const std::string hostile = "'); drop table Entry; --";
    {
        KeyValueStore store(folder.path("store.db"));
        store.set("zone", 3);
        store.set(hostile, hostile);
        store.set("gone", "soon");
        store.remove("gone");
    }
    const KeyValueStore store(folder.path("store.db"));
    EXPECT_EQ(store.number("zone"), 3);
    EXPECT_EQ(store.text("zone", "none"), "none") << "a number is no text";
    EXPECT_EQ(store.text(hostile), hostile);
    EXPECT_FALSE(store.has("gone"));
}

TEST(KeyValueStore, NoticesDamageDeepInsideItsFile) {
    const TemporaryFolder folder;
    const Log::Catcher log;
    const std::string file = folder.path("store.db");
    {
        KeyValueStore store(file);
        for (int i = 0; i < 300; ++i) store.set("key" + std::to_string(i), std::string(100, 'x'));
    }
    std::fstream damaged(file, std::ios::in | std::ios::out | std::ios::binary);
    // Begins at 10240, in the middle of the third block of 4096 bytes, and spoils all up to 18431,
    // so the start of the file still looks right.
    damaged.seekp(5 * 4096 / 2);
    damaged << std::string(8192, '\xff');
    damaged.close();
    KeyValueStore(file).set("zone", 4);
    EXPECT_EQ(KeyValueStore(file).number("zone"), 4);
    // One message for two openings: the second finds the new file in order.
    EXPECT_EQ(log.count("put aside"), 1);
}

TEST(KeyValueStore, BeginsAnewWhenItsFileIsSpoilt) {
    const TemporaryFolder folder;
    const Log::Catcher log;
    std::ofstream(folder.path("store.db")) << std::string(5000, '?');
    KeyValueStore(folder.path("store.db")).set("zone", 4);
    EXPECT_EQ(KeyValueStore(folder.path("store.db")).number("zone"), 4);
    EXPECT_EQ(log.count("put aside"), 1);
    EXPECT_TRUE(std::filesystem::exists(folder.path("store.db.spoilt")));
}
