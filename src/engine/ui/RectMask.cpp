/*
 * Clips drawing to the rectangle's corners on the canvas, from onDrawBegin() until onDrawEnd()
 * pops the state pushed there.
 */
#include "engine/ui/RectMask.h"

#include <algorithm>
#include <array>

#include "engine/render/DrawList.h"

COMPONENT(RectMask);

void RectMask::onDrawBegin(DrawList& list) {
    const Rect area = rect().area();
    const Matrix toCanvas = list.state().view * object().matrix();
    std::array<Vec2, 4> shape{toCanvas * area.min, toCanvas * Vec2{area.max.x, area.min.y},
                              toCanvas * area.max, toCanvas * Vec2{area.min.x, area.max.y}};
    // Mirroring turns the order of the corners round; this gives the clip the same winding either
    // way.
    if (toCanvas.determinant() < 0.0f) std::reverse(shape.begin(), shape.end());  // mirrored
    const std::span<const Vec2> clip = list.clipTo(shape);
    list.push().clip = clip;
}

void RectMask::onDrawEnd(DrawList& list) { list.pop(); }
