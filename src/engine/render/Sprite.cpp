/*
 * Places a picture around its pivot and adds it to the draw list. Without a picture the area is
 * empty and nothing is drawn.
 */
#include "engine/render/Sprite.h"

#include "engine/render/Pictures.h"

COMPONENT(Sprite);

void Sprite::setPicture(Name path) { shown = Pictures::current().use(path); }

Rect Sprite::area() const {
    if (!shown) return {};
    const Vec2 size = ownSize == Vec2{} ? shown->size / 100.0f : ownSize;
    Rect place{-shown->pivot * size, (Vec2{1.0f, 1.0f} - shown->pivot) * size};
    // A pivot of 0.25 on a width of 2 spans -0.5 to 1.5 and, flipped, -1.5 to 0.5, so the pivot
    // stays in place.
    if (flipX) place = {{-place.max.x, place.min.y}, {-place.min.x, place.max.y}};
    if (flipY) place = {{place.min.x, -place.max.y}, {place.max.x, -place.min.y}};
    return place;
}

void Sprite::draw(DrawList& list, const Look& look, float depth) {
    if (!shown) return;
    Rect place = area();
    // area() only moves the rectangle; corners passed crosswise mirror the picture in it.
    if (flipX) std::swap(place.min.x, place.max.x);
    if (flipY) std::swap(place.min.y, place.max.y);
    list.add(*shown, object().matrix(), place, look, depth);
}

void Sprite::visitFields(FieldVisitor& visitor) {
    Visual::visitFields(visitor);
    visitor.value("picture", shown);
    visitor.value("size", ownSize);
    visitor.value("flipX", flipX);
    visitor.value("flipY", flipY);
}
