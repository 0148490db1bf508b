/*
 * Builds a package twice in one folder and checks which files the second run leaves there.
 */
#include "pack/package/Package.h"

#include <gtest/gtest.h>

#include "engine/storage/TemporaryFolder.h"

TEST(Package, KeepsWhatIsUnchangedAndRemovesWhatIsGone) {
    const TemporaryFolder folder;
    const auto isThere = [&folder](const char* file) { return std::filesystem::exists(folder.path(file)); };
    Package first(folder.path());
    for (const char* name : {"same", "changed", "gone", "lost"})
        first.put(name, 7, {{std::string("a/") + name, "x"}});
    first.put("same/part", 7, {{"a/part", "x"}});
    first.finish();
    std::filesystem::remove(folder.path("a/lost"));

    Package second(folder.path());
    EXPECT_TRUE(second.keep("same", 7));
    EXPECT_FALSE(second.keep("changed", 8));
    EXPECT_FALSE(second.keep("lost", 7)) << "somebody has removed its file";
    second.put("changed", 8, {{"a/moved", "y"}});
    // Neither gone nor same/part was mentioned in this run. The file of gone is removed, while
    // same/part survives because its name lies below the kept same.
    second.finish();
    EXPECT_TRUE(isThere("a/same") && isThere("a/moved"));
    EXPECT_TRUE(isThere("a/part")) << "a part goes with the whole";
    EXPECT_FALSE(isThere("a/gone") || isThere("a/changed"));
}
