#pragma once
#include <array>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/base/Vec2.h"

// All that one frame shows, from the back to the front, as the renderer wants it: convex shapes, each one's
// corners side by side.
struct DrawnShapes {
    struct Vertex {
        Vec2 place;                        // on the canvas
        Vec2 at;                           // in the page
        std::array<std::uint8_t, 4> tint;  // premultiplied
        std::uint8_t page;
        std::uint8_t channel : 4;  // 0: a picture, 1 to 4: a letter, 5: plain white
        std::uint8_t level : 4;    // of the page: the next one is half as large
        std::uint8_t grey, glow;
        float edge;  // of a letter; the gain of a picture
        float sharp;
    };

    std::size_t size() const { return ends.size(); }
    std::span<const Vertex> corners(std::size_t shape) const;
    Rect bounds(std::size_t shape) const;
    // Fills the list with where it differs from another frame, as a few rectangles: a quiet screen saves most
    // by drawing no more than these. One rectangle with all of the canvas when most of it differs.
    void changesTo(const DrawnShapes& next, const Rect& canvas, std::vector<Rect>& areas) const;

    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> ends;  // of each shape's corners
};
