/*
 * Checks that pixels survive being written as a JPEG and read back, and that data which is cut
 * short or no picture at all gives an empty result.
 */
#include "engine/render/Pixels.h"

#include <gtest/gtest.h>

TEST(Pixels, ComeBackFromAPhotoUnlessItIsTorn) {
    Pixels green{16, 8, {}};
    for (int i = 0; i < 16 * 8; ++i) green.pixels.insert(green.pixels.end(), {0, 200, 0, 255});
    const std::string file = green.jpeg();
    const std::optional<Pixels> photo = Pixels::fromFile(file);
    ASSERT_TRUE(photo);
    EXPECT_EQ(photo->width, 16);
    EXPECT_EQ(photo->height, 8);
    // JPEG loses detail, but a single colour comes back within 0.02. It stores no alpha, so alpha
    // reads as 1.
    EXPECT_NEAR(photo->at(8, 4).green, 200.0f / 255.0f, 0.02f);
    EXPECT_FLOAT_EQ(photo->at(8, 4).alpha, 1.0f);
    EXPECT_FALSE(Pixels::fromFile(std::string_view(file).substr(0, 40)));
    EXPECT_FALSE(Pixels::fromFile("no picture"));
}
