#pragma once
#include "engine/base/Name.h"
#include "engine/base/Vec2.h"

// A part of an atlas page, known by its content path.
struct Picture {
    Name path;
    int page = -1;  // in the renderer's row of pages
    Rect area;      // within the page, from 0 to 1, counted from its upper left corner; min is the
                    // lower left corner of the picture, so its y is the larger one
    Vec2 size;      // in pixels: one unit on a canvas, 0.01 units in the world
    // Where its pixels lie, as shares of the size. Trimmed pictures fill less than 0 to 1; outline and shadow
    // of frames and buttons reach beyond it, so that the size is that of the face and layouts need not know
    // about shadows.
    Rect drawn{{}, {1.0f, 1.0f}};
    Vec2 pivot{0.5f, 0.5f};  // from 0 to 1, measured from the lower left corner
    // Edges that a nine-part frame does not stretch: left and bottom, right and top.
    Vec2 borderMin, borderMax;
    // An arrow or the like, which points the other way on a mirrored sheet.
    bool isDirected = false;
    // Set by whoever draws it, or would if it were there. Those of a group share it.
    bool* isWanted = nullptr;
};
