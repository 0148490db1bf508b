#include "engine/platform/Settings.h"

#include <gtest/gtest.h>

#include <fstream>

#include "engine/TemporaryFolder.h"
#include "engine/base/Log.h"

TEST(Settings, ComeFromTheFileTheEnvironmentOrATest) {
    const TemporaryFolder folder;
    const Log::Catcher log;
    std::ofstream(folder.path("a.toml"))
        << "[server]\naddress = \"here\"\nport = 8080\nkey = 5\nslow = 0.5\n";
    Settings::load(folder.path("a.toml"));
    EXPECT_EQ(Settings::text("server.address"), "here");
    EXPECT_EQ(Settings::number("server.port"), 8080);
    EXPECT_EQ(Settings::decimal("server.slow"), 0.5f);
    EXPECT_EQ(Settings::number("server.none", 7), 7);
    EXPECT_EQ(Settings::text("server.key", "default"), "default");
    EXPECT_EQ(log.count("server.key has the wrong type"), 1);

    setenv("QUILLMARCH_SERVER_PORT", "9090", 1);
    EXPECT_EQ(Settings::number("server.port"), 9090);
    Settings::put("server.port", "1");
    EXPECT_EQ(Settings::number("server.port"), 1);
    EXPECT_TRUE(Settings::isOn("server.port"));
    unsetenv("QUILLMARCH_SERVER_PORT");
}

TEST(Settings, ABrokenFileIsNamedWithItsLine) {
    const TemporaryFolder folder;
    const Log::Catcher log;
    std::ofstream(folder.path("a.toml")) << "a = 1\nb = = 2\n";
    Settings::load(folder.path("a.toml"));
    EXPECT_EQ(log.count("a.toml, line 2"), 1);
    EXPECT_EQ(Settings::number("a", 3), 3);
}
