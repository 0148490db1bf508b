/*
 * Raises a segmentation fault in gtest's child process and expects the log's message there.
 */
#include "engine/base/Log.h"

#include <gtest/gtest.h>

#include <csignal>

TEST(Log, SaysWhyTheProgramHasCrashed) {
    const auto crash = [] {
        Log::keepCrashes();
        std::raise(SIGSEGV);
    };
    EXPECT_DEATH(crash(), "the game has crashed: Segmentation fault");
}
