#include "engine/ui/Image.h"

#include <array>

COMPONENT(Image);

namespace {
// Where a ray from the middle of the unit square meets its edge. Turns go clockwise from the top, 1 is a whole one.
Vec2 edgeAt(float turns) {
    const Vec2 ray = direction(90.0f - 360.0f * turns);
    return Vec2{0.5f, 0.5f} + ray * (0.5f / std::max(std::abs(ray.x), std::abs(ray.y)));
}
}  // namespace

void Image::setColor(const Color& color) {
    hasColor = hasColor || color != tint;
    tint = color;
}

void Image::setPicture(const Picture* picture) {
    if (shown == picture) return;
    shown = picture;
    rect().touchLayouts();
}

void Image::setNativeSize() {
    if (shown) rect().setSize(shown->size);
}

void Image::setFillAmount(float share) { amount = std::isfinite(share) ? std::clamp(share, 0.0f, 1.0f) : 0.0f; }

Vec2 Image::preferredSize(float) { return shown ? shown->size : Vec2{}; }

void Image::visitFields(FieldVisitor& visitor) {
    Graphic::visitFields(visitor);
    visitor.value("picture", shown);
    visitor.value("fill", fill);
    visitor.value("fillAmount", amount);
    visitor.value("fillReversed", isReversed);
    visitor.value("grey", grey);
    bool isNative = false;
    visitor.value("nativeSize", isNative);
    if (isNative) setNativeSize();
}

void Image::onDraw(DrawList& list) {
    if (tint.alpha <= 0.0f || amount <= 0.0f || (!shown && !hasColor)) return;
    const Look look{tint, grey ? 1.0f : 0.0f};
    if (fill == Fill::Round && amount < 1.0f) return drawSector(list, look);
    if (hasBorder()) return drawFrame(list, look);
    drawPart(list, look);
}

bool Image::hasBorder() const { return shown && (shown->borderMin != Vec2{} || shown->borderMax != Vec2{}); }

Rect Image::filledPart() const {
    Rect part{{0.0f, 0.0f}, {1.0f, 1.0f}};
    float& end = fill == Fill::Vertical ? (isReversed ? part.min.y : part.max.y) : (isReversed ? part.min.x : part.max.x);
    if (fill == Fill::Horizontal || fill == Fill::Vertical) end = isReversed ? 1.0f - amount : amount;
    return part;
}

// Corners keep their size as long as there is room, the edges between them stretch. What stretches sideways only is
// shown higher or lower as a whole. A frame that is filled in part is a shorter frame, so bars keep their round ends.
void Image::drawFrame(DrawList& list, const Look& look) const {
    const Rect part = filledPart(), area{rect().area().at(part.min), rect().area().at(part.max)};
    const Vec2 borders = shown->borderMin + shown->borderMax;
    const float wanted = borders.y > 0.0f ? 1.0f : area.height() / shown->size.y;
    const float scale = std::min({wanted, area.width() / std::max(borders.x, 1.0f), area.height() / std::max(borders.y, 1.0f)});
    const Vec2 low = area.min + shown->borderMin * scale, high = area.max - shown->borderMax * scale;
    const Vec2 unit{1.0f / shown->size.x, 1.0f / shown->size.y};
    const Vec2 lowPart = shown->borderMin * unit, highPart = Vec2{1.0f, 1.0f} - shown->borderMax * unit;
    const std::array<float, 4> x{area.min.x, low.x, high.x, area.max.x}, y{area.min.y, low.y, high.y, area.max.y};
    const std::array<float, 4> u{0.0f, lowPart.x, highPart.x, 1.0f}, v{0.0f, lowPart.y, highPart.y, 1.0f};
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            const Rect place{{x[column], y[row]}, {x[column + 1], y[row + 1]}};
            if (place.width() <= 0.0f || place.height() <= 0.0f) continue;
            list.add(*shown, object().matrix(), place, look, 0.0f, {{u[column], v[row]}, {u[column + 1], v[row + 1]}});
        }
    }
}

void Image::drawPart(DrawList& list, const Look& look) const {
    const Rect part = filledPart(), area = rect().area();
    const Rect place{area.at(part.min), area.at(part.max)};
    if (shown) return list.add(*shown, object().matrix(), place, look, 0.0f, part);
    const DrawList::Corner corners[] = {{place.min, {}}, {{place.max.x, place.min.y}, {}}, {place.max, {}}, {{place.min.x, place.max.y}, {}}};
    list.add(nullptr, object().matrix(), corners, look);
}

// One convex piece for each quarter between the square's corners.
void Image::drawSector(DrawList& list, const Look& look) const {
    const Rect area = rect().area();
    const float first = isReversed ? 1.0f - amount : 0.0f, last = isReversed ? 1.0f : amount;
    const auto corner = [&area](Vec2 share) { return DrawList::Corner{area.at(share), share}; };
    for (float from = first; from < last - 1e-6f;) {
        const float nextCorner = (std::floor((from + 0.125f) / 0.25f + 1e-5f) + 1.0f) * 0.25f - 0.125f;
        const float to = std::min(last, nextCorner);
        const DrawList::Corner piece[] = {corner({0.5f, 0.5f}), corner(edgeAt(to)), corner(edgeAt(from))};
        list.add(shown, object().matrix(), piece, look);
        from = to;
    }
}
