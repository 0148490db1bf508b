#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Color.h"

// Pixels in memory: red, green, blue and alpha, not premultiplied, the first row on top.
struct Pixels {
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> pixels;

    Color at(int x, int y) const;
    // The colours times alpha, in the middle of a larger picture whose frame repeats the edge: neighbours in
    // a page must not shine through.
    std::vector<std::uint8_t> premultiplied(int fullWidth, int fullHeight, int margin) const;
    // For what is too large to be shown whole.
    Pixels halved() const;
    // False when the file can't be written, which is logged.
    bool writePng(const std::string& file) const;
    // A file's content, for pictures that are sent on.
    std::string jpeg() const;
    // From the content of a PNG or JPEG file. None when it is no picture or a huge one.
    static std::optional<Pixels> fromFile(std::string_view content);
};
