#include "pack/pictures/Atlas.h"

#include <gtest/gtest.h>

#include <algorithm>

// Shown at an eighth of its size, a picture must still be made of its own pixels alone, up to its very edge.
TEST(Atlas, NothingShinesThroughAtTheSmallestLevel) {
    Atlas atlas;
    struct Placed {
        Image image;
        Atlas::Place place;
    };
    std::vector<Placed> all;
    for (std::uint32_t i = 0; i < 300; ++i) {
        Image image(9 + static_cast<int>(i * 37 % 230), 300 - static_cast<int>(i));
        std::ranges::fill(image.pixels, 0xFF000000u + i * 0x010203u);
        all.push_back({image, atlas.add(image)});
    }
    ASSERT_GT(atlas.pages().size(), 1u);
    std::vector<Image> small;
    for (const Image& page : atlas.pages()) small.push_back(page.half().half().half());
    for (const auto& [image, place] : all) {
        const int right = place.x + image.width - 1, bottom = place.y + image.height - 1;
        for (const auto& [x, y] :
             {std::pair{place.x, place.y}, {right, place.y}, {place.x, bottom}, {right, bottom}})
            ASSERT_EQ(small[place.page].at(x / 8, y / 8), image.pixels[0]);
    }
}
