#include "engine/render/DrawList.h"

#include <algorithm>
#include <bit>
#include <cassert>
#include <cmath>

#include "engine/base/Log.h"
#include "engine/render/Pages.h"

namespace {
using Vertex = DrawList::Vertex;
constexpr std::uint8_t plainWhite = 5;
constexpr auto away = static_cast<std::uint8_t>(-1);  // the page of a picture that is on its way
constexpr Vec2 nowhere[1]{};                          // a clip shape without area: nothing is shown

std::uint8_t byte(float share) {
    return static_cast<std::uint8_t>(std::clamp(share, 0.0f, 1.0f) * 255.0f + 0.5f);
}

std::array<std::uint8_t, 4> premultiplied(Color color, const DrawList::State& state) {
    const float all = std::clamp(color.alpha * state.alpha, 0.0f, 1.0f);
    if (state.isGrey)
        color.red = color.green = color.blue = 0.3f * color.red + 0.59f * color.green + 0.11f * color.blue;
    return {byte(color.red * all), byte(color.green * all), byte(color.blue * all), byte(all)};
}

// Letters without colour are paler too, or their dark outlines would stand out.
Color faded(const Color& color) { return mix(color, Color(), 0.35f).withAlpha(color.alpha); }

// Layer, order and depth as one number that grows from the back to the front.
std::uint64_t sortingKey(int layer, int order, float depth) {
    const auto bits = std::bit_cast<std::uint32_t>(depth + 0.0f);
    const std::uint32_t rising = bits & 0x80000000u ? ~bits : bits | 0x80000000u;
    const auto place = static_cast<std::uint64_t>(std::clamp(order, -32768, 32767) + 32768);
    return static_cast<std::uint64_t>(layer & 255) << 48 | place << 32 | rising;
}

Vertex between(const Vertex& from, const Vertex& to, float share) {
    Vertex made = from;
    made.place = mix(from.place, to.place, share);
    made.at = mix(from.at, to.at, share);
    for (std::size_t i = 0; i < made.tint.size(); ++i) {
        made.tint[i] = static_cast<std::uint8_t>(mix(from.tint[i], to.tint[i], share) + 0.5f);
    }
    return made;
}

Vec2 between(Vec2 from, Vec2 to, float share) { return mix(from, to, share); }

Vec2 shareOf(const Rect& whole, Vec2 point) {
    return {(point.x - whole.min.x) / whole.width(), (point.y - whole.min.y) / whole.height()};
}

// Keeps the part of a convex shape for which `inside` is not negative.
template <class Corner, class Inside>
void cutOff(std::span<const Corner> shape, std::vector<Corner>& kept, Inside inside) {
    kept.clear();
    for (std::size_t i = 0; i < shape.size(); ++i) {
        const Corner& from = shape[i];
        const Corner& to = shape[i + 1 == shape.size() ? 0 : i + 1];
        const float here = inside(from), there = inside(to);
        if (here >= 0.0f) kept.push_back(from);
        if ((here < 0.0f) != (there < 0.0f)) kept.push_back(between(from, to, here / (here - there)));
    }
}

float areaOf(std::span<const Vertex> shape, Vec2 Vertex::* place) {
    float twice = 0.0f;
    for (std::size_t i = 2; i < shape.size(); ++i)
        twice += std::abs((shape[i - 1].*place - shape[0].*place).cross(shape[i].*place - shape[0].*place));
    return twice / 2.0f;
}

// How far to the left of the line a point lies; the unit does not matter.
float leftOf(Vec2 from, Vec2 to, Vec2 point) { return (to - from).cross(point - from); }
}  // namespace

// ---- state ----

DrawList::State& DrawList::push() {
    states.push_back(State(states.back()));
    return states.back();
}

void DrawList::pop() {
    assert(states.size() > 1);
    states.pop_back();
}

void DrawList::popTo(std::size_t depth) {
    while (states.size() > depth) {
        const bool isGroup = !groups.empty() && groups.back().depth == states.size();
        isGroup ? endGroup() : pop();
    }
}

std::span<const Vec2> DrawList::clipTo(std::span<const Vec2> shape) {
    std::vector<Vec2>&now = workingClip, &next = cutClip;
    now.assign(shape.begin(), shape.end());
    const std::span<const Vec2> outer = state().clip;
    for (std::size_t i = 0; i < outer.size(); ++i) {
        const Vec2 from = outer[i], to = outer[(i + 1) % outer.size()];
        cutOff<Vec2>(now, next, [from, to](Vec2 point) { return leftOf(from, to, point); });
        std::swap(now, next);
    }
    if (now.size() < 3 || outer.size() == 1) return nowhere;
    if (clipCount == clipShapes.size()) clipShapes.emplace_back();
    ClipShape& kept = clipShapes[clipCount++];
    const std::size_t count = std::min(now.size(), kept.size());
    std::copy_n(now.begin(), count, kept.begin());
    return {kept.data(), count};
}

