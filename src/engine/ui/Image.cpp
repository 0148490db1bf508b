#include "engine/ui/Image.h"

#include <array>

#include "engine/render/Pictures.h"

COMPONENT(Image);

namespace {
// Where a ray from the middle meets the edge of a square. Turns go clockwise from the top, 1 is a whole one.
Vec2 edgeAt(float turns, float side) {
    const Vec2 ray = direction(90.0f - 360.0f * turns);
    return Vec2{0.5f, 0.5f} + ray * (0.5f * side / std::max(std::abs(ray.x), std::abs(ray.y)));
}

// A third of a frame along one side: its place, and the share of the picture that it shows.
struct Slice {
    float from, to, partFrom, partTo;
};

std::array<Slice, 3> slicesOf(float from, float to, float lowBorder, float highBorder, float size,
                              float scale) {
    const float low = lowBorder / size, high = 1.0f - highBorder / size;
    const float middle = (low + high) / 2.0f;
    const float half = std::max(high - low, 1.0f / size) / 2.0f;  // borders may meet
    const float first = from + lowBorder * scale, last = to - highBorder * scale;
    return {{{from, first, 0.0f, low}, {first, last, middle - half, middle + half}, {last, to, high, 1.0f}}};
}
}  // namespace

void Image::setColor(const Color& color) {
    tint = color;
    isFilled = true;
}

void Image::setPicture(const Picture* picture) {
    if (shown == picture) return;
    shown = picture;
    rect().touchLayouts();
}

void Image::setPicture(Name path) { setPicture(Pictures::current().use(path)); }

void Image::setNativeSize() {
    if (shown) rect().setSize(shown->size);
}

void Image::setFillAmount(float share) {
    amount = std::isfinite(share) ? std::clamp(share, 0.0f, 1.0f) : 0.0f;
}

Vec2 Image::preferredSize(float) { return shown ? shown->size : Vec2{}; }

void Image::visitFields(FieldVisitor& visitor) {
    Graphic::visitFields(visitor);
    visitor.value("filled", isFilled);
    visitor.value("picture", shown);
    visitor.value("greyPicture", greyOne);
    visitor.value("fill", fill);
    visitor.value("fillAmount", amount);
    visitor.value("fillReversed", isReversed);
    visitor.value("grey", grey);
    bool isNative = false;
    visitor.value("nativeSize", isNative);
    if (isNative) setNativeSize();
}

void Image::onDraw(DrawList& list) {
    if (tint.alpha <= 0.0f || amount <= 0.0f || (!shown && !isFilled)) return;
    if (!greyOne || !(grey || list.state().isGrey)) return draw(list, shown, {tint, grey ? 1.0f : 0.0f});
    list.push().isGrey = false;
    draw(list, greyOne, {tint});
    list.pop();
}

void Image::draw(DrawList& list, const Picture* picture, const Look& look) const {
    if (fill == Fill::Round && amount < 1.0f) return drawSector(list, picture, look);
    const bool isFrame = picture && (picture->borderMin != Vec2{} || picture->borderMax != Vec2{});
    isFrame ? drawFrame(list, *picture, look) : drawPart(list, picture, look);
}

// A bar grows from where one begins to read.
Matrix Image::space(const DrawList& list, const Picture* picture) const {
    const bool isMirrored = fill == Fill::Horizontal || (picture && picture->isDirected);
    return isMirrored ? object().matrix() : shownAt(list);
}

Rect Image::filledPart(float share) const {
    Rect part{{0.0f, 0.0f}, {1.0f, 1.0f}};
    float& end = fill == Fill::Vertical ? (isReversed ? part.min.y : part.max.y)
                                        : (isReversed ? part.min.x : part.max.x);
    if (fill == Fill::Horizontal || fill == Fill::Vertical) end = isReversed ? 1.0f - share : share;
    return part;
}

// Corners keep their size as long as there is room, the edges between them stretch. What stretches sideways
// only is shown higher or lower as a whole. A frame that is filled in part is a shorter frame, so bars keep
// their round ends, down to the smallest value.
void Image::drawFrame(DrawList& list, const Picture& picture, const Look& look) const {
    const Rect whole = rect().area();
    const Vec2 borders = picture.borderMin + picture.borderMax;
    const float wanted = borders.y > 0.0f ? 1.0f : whole.height() / picture.size.y;
    const float ends = fill == Fill::Horizontal ? std::min(borders.x * wanted / whole.width(), 1.0f) : 0.0f;
    const Rect part = filledPart(std::max(amount, ends)), area{whole.at(part.min), whole.at(part.max)};
    const float scale = std::min(
        {wanted, area.width() / std::max(borders.x, 1.0f), area.height() / std::max(borders.y, 1.0f)});
    const Matrix from = space(list, &picture);
    const Vec2 low = picture.borderMin, high = picture.borderMax, size = picture.size;
    for (const Slice& row : slicesOf(area.min.y, area.max.y, low.y, high.y, size.y, scale)) {
        for (const Slice& column : slicesOf(area.min.x, area.max.x, low.x, high.x, size.x, scale)) {
            const Rect place{{column.from, row.from}, {column.to, row.to}};
            if (place.width() <= 0.0f || place.height() <= 0.0f) continue;
            list.add(picture, from, place, look, 0.0f,
                     {{column.partFrom, row.partFrom}, {column.partTo, row.partTo}});
        }
    }
}

void Image::drawPart(DrawList& list, const Picture* picture, const Look& look) const {
    const Rect part = filledPart(amount), area = rect().area();
    const Rect place{area.at(part.min), area.at(part.max)};
    if (picture) return list.add(*picture, space(list, picture), place, look, 0.0f, part);
    const DrawList::Corner corners[] = {
        {place.min, {}}, {{place.max.x, place.min.y}, {}}, {place.max, {}}, {{place.min.x, place.max.y}, {}}};
    list.add(nullptr, space(list, picture), corners, look);
}

// One convex piece for each quarter between the square's corners. Outlines may lie outside of the rectangle.
void Image::drawSector(DrawList& list, const Picture* picture, const Look& look) const {
    const Rect area = rect().area();
    const float side = picture ? 2.0f : 1.0f;
    const float first = isReversed ? 1.0f - amount : 0.0f, last = isReversed ? 1.0f : amount;
    const auto corner = [&area](Vec2 share) { return DrawList::Corner{area.at(share), share}; };
    for (float from = first; from < last - 1e-6f;) {
        const float nextCorner = (std::floor((from + 0.125f) / 0.25f + 1e-5f) + 1.0f) * 0.25f - 0.125f;
        const float to = std::min(last, nextCorner);
        const DrawList::Corner piece[] = {corner({0.5f, 0.5f}), corner(edgeAt(to, side)),
                                          corner(edgeAt(from, side))};
        list.add(picture, space(list, picture), piece, look);
        from = to;
    }
}
