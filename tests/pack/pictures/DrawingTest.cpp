/*
 * Feeds small picture modules to the describing program and checks the drawings made from its
 * output, or its complaint if it refuses. It needs node and the root of the source tree as working
 * directory.
 */
#include "pack/pictures/Drawing.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/storage/TemporaryFolder.h"
#include "pack/package/Command.h"

namespace {
const std::string tools = "assets/pictures/draw/";

// What the describing program says about a folder with this module.
std::string describe(const std::string& module) {
    const TemporaryFolder folder;
    std::ofstream(folder.path("test.mjs")) << "import { picture, box, icon } from '"
                                           << std::filesystem::absolute(tools + "base.mjs").string() << "';\n"
                                           << "export const group = 'test';\n"
                                           << module;
    testing::internal::CaptureStderr();
    try {
        const std::string lines = outputOf({"node", tools + "describe.mjs", folder.path()});
        // The text is dropped, but the capture has to end here, or the next call could not start
        // one.
        testing::internal::GetCapturedStderr();
        return lines;
    } catch (const std::exception&) {
        return testing::internal::GetCapturedStderr();
    }
}
}  // namespace

TEST(Drawing, IsTrimmedAndMayReachBeyondItsSize) {
    std::vector<Drawing> drawings =
        readDrawings(describe("export const pictures = [picture('Assets/a.png', 40, 20, box(0, 0, 48, 10, 0, "
                              "'#FF0000'), { pivot: [0.5, 0] })];"));
    ASSERT_EQ(drawings.size(), 1u);
    draw(drawings[0]);
    const Drawing& drawing = drawings[0];
    // One clear pixel stays on each side. The drawing's 0|0 lies on the pivot, here in the middle of the
    // lower edge.
    EXPECT_EQ(drawing.left, -5);
    // The box is centred on the pivot, 20 from the left and 20 from the top. So left is 20 - 24 -
    // 1 = -5 and top is 20 - 5 - 1 = 14; 48 by 10 grows to 50 by 12.
    EXPECT_EQ(drawing.top, 14);
    EXPECT_EQ(drawing.image.width, 50);
    EXPECT_EQ(drawing.image.height, 12);
    EXPECT_EQ(drawing.image.at(1, 1), 0xFF0000FFu) << "red comes first";
}

TEST(Drawing, BrokenDescriptionsAreNamed) {
    const std::pair<const char*, const char*> cases[] = {
        {"export const pictures = [picture('a.png', 4, 4, '')];", "test.mjs: \"a.png\" is no content path"},
        {"export const pictures = [1, 2].map(() => picture('Assets/a.png', 4, 4, ''));",
         "Assets/a.png is already in test.mjs"},
        {"export const pictures = [picture('Assets/a.png', 4, 4, box(0, 0, 1, undefined))];",
         "Assets/a.png has a hole"},
        {"export const pictures = [picture('Assets/a.png', 4, 4, '', { borders: [2, 0, 2, 0] })];",
         "nothing to stretch"},
        {"export const pictures = [picture('Assets/a.png', 4, 4, icon('no:fire', 0, 0, 4))];",
         "test.mjs:3: there are no icons \"no:\""},
        {"export const pictures = [", "test.mjs: "},
    };
    for (const auto& [module, complaint] : cases)
        EXPECT_NE(describe(module).find(complaint), std::string::npos) << module;
}
