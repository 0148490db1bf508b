/*
 * Turns the positions a stage names into strips outside the view and draws random points from
 * them. UpdateSpawnPosition rebuilds the strips, so it has to run before choose and again once the
 * view has moved. Both choose and RandomPointArround draw through chooseFrom, which trades a strip
 * that touches the dragon's rectangle for one beside it. ahead draws from RandomPointArround until
 * a point suits the way.
 */
#include "game/battle/stage/SpawnPlaces.h"

#include <algorithm>
#include <array>

#include "game/core/Util.h"

namespace {
constexpr float depth = 5.0f;   // of a strip that a stage names
constexpr float narrow = 2.0f;  // of those that surround the view and the dragon

Rect moved(const Rect& strip, Vec2 way) { return {strip.min + way, strip.max + way}; }

// A strip that is named in the middle of the view goes to the nearest edge beyond which nobody sees it.
Rect outOfSight(const Rect& strip, Vec2 position, const Rect& view) {
    if (!strip.overlaps(view)) return strip;
    if (std::abs(20.0f * position.y) > 0.5f) return moved(strip, {0.0f, view.max.y - strip.min.y});
    // The shift puts the strip's right edge on the view's left one: with a view from -10 and a
    // strip from -12 to 8, it moves by -18 and then reaches from -30 to -10.
    if (strip.min.x < view.min.x) return moved(strip, {view.min.x - strip.max.x, 0.0f});
    return moved(strip, {view.max.x - strip.min.x, 0.0f});
}

Vec2 somewhereIn(const Rect& area, Random& chance) {
    // x is drawn before y; keep that order, or the same seed gives other points.
    const float x = chance.share();
    return area.at({x, chance.share()});
}
}  // namespace

void SpawnPlaces::UpdateSpawnPosition(const Rect& view) {
    strips.clear();
    for (const Vec2 position : positions) {
        // One strip for each position, in the same order, so Place::strip is also the index of the
        // position.
        const std::optional<Rect> beside = Util::GetSpawnRect(position, view);
        strips.push_back(beside ? *beside
                                : outOfSight(Rect::around(position, {view.width(), depth}), position, view));
    }
}

SpawnPlaces::Place SpawnPlaces::choose(Random& chance) const { return chooseFrom(strips, chance); }

Vec2 SpawnPlaces::RandomPointArround(const Rect& view, Random& chance) const {
    const Rect all{view.min - Vec2{narrow, narrow}, view.max + Vec2{narrow, narrow}};
    // Left and right take the corners, the other two just the view's width, so the four don't
    // overlap. Each is as likely as the others, whatever its area.
    const std::array sides{Rect{all.min, {view.min.x, all.max.y}}, Rect{{view.max.x, all.min.y}, all.max},
                           Rect{{view.min.x, all.min.y}, {view.max.x, view.min.y}},
                           Rect{{view.min.x, view.max.y}, {view.max.x, all.max.y}}};
    return chooseFrom(sides, chance).point;
}

Vec2 SpawnPlaces::ahead(const Rect& view, Random& chance, Vec2 walk) const {
    constexpr int tries = 16;
    constexpr float near = narrow + 1.0f;  // outside the view
    constexpr float straight = 0.7f;       // so far they may be beside the way
    const Rect edge{view.min - Vec2{near, near}, view.max + Vec2{near, near}};
    const Vec2 dragon = dragonRect.centre(), middle = view.centre();
    const Vec2 way = walk.normalised();
    const auto leadsThroughIt = [&](Vec2 place) {
        // Both vectors have length 1, so more than 0.7 means within about 45 degrees of the walk,
        // seen from the middle of the view.
        if (way != Vec2{}) return edge.contains(place) && (place - middle).normalised().dot(way) > straight;
        // A product of 0 or less means that the place and the dragon lie on opposite sides of the
        // middle.
        return edge.contains(place) &&
               (view.contains(dragon) || (place - middle).dot(dragon - middle) <= 0.0f);
    };
    Vec2 place = RandomPointArround(view, chance);
    // Fifteen more draws at the most, after which the last one is taken even if it doesn't suit.
    for (int i = 1; i < tries && !leadsThroughIt(place); ++i) place = RandomPointArround(view, chance);
    return place;
}

SpawnPlaces::Place SpawnPlaces::chooseFrom(std::span<const Rect> from, Random& chance) const {
    const int strip = chance.below(static_cast<int>(from.size()));
    const Rect& chosen = from[strip];
    // One touch is enough to replace the whole strip, yet the index that goes back is still that
    // of the strip drawn.
    return {somewhereIn(chosen.overlaps(dragonRect) ? besideDragon(chosen) : chosen, chance), strip};
}

// What a strip has in common with the dragon's area, moved out over the side that is nearest.
Rect SpawnPlaces::besideDragon(const Rect& strip) const {
    const Rect& area = dragonRect;
    const Rect common = strip.common(area);
    const Vec2 middle = area.centre(), corner = common.min, size = common.size();
    const float height = area.width();
    const std::array<std::pair<Vec2, Rect>, 4> sides{{
        {{area.min.x, middle.y}, {{area.min.x - narrow, corner.y}, {area.min.x, corner.y + height}}},
        {{middle.x, area.min.y}, {{corner.x, area.min.y - narrow}, {corner.x + size.x, area.min.y}}},
        {{area.max.x, middle.y}, {{area.max.x, corner.y}, {area.max.x + narrow, corner.y + height}}},
        {{middle.x, area.max.y}, {{corner.x, area.max.y}, {corner.x + size.x, area.max.y + narrow}}},
    }};
    const auto isNearer = [centre = common.centre()](const auto& one, const auto& other) {
        return (one.first - centre).squaredLength() < (other.first - centre).squaredLength();
    };
    // Squared distances order the sides as well as real ones. For a dragon from -10 to 10 and -9
    // to 11, an overlap centred on (-8, 1) is 4 from the left side and 164 or more from the
    // others, so it goes left. On a tie the earlier side in the array wins.
    return std::min_element(sides.begin(), sides.end(), isNearer)->second;
}