void DrawList::beginGroup(int layer, int order, float depth) {
    State& inner = push();
    groups.push_back({shapes.size(), states.size(), sortingKey(layer, order, depth)});
    inner.layer = inner.order = 0;
    inner.sortsByHeight = false;
}

void DrawList::endGroup(float shine) {
    pop();
    const Group group = groups.back();
    groups.pop_back();
    const auto first = shapes.begin() + static_cast<std::ptrdiff_t>(group.firstShape);
    std::sort(first, shapes.end());
    auto number = static_cast<std::uint32_t>(group.firstShape);
    for (auto shape = first; shape != shapes.end(); ++shape) {
        shape->key = group.key;
        shape->number = number++;
    }
    if (shine > 0.0f) repeat(group, shine);
}

// Once more, before all others of its layer.
void DrawList::repeat(const Group& group, float alpha) {
    const std::uint64_t key = sortingKey(static_cast<int>(group.key >> 48), sortingLayers::shining, 0.0f);
    const std::size_t end = shapes.size();
    for (std::size_t i = group.firstShape; i < end; ++i) {
        Shape copy = shapes[i];
        const std::uint32_t from = copy.firstVertex;
        copy.key = key;
        copy.number = static_cast<std::uint32_t>(shapes.size());
        copy.firstVertex = static_cast<std::uint32_t>(corners.size());
        for (std::uint32_t corner = 0; corner < copy.vertexCount; ++corner) {
            Vertex paler = corners[from + corner];
            for (std::uint8_t& part : paler.tint) part = byte(static_cast<float>(part) / 255.0f * alpha);
            corners.push_back(paler);
        }
        shapes.push_back(copy);
    }
}

void DrawList::clear(const Rect& canvas, float unitsPerPixel) {
    assert(states.size() == 1 && groups.empty());
    states.assign(1, State());
    shapes.clear();
    corners.clear();
    clipCount = 0;
    awaited = 0;
    bounds = canvas;
    pixel = unitsPerPixel;
}

// ---- shapes ----

Vertex DrawList::paint(const Picture* picture, const Look& look) const {
    Vertex made{};
    if (picture && picture->isWanted) *picture->isWanted = true;
    made.tint = premultiplied(look.tint, state());
    made.glow = byte(look.glow);
    if (picture) {
        made.page = static_cast<std::uint8_t>(picture->page);
        made.grey = byte(state().isGrey ? 1.0f : look.grey);
        made.edge = look.gain;
    } else {
        made.channel = plainWhite;
        made.edge = -1.0f;  // a letter that is everywhere
        made.sharp = 1000.0f;
    }
    return made;
}

// For shapes that show so much of a page, as a share of its area, on each square unit of the canvas. A
// smaller level is used from half the size on; earlier ones look soft.
std::uint8_t DrawList::levelAt(float area) const {
    constexpr float half = 4.0f * 1.001f;  // what is drawn at just that size stays sharp
    float texels = area * Pages::size * Pages::size * pixel * pixel;
    std::uint8_t level = 0;
    for (; texels > half && level + 1 < Pages::levels; texels /= 4.0f) ++level;
    return level;
}

void DrawList::add(const Picture& picture, const Matrix& space, const Rect& place, const Look& look,
                   float depth, const Rect& part) {
    Rect shown = picture.drawn;
    if (part.min.x > 0.0f) shown.min.x = std::max(shown.min.x, part.min.x);
    if (part.min.y > 0.0f) shown.min.y = std::max(shown.min.y, part.min.y);
    if (part.max.x < 1.0f) shown.max.x = std::min(shown.max.x, part.max.x);
    if (part.max.y < 1.0f) shown.max.y = std::min(shown.max.y, part.max.y);
    if (shown.min.x >= shown.max.x || shown.min.y >= shown.max.y) return;
    const Rect area{picture.area.at(shareOf(picture.drawn, shown.min)),
                    picture.area.at(shareOf(picture.drawn, shown.max))};
    const Rect target{place.at(shareOf(part, shown.min)), place.at(shareOf(part, shown.max))};
    addRect(paint(&picture, look), space, target, area, depth);
}

void DrawList::add(const GlyphArea& glyph, const Matrix& space, const Rect& place, const Color& color,
                   float depth) {
    Vertex letter{};
    letter.tint = premultiplied(state().isGrey ? faded(color) : color, state());
    letter.page = static_cast<std::uint8_t>(glyph.page);
    letter.channel = static_cast<std::uint8_t>(glyph.channel + 1);
    letter.edge = glyph.edge;
    letter.sharp = glyph.sharp * (state().view * space).up.length();
    addRect(letter, space, place, glyph.area, depth);
}

void DrawList::addRect(const Vertex& paint, const Matrix& space, const Rect& place, const Rect& area,
                       float depth) {
    if (paint.tint[3] == 0) return;
    const Matrix toCanvas = state().view * space;
    const Vec2 right = toCanvas.right * place.width(), up = toCanvas.up * place.height();
    Vertex corner = paint;
    corner.level = levelAt(
        std::max(area.width() * area.width() / right.dot(right), area.height() * area.height() / up.dot(up)));
    Vertex shape[4]{corner, corner, corner, corner};
    shape[0].place = toCanvas * place.min;
    shape[1].place = shape[0].place + right;
    shape[2].place = shape[1].place + up;
    shape[3].place = shape[0].place + up;
    shape[0].at = area.min;
    shape[1].at = {area.max.x, area.min.y};
    shape[2].at = area.max;
    shape[3].at = {area.min.x, area.max.y};
    keep(shape, depth);
}

