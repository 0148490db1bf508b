#include "game/battle/land/Scenery.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/base/numbers.h"
#include "engine/render/Camera.h"
#include "engine/render/Sprite.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/land/InfiniteMap.h"
#include "game/core/Config.h"
#include "game/core/PoolMng.h"
#include "game/rules/GameMng.h"

COMPONENT(Scenery);

namespace {
// Sites lie in rows, each row half a step aside of the next one. Neighbours differ, so that every view has
// one thing that is greater than all others.
constexpr Vec2 betweenSites{7.5f, 6.8f};
constexpr std::array<std::string_view, 5> lesserSites{"orchard", "street", "yard", "camp", "copse"};
constexpr int kindsOfSites = 1 + static_cast<int>(lesserSites.size());
constexpr Vec2 astray{0.5f, 0.4f};  // from its place in the row
constexpr int gaps = 8;             // one site in so many is missing
constexpr float smallest = 0.92f, largest = 1.1f;

constexpr Vec2 plate{1.2f, 0.7f};      // of a tower, which no crown may reach over
constexpr Vec2 ofTheLane{1.1f, 0.8f};  // around each step
constexpr int highestFloor = -6;       // lies on the ground, see theme.xml
constexpr float widestSite = 5.0f;
constexpr float laneStep = 0.6f;  // as long as its picture is drawn
constexpr int stepsToVerge = 5;
constexpr float verge = 1.15f;       // from the middle of the lane
constexpr float besideCourt = 4.5f;  // of the free middle; there lanes can be seen ...
constexpr float vergesBegin = 0.8f;  // ... and so far out things grow beside them

constexpr int firstPlaces = 8;  // what lies ahead of a newcomer, all at once
constexpr float snailDistance = 9.0f;
constexpr int regions = 15;
constexpr Vec2 besideWren{0.9f, 1.2f};  // the hedge hides nothing of her

// The same place has the same luck whenever the stage is played.
Random luckOf(int column, int row) {
    const auto spread = [](int number, std::uint64_t factor) {
        return static_cast<std::uint64_t>(number) * factor;
    };
    return Random(spread(BaseGameCtrl::stage(), 0x9E3779B97F4A7C15) ^ spread(column, 0xD6E8FEB86659FD93) ^
                  spread(row, 0xC2B2AE3D27D4EB4F));
}

int within(int number, int count) { return (number % count + count) % count; }

// Counted in rows and in steps along them.
Vec2 inRows(float across, float up) { return {across * betweenSites.x, up * betweenSites.y}; }

std::string_view siteOf(int kind, int stage) {
    return kind == 0 ? "landmark" : lesserSites[within(kind + stage / 2, kindsOfSites - 1)];
}

// Never the same as beside it.
int firstPlaceOf(int column, int row) {
    constexpr int aside = 3;
    return 1 + within(aside * column + row, firstPlaces);
}

// A bend through all points.
Vec2 bend(const std::vector<Vec2>& points, std::size_t i, float share) {
    const Vec2 from = points[i], to = points[i + 1];
    const Vec2 before = i > 0 ? points[i - 1] : from, after = i + 2 < points.size() ? points[i + 2] : to;
    const float t = share, tt = t * t, ttt = tt * t;
    return from * (2.0f * ttt - 3.0f * tt + 1.0f) + (to - before) * (0.5f * (ttt - 2.0f * tt + t)) +
           to * (3.0f * tt - 2.0f * ttt) + (after - from) * (0.5f * (ttt - tt));
}

// What grows there or has been put up; nothing where it only lies or flies.
const Sprite* standing(const Object& piece) {
    const Sprite* const sprite = piece.find<Sprite>();
    return sprite && sprite->picture() && sprite->sorting().order > highestFloor ? sprite : nullptr;
}

// Sails turn on a mill and a cat sits on a roof: what moves goes with the thing that it is seen on.
template <class Is>
void takeAway(const Object& site, Is isInTheWay) {
    const auto moves = [](const Object& piece) { return piece.findInChildren<Animator>(true) != nullptr; };
    for (Object* piece : site.children()) {
        const Sprite* const thing = standing(*piece);
        if (moves(*piece) || !piece->isSelfActive() || !isInTheWay(*piece, thing)) continue;
        piece->setActive(false);
        if (!thing) continue;
        for (Object* part : site.children())
            if (moves(*part) && Canopy::seenAt(*thing).contains(part->children().front()->position()))
                part->setActive(false);
    }
}

// Half as wide as the crown.
Rect footOf(const Sprite& sprite) {
    constexpr float high = 0.2f;
    return Rect::around(sprite.object().position(), {0.5f * Canopy::seenAt(sprite).width(), high});
}

// Else there is no place on the map that the battle has its name from.
bool isOnTheRoad() { return PoolMng::battle.isStage() && BaseGameCtrl::stage() <= Config::StageCount; }

// It crawls through the whole country: in each region it has come one stage further.
bool isWhereTheSnailIs(int stage, int region) {
    return GameMng::GetMapIdx(stage - region + 1) == region && GameMng::GetMapIdx(stage - region) != region;
}
}  // namespace

