/*
 * Records events in a device diary and compares all lines at the end, so a repeated event would
 * show up as an extra line. The folder is fresh, since what was told once must not be remembered
 * from an earlier test.
 */
#include "game/core/EventRecord.h"

#include <gtest/gtest.h>

#include "engine/platform/Device.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "engine/storage/TemporaryFolder.h"
#include "game/core/Config.h"

TEST(EventRecord, TellsSomeThingsOnlyOnce) {
    const TemporaryFolder device;
    Files::setDataFolder(device.path());
    Settings::put("secrets.attribution_key", "theirs");
    const Device::Diary diary;
    for (int round = 0; round < 2; ++round) {
        EventRecord::RecordRegist();
        EventRecord::CustomEvent("tea", true);
    }
    // cake is asked for on the test server and off it, yet one line is expected.
    Config::UseTestServer = true;
    EventRecord::CustomEvent("cake", true);
    Config::UseTestServer = false;
    EventRecord::CustomEvent("cake", true);
    EventRecord::TrackEvent("stage_fail", "order", "7", "seconds", "61");
    const std::vector<std::string> told{"record connect key=theirs store=GooglePlay",
                                        "record registration method=Kavel value=1", "record R7315_tea",
                                        "record R7315_cake", "record stage_fail order=7 seconds=61"};
    EXPECT_EQ(diary.lines, told);
}
