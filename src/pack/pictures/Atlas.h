#pragma once
#include <vector>

#include "pack/pictures/Image.h"

// Puts many images onto few square pages. Around each image its edge pixels go on for a while, so that
// neither a neighbour nor emptiness shines through when the page is shown smaller.
class Atlas {
public:
    static constexpr int size = 1024;
    static constexpr int smallestLevel = 128;

    struct Place {
        std::size_t page = 0;
        int x = 0;
        int y = 0;
    };

    // Fills pages best when the highest images come first.
    Place add(const Image& image);
    const std::vector<Image>& pages() const { return images; }  // each as high as it is filled

private:
    // Everything stands on a grid of the smallest level's pixels: each of them belongs to one image.
    static constexpr int cell = size / smallestLevel;
    static constexpr int edge = cell / 2;

    struct Floor {
        int heights[size / cell] = {};  // how far each column of cells is taken
    };
    struct Spot {
        int column = 0;
        int row = size;
    };

    static Spot lowestSpot(const Floor& floor, int columns);
    static void copy(const Image& image, Image& page, int left, int top);

    std::vector<Image> images;
    std::vector<Floor> floors;
};
