#pragma once
#include "engine/base/Vec2.h"

// The window in pixels, and the canvas that fills it: 750 units wide, as high as the window asks, origin in
// the middle.
struct Screen {
    static constexpr float canvasWidth = 750.0f;

    int width = 750;
    int height = 1334;
    int cutAbove = 0;  // pixels that a camera or round corners take
    int cutBelow = 0;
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
    // A pixel, counted from the upper left corner, as a point of the canvas.
    Vec2 toCanvas(Vec2 pixel) const {
        return Vec2{pixel.x - static_cast<float>(width) / 2.0f, static_cast<float>(height) / 2.0f - pixel.y} *
               unitsPerPixel();
    }
};