void Scenery::onStarted() {
    region = std::to_string(BaseGameCtrl::region());
    land = BaseGameCtrl::land();
    const Camera* const camera = Camera::main();
    const Rect field = camera ? camera->bounds() : Rect{};
    if (freeMiddle > 0.0f) layLanes(field);
    if (field.width() > 0.0f && !PoolMng::battle.is(Fight::Debate))
        enclose({playerCtrl::nearestReached(field.min), playerCtrl::nearestReached(field.max)});
    const int columns = roundUp(field.max.x / betweenSites.x), rows = roundUp(field.max.y / betweenSites.y);
    for (int row = rows; row >= -rows; --row) {  // what stands lower is nearer
        for (int column = -columns; column <= columns; ++column) settle(column, row);
    }
    for (const Object* site : sites) canopy.add(*site);
    const int number = BaseGameCtrl::region();
    if (isWhereTheSnailIs(BaseGameCtrl::stage(), number))
        plant("snail", region, direction(360.0f * static_cast<float>(number) / regions) * snailDistance);
}

void Scenery::settle(int column, int row) {
    const float halfStep = within(row, 2) == 1 ? 0.5f : 0.0f;
    const Vec2 place = inRows(static_cast<float>(column) + halfStep, static_cast<float>(row));
    if (place.length() < freeMiddle) return;
    Random luck = luckOf(column, row);
    const int stage = BaseGameCtrl::stage();
    const int across = stage % 2 == 0 ? column : -1 - column;  // every other stage is mirrored
    constexpr int shift = 2;  // from row to row, so that the greatest things lie far from each other
    const int count = across + shift * row - 1, kind = within(count, kindsOfSites);
    if (kind != 0 && luck.below(gaps) == 0) return;
    const bool isFirst = PoolMng::battle.is(Fight::First);
    // One in view as the battle begins, the next ones far behind the horizon.
    const bool isRare = within(row, 2) == 1 && within(count, 2 * kindsOfSites) == 0;
    const bool isNamesake = kind == 0 && (isFirst || (isOnTheRoad() && isRare));
    const Vec2 aside{luck.between(-astray.x, astray.x), luck.between(-astray.y, astray.y)};
    const float size = luck.between(smallest, largest);
    const bool isMirrored = luck.below(2) == 0 && !isNamesake;  // it may bear a word
    Object* const site =
        plant(isNamesake ? "namesake" : siteOf(kind, stage), land, place + aside, size, isMirrored);
    if (!site) return;
    sites.push_back(site);
    if (isNamesake) showNamesake(*site, isFirst ? firstPlaceOf(column, row) : stage);
    for (const Room& taken : rooms) clear(*site, taken);
    for (const Vec2 step : lanes) clearLane(*site, step);
}

void Scenery::showNamesake(const Object& site, int stage) const {
    const std::string picture = fmt::format("images/map{}/place{}", region, stage);
    site.child("namesake")->find<Sprite>()->setPicture(Assets::get<Picture>(picture));
}

