/*
 * Works out a rectangle's size and hanging point from its parent's rectangle, the anchors, the
 * pivot and the added size. The object's local position is what is stored; the anchored position
 * is that minus the hook. Since fit() moves the hook, callers hand it the anchored position to
 * keep, and it writes the local position anew. When the area has changed, it goes on to the
 * children and wakes the layouts.
 */
#include "engine/ui/UiRect.h"

#include "engine/ui/Layout.h"

COMPONENT(UiRect);

Rect UiRect::bounds() const {
    const Rect own = area();
    Rect all{centre(), centre()};
    // All four corners count, since a turned rectangle may reach furthest with any of them.
    for (const Vec2 corner : {own.min, own.max, Vec2{own.min.x, own.max.y}, Vec2{own.max.x, own.min.y}}) {
        all = all.with(object().toWorld(corner));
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
    // Offsets of 10 and 110 on one axis add 100, and with the pivot in the middle the anchored
    // position is 10 + 50 = 60.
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
    // Sets both anchors at once, but only if a new value came in; otherwise anchors that lie apart
    // would be pulled together here.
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
    // fit() has shifted the object along with its hook; this takes back the shift but leaves the
    // new size.
    if (keepsPlace) object().setLocalPosition(place);
    touchLayouts();
}

// Takes its size and place from the parent's rectangle, and so does everything that hangs on this one.
void UiRect::fit(Vec2 anchored) {
    const UiRect* const around = outer();
    const Rect space = around ? around->area() : Rect{};
    const Vec2 spread = highAnchor - lowAnchor;
    // In a parent 400 wide with its pivot in the middle, anchors at 0.5 and 1 and an own pivot of
    // 0.5 give the share 0.75, so the hook is at x 100. An added width of -20 then makes the
    // extent 200 - 20 = 180.
    hook = space.at(lowAnchor + spread * pivotShare);
    setAnchoredPosition(anchored);
    extent = space.size() * spread + added;
    // Children depend on the area alone, not on where it lies, so a mere move stops here.
    if (area() == told) return;
    told = area();
    for (const Object* part : object().children()) {
        if (UiRect* const inner = part->find<UiRect>()) inner->fit(inner->anchoredPosition());
    }
    touchLayouts();
}

UiRect* UiRect::outer() const {
    const Object* const parent = object().parent();
    return parent ? parent->find<UiRect>() : nullptr;
}

// ---- layouts ----

void UiRect::touchLayouts() const {
    if (layout) layout->touch();
    if (arrangedBy) arrangedBy->touch();
    const UiRect* const around = outer();
    if (around && around->layout) around->layout->touch();
}

Vec2 UiRect::preferredSize(float width) const {
    Vec2 wanted, ordered;
    for (Component* component : object().components()) {
        UiPart* const part = dynamic_cast<UiPart*>(component);
        if (!part) continue;
        const Vec2 size = part->preferredSize(width);
        // What a LayoutElement asks for goes before the wishes of other parts, for each axis by
        // itself, and 0 means no wish. Ordered 0 by 40 and wanted 120 by 20 give 120 by 40.
        Vec2& known = &part->type() == &typeOf<LayoutElement>() ? ordered : wanted;
        known = larger(known, size);
    }
    const auto first = [](float one, float other, float last) {
        return one > 0.0f ? one : other > 0.0f ? other : last;
    };
    return {first(ordered.x, wanted.x, extent.x), first(ordered.y, wanted.y, extent.y)};
}
