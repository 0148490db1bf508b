#include "game/battle/land/Scenery.h"

#include <fmt/format.h>

#include <algorithm>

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
constexpr Vec2 cellSize{5.0f, 4.48f};
constexpr float astray = 1.2f;  // from the middle of its cell
constexpr float room = 2.4f;    // around what must not be hidden ...
constexpr float large = 4.6f;   // ... by something as high as a landmark
constexpr float smallest = 0.85f, largest = 1.2f;
constexpr int groups = 4;                      // and now and then what the stage has its name from
constexpr int firstPlaces = 8;                 // what lies ahead of a newcomer, all at once
constexpr int chances = 11, groupChances = 9;  // all other cells stay empty

// So far apart that one screen never shows two landmarks.
constexpr int columnsToLandmark = 3, rowsToLandmark = 5;

constexpr Vec2 seenAtOnce{-2.6f, 7.0f};  // from Kettle, as the battle begins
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

// Never the same as beside it.
int firstPlaceOf(int column, int row) {
    constexpr int aside = 3, farthest = 100 * firstPlaces;
    return 1 + (farthest + aside * column + row) % firstPlaces;
}

bool hasLandmark(int column, int row) {
    if (column % columnsToLandmark != 0) return false;
    return (row + luckOf(column, 0).below(rowsToLandmark)) % rowsToLandmark == 0;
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
    // First, so that nothing else stands on it.
    if (field.width() > 0.0f && !PoolMng::battle.is(Fight::Debate))
        enclose({playerCtrl::nearestReached(field.min), playerCtrl::nearestReached(field.max)});
    if (isOnTheRoad()) plantPlace(seenAtOnce, BaseGameCtrl::stage());
    const int columns = roundUp(field.max.x / cellSize.x), rows = roundUp(field.max.y / cellSize.y);
    for (int column = -columns; column <= columns; ++column) {
        for (int row = -rows; row <= rows; ++row) sow(column, row);
    }
    const int number = BaseGameCtrl::region();
    if (isWhereTheSnailIs(BaseGameCtrl::stage(), number))
        plant("snail", region, direction(360.0f * static_cast<float>(number) / regions) * snailDistance,
              room);
}

void Scenery::sow(int column, int row) {
    Random luck = luckOf(column, row);
    const Vec2 middle = Vec2{static_cast<float>(column), static_cast<float>(row)} * cellSize;
    if (middle.length() < freeMiddle) return;
    if (hasLandmark(column, row)) {
        if (isFree(middle)) plant("landmark", land, middle, large);
        return;
    }
    if (luck.below(chances) >= groupChances) return;
    const float aside = luck.between(-astray, astray);
    const Vec2 place = middle + Vec2{aside, luck.between(-astray, astray)};
    if (!isFree(place)) return;
    const int group = luck.below(groups + 1);
    if (group == 0 && isOnTheRoad()) return plantPlace(place, BaseGameCtrl::stage());
    if (group <= 1 && PoolMng::battle.is(Fight::First)) return plantPlace(place, firstPlaceOf(column, row));
    const std::string& grownHere = luck.below(3) == 0 ? region : land;  // among what people have put there
    Object* const made = plant("group" + std::to_string(std::max(group, 1)), grownHere, place, room);
    if (!made) return;
    const float size = luck.between(smallest, largest);
    made->setScale({luck.below(2) == 0 ? -size : size, size});
}

void Scenery::plantPlace(Vec2 place, int stage) {
    Object* const made = plant("place", region, place, room);
    const std::string picture = fmt::format("images/map{}/place{}", region, stage);
    if (made) made->find<Sprite>()->setPicture(Assets::get<Picture>(picture));
}

// Where Wren can go no further stands a hedge. Monsters know holes in it.
void Scenery::enclose(const Rect& field) {
    const Rect line{field.min - besideWren, field.max + Vec2{besideWren.x, 0.0f}};
    const auto plantRow = [this](std::string_view thing, Vec2 from, Vec2 way, float length,
                                 float pieceLength) {
        const int pieces = roundUp(length / pieceLength);
        for (int i = 0; i <= pieces; ++i)
            plant(thing, region, from + way * (length * static_cast<float>(i) / static_cast<float>(pieces)),
                  0.0f);
    };
    for (const float y : {line.min.y, line.max.y})
        plantRow("hedge", {line.min.x, y}, {1.0f, 0.0f}, line.width(), 1.5f);
    for (const float x : {line.min.x, line.max.x})
        plantRow("hedgeAside", {x, line.min.y}, {0.0f, 1.0f}, line.height(), 2.4f);
}

void Scenery::makeRoom(Vec2 place) {
    rooms.push_back(place);
    std::erase_if(things, [place](Object* thing) {
        const bool isInTheWay = distance(thing->position(), place) < room;
        if (isInTheWay) destroy(thing);
        return isInTheWay;
    });
}

bool Scenery::isFree(Vec2 place) const {
    constexpr float besides = 1.8f;  // enough for what somebody drops
    return std::ranges::none_of(
        things, [place](const Object* thing) { return distance(thing->position(), place) < besides; });
}

Object* Scenery::plant(std::string_view thing, std::string_view whose, Vec2 place, float needed) {
    if (std::ranges::any_of(rooms, [&](Vec2 taken) { return distance(taken, place) < needed; }))
        return nullptr;
    const Template* const asset = Assets::get<Template>(fmt::format("prefabs/lands/{}_{}", thing, whose));
    if (!asset) return nullptr;
    Object& made = asset->create(&object());
    made.setPosition(place);
    made.setActive(false);
    things.push_back(&made);
    return &made;
}

void Scenery::onFrame(float) {
    if (shownFor == InfiniteMap::viewRect) return;
    shownFor = InfiniteMap::viewRect;
    for (Object* thing : things) thing->setActive(shownFor.contains(thing->position()));
}
