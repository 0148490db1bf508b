#pragma once
#include <algorithm>

#include "engine/base/Vec2.h"

// The window in pixels, and the canvas that fills it: 750 units wide, as high as the window asks, origin in
// the middle.
struct Screen {
    static constexpr float canvasWidth = 750.0f;

    // Nothing is drawn for less height than phones have. So a window that is wider, as when it fills a
    // desktop, stays black on both sides.
    static Screen within(int width, int height) {
        const int beside = std::max(width - height * 9 / 16, 0) / 2;
        return {.width = std::max(width - 2 * beside, 1), .height = std::max(height, 1), .beside = beside};
    }

    int width = 750;
    int height = 1334;
    int cutAbove = 0;  // pixels that a camera or round corners take
    int cutBelow = 0;
    int beside = 0;  // pixels of the window to the left, and as many to the right
    bool operator==(const Screen&) const = default;

    float unitsPerPixel() const { return canvasWidth / static_cast<float>(width); }
    Vec2 canvasSize() const { return {canvasWidth, static_cast<float>(height) * unitsPerPixel()}; }
    Rect canvas() const { return Rect::around({}, canvasSize()); }
    // Where nothing important is hidden.
    Rect safeArea() const {
        const Rect all = canvas();
        const Vec2 below{0.0f, static_cast<float>(cutBelow)}, above{0.0f, static_cast<float>(cutAbove)};
        return {all.min + below * unitsPerPixel(), all.max - above * unitsPerPixel()};
    }
    Vec2 windowSize() const { return {static_cast<float>(width + 2 * beside), static_cast<float>(height)}; }
    // A pixel, counted from the upper left corner of the window, as a point of the canvas.
    Vec2 toCanvas(Vec2 pixel) const {
        const Vec2 middle = windowSize() / 2.0f;
        return Vec2{pixel.x - middle.x, middle.y - pixel.y} * unitsPerPixel();
    }
};
