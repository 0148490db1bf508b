/*
 * Turns a square or round shape, stretched by its extent, into points on the canvas and clips the
 * list to them.
 */
#include "engine/render/SpriteMask.h"

#include <algorithm>
#include <array>

COMPONENT(SpriteMask);

std::span<const Vec2> SpriteMask::clip(DrawList& list) const {
    const Matrix toCanvas = list.state().view * object().matrix();
    std::array<Vec2, 24> shape;
    const std::size_t count = isRound ? shape.size() : 4;
    for (std::size_t i = 0; i < count; ++i) {
        const float angle = 360.0f * (static_cast<float>(i) + 0.5f) / static_cast<float>(count);
        // Four corners lie at 45, 135, 225 and 315 degrees, where a reach of 0.707 is 0.5 along
        // each axis.
        const float reach = isRound ? 0.5f : std::sqrt(0.5f);
        shape[i] = toCanvas * (direction(angle) * reach * extent);
    }
    // A mirroring matrix turns the order of the points round, and reversing them restores it.
    if (toCanvas.determinant() < 0.0f)
        std::reverse(shape.begin(), shape.begin() + static_cast<std::ptrdiff_t>(count));
    return list.clipTo({shape.data(), count});
}

void SpriteMask::visitFields(FieldVisitor& visitor) {
    visitor.value("size", extent);
    visitor.value("round", isRound);
}