// From the court to all four sides, through the gaps between the sites.
void Scenery::layLanes(const Rect& field) {
    Random luck = luckOf(0, 0);
    const auto turn = [&luck] { return luck.below(2) == 0 ? 0.5f : -0.5f; };
    constexpr int fewestRows = 3;  // no end is seen of them on the smallest field
    const int rows = std::max(roundUp(field.max.y / betweenSites.y) + 1, fewestRows);
    const int halfSteps = 2 * std::max(roundUp(field.max.x / betweenSites.x), fewestRows - 1) + 1;
    for (const float way : {1.0f, -1.0f}) {
        std::vector<Vec2> along{{}, inRows(0.0f, way)}, across{{}};
        float gap = 0.0f, up = turn();
        for (int row = 2; row <= rows; ++row)
            along.push_back(inRows(gap += turn(), way * static_cast<float>(row)));
        for (int half = 2; half <= halfSteps; ++half) {
            const bool isBetweenSites = half % 2 == 1;
            across.push_back(inRows(0.5f * way * static_cast<float>(half), isBetweenSites ? 0.0f : up));
            if (isBetweenSites) up = -up;
        }
        layLane(along, luck);
        layLane(across, luck);
    }
}

void Scenery::layLane(const std::vector<Vec2>& points, Random& luck) {
    constexpr int looks = 100;  // between two points, for steps of the same length however it bends
    int step = 0;
    Vec2 from = points[0];
    for (std::size_t i = 0; i + 1 < points.size(); ++i) {
        for (int look = 1; look <= looks; ++look) {
            const Vec2 to = bend(points, i, static_cast<float>(look) / looks);
            if (distance(from, to) < laneStep) continue;
            const Vec2 place = (from + to) * 0.5f, way = (to - from).normalised();
            from = to;
            if (place.length() < freeMiddle - besideCourt) continue;
            if (Object* const piece = plant("lane", land, place))
                piece->setRotation(degrees(std::atan2(way.y, way.x)));
            lanes.push_back(place);
            if (++step % stepsToVerge != 0 || place.length() < vergesBegin * freeMiddle) continue;
            const Vec2 aside = Vec2{-way.y, way.x} * (luck.below(2) == 0 ? verge : -verge);
            const float size = luck.between(0.9f, 1.1f);
            if (Object* const made = plant("laneside", land, place + aside, size, luck.below(2) == 0))
                sites.push_back(made);
        }
    }
}

// Where Wren can go no further stands a hedge. Monsters know holes in it.
void Scenery::enclose(const Rect& field) {
    const Rect line{field.min - besideWren, field.max + Vec2{besideWren.x, 0.0f}};
    const auto plantRow = [this](std::string_view thing, Vec2 from, Vec2 way, float length,
                                 float pieceLength) {
        const int pieces = roundUp(length / pieceLength);
        for (int i = 0; i <= pieces; ++i)
            plant(thing, region, from + way * (length * static_cast<float>(i) / static_cast<float>(pieces)));
    };
    for (const float y : {line.min.y, line.max.y})
        plantRow("hedge", {line.min.x, y}, {1.0f, 0.0f}, line.width(), 1.5f);
    for (const float x : {line.min.x, line.max.x})
        plantRow("hedgeAside", {x, line.min.y}, {0.0f, 1.0f}, line.height(), 2.4f);
}

Object* Scenery::plant(std::string_view thing, std::string_view whose, Vec2 place, float size,
                       bool isMirrored) {
    const Template* const asset = Assets::get<Template>(fmt::format("prefabs/lands/{}_{}", thing, whose));
    if (!asset) return nullptr;
    Object& made = asset->create(&object());
    made.setPosition(place);
    made.setScale({isMirrored ? -size : size, size});
    made.setActive(false);
    things.push_back(&made);
    return &made;
}

void Scenery::makeRoom(Vec2 place, float reach) {
    rooms.push_back({place, reach});
    for (const Object* site : sites) clear(*site, rooms.back());
}

void Scenery::clear(const Object& site, const Room& room) {
    if (distance(site.position(), room.place) > widestSite + room.reach) return;
    const Rect ofTower = Rect::around(room.place, plate);
    takeAway(site, [&](const Object& piece, const Sprite* thing) {
        return distance(piece.position(), room.place) < room.reach ||
               (thing && Canopy::seenAt(*thing).overlaps(ofTower));
    });
}

void Scenery::clearLane(const Object& site, Vec2 step) {
    if (distance(site.position(), step) > widestSite) return;
    const Rect trodden = Rect::around(step, ofTheLane);
    takeAway(site,
             [&](const Object&, const Sprite* thing) { return thing && footOf(*thing).overlaps(trodden); });
}

void Scenery::onFrame(float) {
    canopy.update();
    if (shownFor == InfiniteMap::viewRect) return;
    shownFor = InfiniteMap::viewRect;
    for (Object* thing : things) thing->setActive(shownFor.contains(thing->position()));
}
