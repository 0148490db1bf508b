// Loose pictures: what the game makes while it runs. Each lot has strips of its own.
#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

#include "engine/render/Pictures.h"

namespace {
constexpr int margin = 8;         // around each: what the smallest level of a page needs
constexpr int looseHeight = 128;  // of their strips
constexpr int squareSide = 64;

// One colour throughout. The painter tells how much each pixel covers, up to 255.
template <class Painter>
Pixels paintedSquare(std::array<std::uint8_t, 3> color, Painter alphaAt) {
    Pixels image{squareSide, squareSide, {}};
    for (int y = 0; y < squareSide; ++y) {
        for (int x = 0; x < squareSide; ++x) {
            // The fraction is cut off. A painter must stay within 0 to 255, since a float beyond
            // that has no defined value as a byte.
            const auto alpha = static_cast<std::uint8_t>(alphaAt(x, y));
            image.pixels.insert(image.pixels.end(), {color[0], color[1], color[2], alpha});
        }
    }
    return image;
}
}  // namespace

// Fills the newest strip from left to right in rows, each as high as its highest picture; gaps in
// earlier strips stay empty. With pictures 64 high, a strip of 128 takes two rows, and the third
// opens another strip. The width must not exceed a page, which add sees to.
Vec2 Pictures::takeSpace(std::vector<LooseStrip>& strips, int width, int height, int& page) {
    const auto fits = [&](LooseStrip& loose) {
        if (loose.x + width > Pages::size) {
            loose.y += std::exchange(loose.rowHeight, 0);
            loose.x = 0;
        }
        return loose.y + height <= loose.strip.height;
    };
    if (strips.empty() || !fits(strips.back()))
        strips.push_back({Pages::current().add(std::max(height, looseHeight))});
    LooseStrip& loose = strips.back();
    const Vec2 place{static_cast<float>(loose.x), static_cast<float>(loose.strip.y + loose.y)};
    page = loose.strip.page;
    loose.x += width;
    loose.rowHeight = std::max(loose.rowHeight, height);
    return place;
}

// An empty picture answers with none and changes nothing. Adding a path again writes over its
// entry in place, so pointers to it stay good.
const Picture* Pictures::add(Name path, const Pixels& pixels, Vec2 pivot, int lot) {
    const auto padded = [](int side) { return Pages::roundedUp(side + 2 * margin); };
    const int width = padded(pixels.width), height = padded(pixels.height);
    if (pixels.width < 1 || pixels.height < 1) return nullptr;
    if (width > Pages::size || height > Pages::size) {
        // Halves until it fits. Each call sets its own size on the way back, so the outermost
        // leaves the full one over fewer pixels.
        add(path, pixels.halved(), pivot, lot);
        Picture& picture = pictures[path].picture;
        picture.size = {static_cast<float>(pixels.width), static_cast<float>(pixels.height)};
        return &picture;
    }
    Entry& entry = pictures[path];
    replacePacked(entry);
    Picture& picture = entry.picture;
    const Vec2 size{static_cast<float>(pixels.width), static_cast<float>(pixels.height)};
    constexpr float pixel = 1.0f / Pages::size;
    // Measured from the area, since picture.size holds the full size of a halved picture. Rows
    // count downwards, so the lower edge, min.y, is the larger value.
    const Vec2 room =
        Vec2{picture.area.max.x - picture.area.min.x, picture.area.min.y - picture.area.max.y} / pixel;
    // The old place serves again only for the same size in the same lot. A page of -1 means that
    // its strip is gone, though the area still names it.
    if (picture.page < 0 || distance(room, size) > 0.5f || entry.lot != lot) {
        const Vec2 place = takeSpace(lots[lot].strips, width, height, picture.page) + Vec2{margin, margin};
        picture.area = {Vec2{place.x, place.y + size.y} * pixel, Vec2{place.x + size.x, place.y} * pixel};
        lots[lot].paths.push_back(path);
    }
    entry.lot = lot;
    picture.path = path;
    picture.size = size;
    picture.pivot = pivot;
    const std::vector<std::uint8_t> framed = pixels.premultiplied(width, height, margin);
    Pages::current().write(picture.page,
                           static_cast<int>(std::lround(picture.area.min.x * Pages::size)) - margin,
                           static_cast<int>(std::lround(picture.area.max.y * Pages::size)) - margin, width,
                           height, framed.data());
    return &picture;
}

// Keeps the package's picture for endLot. With its place taken out of the group, nothing that goes
// through the group's places reaches the picture that now shows other pixels.
void Pictures::replacePacked(Entry& entry) {
    if (!entry.group) return;
    std::vector<Place>& places = entry.group->places;
    const auto place = std::ranges::find(places, &entry.picture, &Place::picture);
    entry.replaced = std::make_unique<Packed>(entry.picture, std::exchange(entry.group, nullptr), *place);
    places.erase(place);
    entry.picture = {};
}

// Only marks the lot; onSceneEnd ends it. A number to which nothing was added is not in the map
// and is passed over.
void Pictures::releaseLot(int lot) {
    if (const auto found = lots.find(lot); found != lots.end()) found->second.isReleased = true;
}

void Pictures::onSceneEnd() {
    for (auto next = lots.begin(); next != lots.end();) {
        // Steps on first, since endLot takes this lot out of the map and its iterator with it.
        const auto lot = next++;
        if (lot->second.isReleased) endLot(lot->first);
    }
}

void Pictures::endLot(int number) {
    const Lot lot = std::move(lots.extract(number).mapped());
    for (const LooseStrip& loose : lot.strips) Pages::current().remove(loose.strip);
    for (const Name path : lot.paths) {
        Entry& entry = pictures[path];
        if (entry.group || entry.lot != number) continue;  // others have replaced it
        entry.picture.page = -1;
        const std::unique_ptr<Packed> packed = std::move(entry.replaced);
        if (!packed) continue;
        entry.picture = packed->picture;
        // The saved copy may name a page from before the group was last away, so that is not
        // relied on.
        entry.picture.page = -1;
        entry.group = packed->group;
        // Its pointer still holds, since entry.picture was written over and never moved.
        entry.group->places.push_back(packed->place);
        if (entry.group->state == State::Loaded) show(*entry.group, packed->place);
    }
}

// A pale square with a cross: to be noticed, but no offence in a running game.
const Picture& Pictures::standIn() {
    static const Name path = "stand-in";
    if (const Picture* made = find(path)) return *made;
    return *add(path, paintedSquare({214, 160, 214}, [](int x, int y) {
                    const bool isLine = std::abs(x - y) < 3 || std::abs(x + y + 1 - squareSide) < 3 ||
                                        std::min({x, y, squareSide - 1 - x, squareSide - 1 - y}) < 3;
                    return isLine ? 200.0f : 90.0f;
                }));
}

const Picture& Pictures::softDot() {
    static const Name path = "soft dot";
    if (const Picture* made = find(path)) return *made;
    return *add(path, paintedSquare({255, 255, 255}, [](int x, int y) {
                    // Twice the way from the middle, to keep it whole: column 31 gives -1, column
                    // 32 gives 1.
                    const Vec2 place{static_cast<float>(2 * x + 1 - squareSide),
                                     static_cast<float>(2 * y + 1 - squareSide)};
                    const float light = std::max(1.0f - place.length() / squareSide, 0.0f);
                    // Flat at both ends, steep between: a light of 0.5 gives 255 * 0.25 * 2, cut
                    // to 127.
                    return 255.0f * light * light * (3.0f - 2.0f * light);
                }));
}
