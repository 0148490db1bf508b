/*
 * Draws the distance field of a glyph once, packs it into a shared page and remembers where it
 * lies. find answers from the letters it knows or calls draw, which gets a slot of the rounded
 * size from slotFor and fills its next colour channel. A full slot is given a new place on a shelf
 * of its height, and shelves are cut from strips that Pages hands out. All of it rests on one set
 * of pages and is dropped when their number changes.
 */
#include "engine/text/GlyphAtlas.h"

#include <algorithm>

#include "engine/text/distanceField.h"

namespace {
constexpr int slotStep = 8;       // as pages want it; letters of about the same size find company
constexpr int stripHeight = 256;  // some 250 letters

// Up to the next multiple of 8: 17 becomes 24, and 16 stays 16.
int roundedUp(int length) { return (length + slotStep - 1) / slotStep * slotStep; }

// From pixels of a page to shares of it. A picture's min is its lower left corner, while rows count from the
// top.
Rect shareOfPage(int x, int y, int width, int height) {
    const Vec2 lowerLeft{static_cast<float>(x), static_cast<float>(y + height)};
    const Vec2 upperRight{static_cast<float>(x + width), static_cast<float>(y)};
    return {lowerLeft / Pages::size, upperRight / Pages::size};
}
}  // namespace

GlyphAtlas& GlyphAtlas::shared() {
    static GlyphAtlas atlas;
    return atlas;
}

const GlyphAtlas::Letter& GlyphAtlas::find(const Font& font, unsigned glyph) {
    // Places on former pages mean nothing on the new ones. References that find gave out earlier
    // end here as well.
    if (pages != Pages::current().number) {
        *this = {};
        pages = Pages::current().number;
    }
    // Font number in the upper half, glyph in the lower, so equal glyph numbers of two fonts stay
    // apart.
    const std::uint64_t key = static_cast<std::uint64_t>(font.number) << 32 | glyph;
    if (const auto at = letters.find(key); at != letters.end()) return at->second;
    return letters[key] = draw(font, glyph);
}

GlyphAtlas::Letter GlyphAtlas::draw(const Font& font, unsigned glyph) {
    static DistanceField field;
    // find stores this empty letter too, so a glyph without a picture is not drawn again each
    // time.
    if (!drawField(font, glyph, field) || std::max(field.width, field.height) > Pages::size) return {};
    const int width = roundedUp(field.width);
    const int height = roundedUp(field.height);
    Slot& slot = slotFor(width, height);
    for (int y = 0; y < field.height; ++y) {
        for (int x = 0; x < field.width; ++x) {
            slot.pixels[(y * width + x) * 4 + slot.channels] = field.pixels[y * field.width + x];
        }
    }
    // The slot's kept pixels go out whole, so the letters already in its other channels are
    // written again and not lost.
    Pages::current().write(slot.page, slot.x, slot.y, width, height, slot.pixels.data());

    const auto share = [](int pixels) { return static_cast<float>(pixels) / DistanceField::size; };
    const Rect place{{share(field.left), share(field.top - field.height)},
                     {share(field.left + field.width), share(field.top)}};
    return {{slot.page, shareOfPage(slot.x, slot.y, field.width, field.height), slot.channels++}, place};
}

GlyphAtlas::Slot& GlyphAtlas::slotFor(int width, int height) {
    Slot& slot = slots[{width, height}];
    // A new slot starts with 4 used channels, so it counts as full and gets its place here at
    // first use.
    if (slot.channels == 4) place(slot, width, height);
    return slot;
}

void GlyphAtlas::place(Slot& slot, int width, int height) {
    Shelf& shelf = shelves[height];
    if (shelf.page < 0 || shelf.x + width > Pages::size) {
        // What is left of the old strip stays unused. A letter higher than 256 gets a strip of its
        // own height.
        if (used + height > strip.height) {
            strip = Pages::current().add(std::max(height, stripHeight));
            used = 0;
        }
        shelf = {strip.page, 0, strip.y + used};
        used += height;
    }
    slot.page = shelf.page;
    slot.x = shelf.x;
    slot.y = shelf.y;
    slot.channels = 0;
    // Clears the letters of the former place, which would otherwise be copied into the new one.
    slot.pixels.assign(static_cast<std::size_t>(width * height * 4), 0);
    shelf.x += width;
}
