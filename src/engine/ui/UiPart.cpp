/*
 * Passes a graphic's colour and touch fields to a visitor, and works out the matrix it is drawn
 * with.
 */
#include "engine/ui/UiPart.h"

#include "engine/render/DrawList.h"

void Graphic::visitFields(FieldVisitor& visitor) {
    Color color = tint;
    visitor.value("color", color);
    // Goes through the virtual setColor(), so that a derived part can react to the new colour.
    if (color != tint) setColor(color);
    visitor.value("alpha", tint.alpha);
    visitor.value("catchesTouches", isSolid);
}

Matrix Graphic::shownAt(const DrawList& list) const {
    const Matrix& own = object().matrix();
    if (!list.state().isMirrored) return own;
    // Sends x to 2c - x, which leaves the centre c in place: with c at 10, 13 becomes 7.
    return own * Matrix::of({2.0f * rect().area().centre().x, 0.0f}, 0.0f, {-1.0f, 1.0f});
}
