/*
 * Checks where a setting's value comes from and which source wins: a value put by a test beats the
 * environment, which beats the file, which beats the default. The settings are shared by the whole
 * process, so each test loads them before it reads any.
 */
#include "engine/platform/Settings.h"

#include <gtest/gtest.h>

#include <toml++/toml.h>
#include <fstream>

#include "engine/base/Log.h"
#include "engine/storage/TemporaryFolder.h"

TEST(Settings, ComeFromTheFileTheEnvironmentATestOrTheProgram) {
    const TemporaryFolder folder;
    const Log::Catcher log;
    std::ofstream(folder.path("a.toml")) << "[server]\naddress = \"here\"\nport = 8080\nslow = 0.5\n"
                                            "[phone]\nlanguage = 5\n";
    Settings::load(folder.path("a.toml"));
    EXPECT_EQ(Settings::text("server.address"), "here");
    EXPECT_EQ(Settings::number("server.port"), 8080);
    EXPECT_EQ(Settings::decimal("server.slow"), 0.5f);
    // Not in the file, so this is the default.
    EXPECT_EQ(Settings::number("server.patience"), 30);
    // The file holds a number where a text is due: the answer is empty and the log says why.
    EXPECT_EQ(Settings::text("phone.language"), "");
    EXPECT_EQ(log.count("phone.language has the wrong type"), 1);

    // The variable's name is the key in capitals, with an underscore for the dot, behind a prefix.
    // It takes effect without another load.
    setenv("QUILLMARCH_SERVER_PORT", "9090", 1);
    EXPECT_EQ(Settings::number("server.port"), 9090);
    Settings::put("server.port", "1");
    EXPECT_EQ(Settings::number("server.port"), 1);
    EXPECT_TRUE(Settings::isOn("server.port"));
    unsetenv("QUILLMARCH_SERVER_PORT");
}

TEST(Settings, AMissingOrBrokenFileStopsNobody) {
    const TemporaryFolder folder;
    const Log::Catcher log;
    Settings::load(folder.path("a.toml"));
    EXPECT_EQ(Settings::text("server.address"), "local");
    std::ofstream(folder.path("a.toml")) << "[server]\naddress = = \"here\"\n";
    Settings::load(folder.path("a.toml"));
    EXPECT_EQ(log.count("a.toml, line 2"), 1);
    EXPECT_EQ(Settings::text("server.address"), "local");
}

TEST(Settings, AllHaveADefault) {
    const Log::Catcher log;
    Settings::load("");
    // The path is relative, so the test must run in the folder that holds this file. The file's
    // top level may hold nothing but sections, since as_table gives null for a plain value.
    for (const auto& [section, settings] : toml::parse_file("quillmarch.toml")) {
        for (const auto& [name, value] : *settings.as_table())
            Settings::text(std::string(section) + "." + std::string(name));
    }
    // The message is built only if the check fails, so front is not called on an empty list.
    EXPECT_TRUE(log.errors().empty()) << log.errors().front();
}
