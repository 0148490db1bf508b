#include "engine/render/Pixels.h"

#include <gtest/gtest.h>

#include <cstdio>  // which jpeglib.h forgets

#include <jpeglib.h>

TEST(Pixels, BecomeAPictureThatOthersCanRead) {
    Pixels green{16, 8, {}};
    for (int i = 0; i < 16 * 8; ++i) green.pixels.insert(green.pixels.end(), {0, 200, 0, 255});
    const std::string file = green.jpeg();
    jpeg_decompress_struct job{};
    jpeg_error_mgr errors{};
    job.err = jpeg_std_error(&errors);
    jpeg_create_decompress(&job);
    jpeg_mem_src(&job, reinterpret_cast<const unsigned char*>(file.data()), file.size());
    jpeg_read_header(&job, TRUE);
    jpeg_start_decompress(&job);
    unsigned char row[16 * 3] = {};
    JSAMPROW rows = row;
    jpeg_read_scanlines(&job, &rows, 1);
    EXPECT_EQ(job.output_width, 16u);
    EXPECT_EQ(job.output_height, 8u);
    EXPECT_LT(row[0], 5);
    EXPECT_NEAR(row[1], 200, 5);
    jpeg_destroy_decompress(&job);
}
