#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// Premultiplied RGBA, the first row on top.
struct Image {
    Image() = default;
    Image(int width, int height)
        : width(width), height(height), pixels(static_cast<std::size_t>(width) * height) {}

    std::uint32_t& at(int x, int y) { return pixels[static_cast<std::size_t>(y) * width + x]; }
    std::uint32_t at(int x, int y) const { return pixels[static_cast<std::size_t>(y) * width + x]; }
    std::string_view bytes() const {
        return {reinterpret_cast<const char*>(pixels.data()), pixels.size() * 4};
    }
    // Half as wide and high.
    Image half() const;
    // Adds rows of one colour below until the image is that high.
    void growTo(int newHeight, std::uint32_t colour);
    // Lays another image over this one; it must fit.
    void cover(const Image& image, int left, int top);

    int width = 0;
    int height = 0;
    std::vector<std::uint32_t> pixels;
};

// Throws when the text is no drawing.
Image drawSvg(const std::string& svg, int width, int height);
void writePng(const Image& image, const std::string& file);