void DrawList::add(const Picture* picture, const Matrix& space, std::span<const Corner> shape,
                   const Look& look, float depth) {
    const Matrix toCanvas = state().view * space;
    const Vertex first = paint(picture, look);
    working.clear();
    for (const Corner& corner : shape) {
        Vertex& vertex = working.emplace_back(first);
        vertex.place = toCanvas * corner.place;
        vertex.at = corner.picture;
        if (corner.alpha != 1.0f) {
            vertex.tint = premultiplied(look.tint.withAlpha(look.tint.alpha * corner.alpha), state());
        }
    }
    if (picture) {
        const Rect& drawn = picture->drawn;
        const auto keepWhere = [this](auto inside) {
            cutOff<Vertex>(working, cut, inside);
            std::swap(working, cut);
        };
        keepWhere([&](const Vertex& corner) { return corner.at.x - drawn.min.x; });
        keepWhere([&](const Vertex& corner) { return corner.at.y - drawn.min.y; });
        keepWhere([&](const Vertex& corner) { return drawn.max.x - corner.at.x; });
        keepWhere([&](const Vertex& corner) { return drawn.max.y - corner.at.y; });
        for (Vertex& vertex : working) vertex.at = picture->area.at(shareOf(drawn, vertex.at));
        const std::uint8_t level = levelAt(areaOf(working, &Vertex::at) / areaOf(working, &Vertex::place));
        for (Vertex& vertex : working) vertex.level = level;
    }
    keep(working, depth);
}

bool DrawList::isOutside(std::span<const Vertex> shape) const {
    const auto all = [shape](auto isBeyond) { return std::all_of(shape.begin(), shape.end(), isBeyond); };
    return all([this](const Vertex& corner) { return corner.place.x <= bounds.min.x; }) ||
           all([this](const Vertex& corner) { return corner.place.x >= bounds.max.x; }) ||
           all([this](const Vertex& corner) { return corner.place.y <= bounds.min.y; }) ||
           all([this](const Vertex& corner) { return corner.place.y >= bounds.max.y; });
}

bool DrawList::isWithinClip(std::span<const Vertex> shape) const {
    const std::span<const Vec2> clip = state().clip;
    for (std::size_t i = 0; i < clip.size(); ++i) {
        const Vec2 from = clip[i], to = clip[i + 1 == clip.size() ? 0 : i + 1];
        for (const Vertex& corner : shape) {
            if (leftOf(from, to, corner.place) < 0.0f) return false;
        }
    }
    return true;
}

void DrawList::cutToClip() {
    const std::span<const Vec2> clip = state().clip;
    for (std::size_t i = 0; i < clip.size() && !working.empty(); ++i) {
        const Vec2 from = clip[i], to = clip[i + 1 == clip.size() ? 0 : i + 1];
        cutOff<Vertex>(working, cut,
                       [from, to](const Vertex& corner) { return leftOf(from, to, corner.place); });
        std::swap(working, cut);
    }
}

void DrawList::keep(std::span<const Vertex> shape, float depth) {
    const State& now = state();
    if (now.clip.size() == 1 || isOutside(shape)) return;
    if (!isWithinClip(shape)) {
        if (shape.data() != working.data()) working.assign(shape.begin(), shape.end());
        cutToClip();
        shape = working;
    }
    if (shape.size() < 3) return;
    if (shape.front().page == away) {
        ++awaited;
        return;
    }
    const auto number = static_cast<std::uint32_t>(shapes.size());
    shapes.push_back({sortingKey(now.layer, now.order, depth), number,
                      static_cast<std::uint32_t>(corners.size()), static_cast<std::uint32_t>(shape.size())});
    corners.insert(corners.end(), shape.begin(), shape.end());
}

DrawnShapes& DrawList::drawn() {
    if (!std::is_sorted(shapes.begin(), shapes.end())) std::sort(shapes.begin(), shapes.end());
    sorted.vertices.clear();
    sorted.ends.clear();
    for (const Shape& shape : shapes) {
        const auto first = corners.begin() + shape.firstVertex;
        sorted.vertices.insert(sorted.vertices.end(), first, first + shape.vertexCount);
        sorted.ends.push_back(static_cast<std::uint32_t>(sorted.vertices.size()));
    }
    return sorted;
}

int sortingLayers::number(Name name) {
    static const Name names[]{"ground", "effects-down", "creature", "effects", "UI"};
    const auto found = std::find(std::begin(names), std::end(names), name);
    if (found != std::end(names)) return static_cast<int>(found - std::begin(names));
    Log::errorOnce("there is no sorting layer '" + name.text() + "'");
    return ground;
}
