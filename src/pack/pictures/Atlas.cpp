/*
 * Packs images by remembering for each column of cells how far down the page is taken. add tries
 * the pages in order, lets the image rest on the lowest stretch that is wide enough and opens a
 * new page when none has room. The place returned is that of the image itself, inside its border
 * of repeated pixels.
 */
#include "pack/pictures/Atlas.h"

#include <algorithm>
#include <stdexcept>

Atlas::Spot Atlas::lowestSpot(const Floor& floor, int columns) {
    Spot best;
    for (int column = 0; column + columns <= size / cell; ++column) {
        const int row = *std::max_element(floor.heights + column, floor.heights + column + columns);
        if (row < best.row) best = {column, row};
    }
    return best;
}

Atlas::Place Atlas::add(const Image& image) {
    // Rounds up with the border: 20 pixels and 4 on either side are 28, which takes 4 cells of 8.
    const auto cells = [](int length) { return (length + 2 * edge + cell - 1) / cell; };
    const int columns = cells(image.width), rows = cells(image.height);
    // Without this check the loop below would open pages forever.
    if (columns > size / cell || rows > size / cell) throw std::runtime_error("larger than a page");
    for (std::size_t page = 0;; ++page) {
        if (page == images.size()) {
            images.emplace_back(size, 0);
            floors.emplace_back();
        }
        const Spot spot = lowestSpot(floors[page], columns);
        if (spot.row + rows > size / cell) continue;
        std::fill_n(floors[page].heights + spot.column, columns, spot.row + rows);
        images[page].growTo((spot.row + rows) * cell, 0);
        copy(image, images[page], spot.column * cell, spot.row * cell);
        return {page, spot.column * cell + edge, spot.row * cell + edge};
    }
}

void Atlas::copy(const Image& image, Image& page, int left, int top) {
    const auto roundedUp = [](int length) { return (length + 2 * edge + cell - 1) / cell * cell; };
    for (int y = 0; y < roundedUp(image.height); ++y)
        for (int x = 0; x < roundedUp(image.width); ++x)
            page.at(left + x, top + y) =
                image.at(std::clamp(x - edge, 0, image.width - 1), std::clamp(y - edge, 0, image.height - 1));
}
