#include "engine/ui/UiRect.h"

COMPONENT(UiRect);

Rect UiRect::bounds() const {
    const Rect own = area();
    Rect all{centre(), centre()};
    for (const Vec2 corner : {own.min, own.max, Vec2{own.min.x, own.max.y}, Vec2{own.max.x, own.min.y}}) {
        const Vec2 place = object().toWorld(corner);
        all = {{std::min(all.min.x, place.x), std::min(all.min.y, place.y)},
               {std::max(all.max.x, place.x), std::max(all.max.y, place.y)}};
    }
    return all;
}

void UiRect::setAnchors(Vec2 min, Vec2 max) {
    const Vec2 anchored = anchoredPosition();
    lowAnchor = min;
    highAnchor = max;
    fit(anchored);
}

void UiRect::setPivot(Vec2 share) {
    const Vec2 anchored = anchoredPosition();
    pivotShare = share;
    fit(anchored);
}

void UiRect::setSizeDelta(Vec2 size) {
    if (size == added || !size.isFinite()) return;
    added = size;
    fit(anchoredPosition());
}

void UiRect::setOffsets(Vec2 min, Vec2 max) {
    added = max - min;
    fit(min + added * pivotShare);
}

void UiRect::fillParent() {
    lowAnchor = {0.0f, 0.0f};
    highAnchor = {1.0f, 1.0f};
    setOffsets({}, {});
}

void UiRect::visitFields(FieldVisitor& visitor) {
    Vec2 anchored = anchoredPosition();
    Vec2 anchor = lowAnchor;
    visitor.value("anchor", anchor);
    if (anchor != lowAnchor) lowAnchor = highAnchor = anchor;
    visitor.value("anchorMin", lowAnchor);
    visitor.value("anchorMax", highAnchor);
    visitor.value("pivot", pivotShare);
    visitor.value("size", added);
    visitor.value("pos", anchored);
    bool fills = false;
    visitor.value("fillParent", fills);
    fills ? fillParent() : fit(anchored);
}

void UiRect::onRegrouped(bool keepsPlace) {
    const Vec2 place = object().localPosition();
    fit(anchoredPosition());
    if (keepsPlace) object().setLocalPosition(place);
}

// Takes its size and place from the parent's rectangle, and so does everything that hangs on this one.
void UiRect::fit(Vec2 anchored) {
    const Object* const parent = object().parent();
    const UiRect* const outer = parent ? parent->find<UiRect>() : nullptr;
    const Rect space = outer ? outer->area() : Rect{};
    const Vec2 spread = highAnchor - lowAnchor;
    hook = space.at(lowAnchor + spread * pivotShare);
    setAnchoredPosition(anchored);
    extent = space.size() * spread + added;
    if (area() == told) return;
    told = area();
    for (const Object* part : object().children()) {
        if (UiRect* const inner = part->find<UiRect>()) inner->fit(inner->anchoredPosition());
    }
}
