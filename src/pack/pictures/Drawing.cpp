/*
 * Turns the JSON lines that describe pictures into trimmed images. readDrawings fills in the
 * description and draw adds the image and its position. The canvas is larger than the picture by
 * the margin on every side, so positions found on it are shifted back by the margin at the end.
 */
#include "pack/pictures/Drawing.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <sstream>
#include <stdexcept>

#include "pack/package/Package.h"
#include "pack/pictures/drawOnce.h"

namespace {
struct Area {
    int left, top, right, bottom;
};

// What is to be seen, and one clear pixel around it where the canvas has one, so that turned edges stay soft.
Area seenArea(const Image& image) {
    // Starts inside out, so that the first visible pixel sets all four sides. A clear image 100
    // pixels wide ends with left 99 and right 1, by which draw knows that nothing is to be seen.
    Area area{image.width, image.height, 0, 0};
    for (int y = 0; y < image.height; ++y)
        for (int x = 0; x < image.width; ++x) {
            if (image.at(x, y) >> 24 == 0) continue;
            area = {std::min(area.left, x), std::min(area.top, y), std::max(area.right, x + 1),
                    std::max(area.bottom, y + 1)};
        }
    return {std::max(area.left - 1, 0), std::max(area.top - 1, 0), std::min(area.right + 1, image.width),
            std::min(area.bottom + 1, image.height)};
}

// The drawing goes on beyond its margin. What goes on in the next picture has a narrow one, and the soft tip
// of an outline doesn't count.
bool isCutOff(const Image& image, int margin) {
    // Up to three pixels at the rim with an alpha above 40 are let pass, and with a margin of two
    // or less nothing counts as cut off. A corner lies on two sides and counts twice.
    constexpr int bleed = 2, tip = 3;
    constexpr std::uint32_t faint = 40;
    const auto seen = [&image](int x, int y) { return image.at(x, y) >> 24 > faint ? 1 : 0; };
    int reaching = 0;
    for (int y = 0; y < image.height; ++y) reaching += seen(0, y) + seen(image.width - 1, y);
    for (int x = 0; x < image.width; ++x) reaching += seen(x, 0) + seen(x, image.height - 1);
    return margin > bleed && reaching > tip;
}

Image cut(const Image& image, const Area& area) {
    Image part(area.right - area.left, area.bottom - area.top);
    for (int y = 0; y < part.height; ++y)
        std::copy_n(&image.pixels[static_cast<std::size_t>(area.top + y) * image.width + area.left],
                    part.width, &part.pixels[static_cast<std::size_t>(y) * part.width]);
    return part;
}
}  // namespace

// Fields read with at must be there, or parsing ends with an exception; those read with value have
// a default.
std::vector<Drawing> readDrawings(const std::string& lines) {
    std::vector<Drawing> drawings;
    std::istringstream text(lines);
    for (std::string line; std::getline(text, line);) {
        const auto json = nlohmann::json::parse(line);
        Drawing& drawing = drawings.emplace_back();
        json.at("path").get_to(drawing.path);
        json.at("group").get_to(drawing.group);
        json.at("width").get_to(drawing.width);
        json.at("height").get_to(drawing.height);
        json.at("margin").get_to(drawing.margin);
        drawing.endsAtMargin = json.value("endsAtMargin", false);
        json.at("pivot").get_to(drawing.pivot);
        json.at("borders").get_to(drawing.borders);
        drawing.isDirected = json.value("isDirected", false);
        drawing.detail = json.value("detail", 1.0f);
        json.at("svg").get_to(drawing.svg);
        // Taken from the whole line, so a change to any field, not just to the SVG, makes a new
        // source.
        drawing.source = fingerprint(line);
    }
    return drawings;
}

void draw(Drawing& drawing) {
    try {
        const Image whole =
            drawOnce(drawing.svg, drawing.width + 2 * drawing.margin, drawing.height + 2 * drawing.margin);
        const int margin = drawing.margin;
        // With a width of 100 and a margin of 10 the canvas is 120 wide. A picture that ends at
        // its margin is cut to columns 10 up to 110, whatever lies beyond. Otherwise, if the first
        // visible column is 7, the cut starts at 6 and left becomes -4.
        const Area seen = drawing.endsAtMargin
                              ? Area{margin, margin, margin + drawing.width, margin + drawing.height}
                              : seenArea(whole);
        if (seen.right <= seen.left) throw std::runtime_error("nothing is to be seen");
        if (!drawing.endsAtMargin && isCutOff(whole, margin))
            throw std::runtime_error("needs a wider margin");
        drawing.image = cut(whole, seen);
        drawing.left = seen.left - margin;
        drawing.top = seen.top - margin;
    } catch (const std::exception& error) {
        throw std::runtime_error(drawing.path + ": " + error.what());
    }
}
