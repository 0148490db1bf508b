#pragma once
#include <gtest/gtest.h>
#include <unistd.h>

#include <cstdlib>
#include <string>
#include <vector>

#include "engine/storage/TemporaryFolder.h"
#include "server/world/SqlConnection.h"

// A PostgreSQL that is started when the first test asks for it, and ends with the program.
class SharedDatabase {
public:
    // For tests that run with a file (false) and with this one (true). ./check installs what it needs, ./play
    // does not.
    static auto orFile() {
        return testing::ValuesIn(openPostgres ? std::vector{false, true} : std::vector{false});
    }
    // With nothing in it.
    static std::string empty() {
        static const SharedDatabase one;
        openPostgres(one.address)->run("drop schema public cascade; create schema public");
        return one.address;
    }

private:
    SharedDatabase() {
        const std::string start =
            "tools/database start " + folder.path("it") + " " + std::to_string(getpid()) + " > /dev/null";
        if (std::system(("chmod 711 " + folder.path() + " && " + start).c_str())) std::abort();
    }
    ~SharedDatabase() {
        [[maybe_unused]] const int result = std::system(("tools/database stop " + folder.path("it")).c_str());
    }

    const TemporaryFolder folder;
    const std::string address = "postgresql:///postgres?user=postgres&host=" + folder.path("it");
};
