/*
 * Draws SVG into pixels, works on them and writes them as PNG. Cairo works directly in the memory
 * of an Image, so red and blue are swapped after drawing and again before writing. In between, the
 * colours stay multiplied by alpha, which lets half average and cover blend each channel in the
 * same way.
 */
#include "pack/pictures/Image.h"

#include <librsvg/rsvg.h>

#include <algorithm>
#include <memory>
#include <stdexcept>

namespace {
using Surface = std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)>;

// Cairo keeps red and blue the other way round. Doing it twice changes nothing.
std::uint32_t swapRedAndBlue(std::uint32_t pixel) {
    return (pixel & 0xFF00FF00u) | (pixel & 0xFFu) << 16 | (pixel >> 16 & 0xFFu);
}

// Each channel is rounded by itself: 255, 255, 0 and 0 give 512 / 4 = 128. The most is 1022 / 4 =
// 255, so nothing spills into the next channel.
std::uint32_t average(std::uint32_t a, std::uint32_t b, std::uint32_t c, std::uint32_t d) {
    std::uint32_t result = 0;
    for (int shift = 0; shift < 32; shift += 8) {
        const std::uint32_t sum =
            (a >> shift & 255u) + (b >> shift & 255u) + (c >> shift & 255u) + (d >> shift & 255u);
        result |= (sum + 2) / 4 << shift;
    }
    return result;
}
}  // namespace

// An odd last row or column is dropped: a width of 5 becomes 2.
Image Image::half() const {
    Image result(width / 2, height / 2);
    for (int y = 0; y < result.height; ++y)
        for (int x = 0; x < result.width; ++x)
            result.at(x, y) = average(at(2 * x, 2 * y), at(2 * x + 1, 2 * y), at(2 * x, 2 * y + 1),
                                      at(2 * x + 1, 2 * y + 1));
    return result;
}

void Image::growTo(int newHeight, std::uint32_t colour) {
    if (newHeight <= height) return;
    height = newHeight;
    // Rows lie one after the other, so with the same width new pixels at the end are new rows at
    // the bottom.
    pixels.resize(static_cast<std::size_t>(width) * height, colour);
}

void Image::cover(const Image& image, int left, int top) {
    for (int y = 0; y < image.height; ++y)
        for (int x = 0; x < image.width; ++x) {
            std::uint32_t& below = at(left + x, top + y);
            // What is above hides its share of what is below: alpha 128 over 255 leaves 127 of it,
            // together 255. The limit of 255 below keeps a channel from running into its
            // neighbour.
            const std::uint32_t above = image.at(x, y), rest = 255 - (above >> 24);
            std::uint32_t result = 0;
            for (int shift = 0; shift < 32; shift += 8)
                result |= std::min((above >> shift & 255u) + (below >> shift & 255u) * rest / 255, 255u)
                          << shift;
            below = result;
        }
}

Image drawSvg(const std::string& svg, int width, int height) {
    GError* problem = nullptr;
    // Holds problem by reference, because the calls to the library set it later. The message is
    // copied before the error is freed.
    const auto check = [&problem](bool isFine) {
        if (isFine) return;
        const std::string text = problem ? problem->message : "no reason given";
        g_clear_error(&problem);
        throw std::runtime_error(text);
    };
    const auto* data = reinterpret_cast<const guint8*>(svg.data());
    const std::unique_ptr<RsvgHandle, decltype(&g_object_unref)> drawing(
        rsvg_handle_new_from_data(data, svg.size(), &problem), g_object_unref);
    check(drawing != nullptr);

    // Starts out clear. It must outlive the surface, which draws into its pixels without owning
    // them.
    Image image(width, height);
    auto* pixels = reinterpret_cast<unsigned char*>(image.pixels.data());
    const Surface surface(
        cairo_image_surface_create_for_data(pixels, CAIRO_FORMAT_ARGB32, width, height, width * 4),
        cairo_surface_destroy);
    const std::unique_ptr<cairo_t, decltype(&cairo_destroy)> painter(cairo_create(surface.get()),
                                                                     cairo_destroy);
    // The drawing is scaled to fit this area, so the same SVG can be drawn at any size.
    const RsvgRectangle area{0.0, 0.0, static_cast<double>(width), static_cast<double>(height)};
    check(rsvg_handle_render_document(drawing.get(), painter.get(), &area, &problem));
    // Cairo must be done with the pixels before we change them ourselves.
    cairo_surface_flush(surface.get());
    for (std::uint32_t& pixel : image.pixels) pixel = swapRedAndBlue(pixel);
    return image;
}

void writePng(const Image& image, const std::string& file) {
    // Swapped in a copy, so that the caller's image stays as it is.
    Image copy = image;
    for (std::uint32_t& pixel : copy.pixels) pixel = swapRedAndBlue(pixel);
    auto* pixels = reinterpret_cast<unsigned char*>(copy.pixels.data());
    const Surface surface(cairo_image_surface_create_for_data(pixels, CAIRO_FORMAT_ARGB32, copy.width,
                                                              copy.height, copy.width * 4),
                          cairo_surface_destroy);
    if (cairo_surface_write_to_png(surface.get(), file.c_str()) != CAIRO_STATUS_SUCCESS)
        throw std::runtime_error("can't write " + file);
}
