/*
 * Covers the view with a grid of ground tiles and things standing on them, so that the battlefield
 * shows no edge. onFrame finds the cell at the view's lower left corner, and when that changes,
 * cover lays the same tiles out anew from there. What a cell shows follows from its coordinates
 * and the stage's pictures, so nothing is stored about places left behind.
 */
#include "game/battle/InfiniteMap.h"

#include <algorithm>
#include <cmath>

#include "engine/render/Pictures.h"
#include "engine/render/Sprite.h"
#include "engine/template/Assets.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/Util.h"

COMPONENT(InfiniteMap);

namespace {
constexpr float margin = 5.0f;
constexpr Vec2 tileSize{5.0f, 4.48f};
constexpr int tileOrder = -4;

constexpr int groundKinds = 4;
constexpr std::array things{"small", "medium", "large"};
constexpr float freeAround = 7.0f;  // nothing stands that near to the dragon

// The same cell has the same luck whenever it is seen.
Random luckOf(Vec2 cell) {
    // Through int first, since a negative float cast straight to unsigned is undefined. Two
    // different factors keep cells such as {1, 2} and {2, 1} apart.
    const auto spread = [](float number, std::uint64_t factor) {
        return static_cast<std::uint64_t>(static_cast<int>(number)) * factor;
    };
    return Random(spread(cell.x, 0xD6E8FEB86659FD93) ^ spread(cell.y, 0xC2B2AE3D27D4EB4F));
}
}  // namespace

void InfiniteMap::onStarted() {
    const StageTable* const stage = ExcelDB::Instance().StageTable(BaseGameCtrl::stage);
    group = "map" + std::to_string(stage ? stage->Map : 1);
    if (court) court->setPicture(Assets::get<Picture>(picture("court")));
    onFrame(0.0f);
}

void InfiniteMap::onDestroyed() { Pictures::current().releaseGroup(group); }

std::string InfiniteMap::picture(const std::string& name) const { return "images/" + group + "/" + name; }

void InfiniteMap::onFrame(float) {
    viewRect = Util::ViewRect(-margin);
    // Floor, not a cast: -0.1 has to become cell -1, or a strip at the left would stay bare.
    const Vec2 lowerLeft{std::floor(viewRect.min.x / tileSize.x), std::floor(viewRect.min.y / tileSize.y)};
    if (tiles.empty() || lowerLeft != first) cover(lowerLeft);
}

// One column and row more than the view needs, wherever it begins.
void InfiniteMap::cover(Vec2 firstCell) {
    first = firstCell;
    // A width of 23 gives 4 + 2 = 6 columns, or 30 units: less than 5 of them lie before the left
    // edge, so the rest still reaches across.
    const int columns = static_cast<int>(viewRect.width() / tileSize.x) + 2;
    const int rows = static_cast<int>(viewRect.height() / tileSize.y) + 2;
    while (static_cast<int>(tiles.size()) < columns * rows) tiles.push_back(makeTile());
    for (int i = 0; i < columns * rows; ++i) {
        lay(tiles[static_cast<std::size_t>(i)],
            first + Vec2{static_cast<float>(i % columns), static_cast<float>(i / columns)});
    }
}

void InfiniteMap::lay(const Tile& tile, Vec2 cell) const {
    // The order of draws is part of the look: an extra draw changes whatever is drawn after it in
    // the cell.
    Random luck = luckOf(cell);
    tile.ground->setPicture(
        Assets::get<Picture>(picture("ground" + std::to_string(1 + luck.below(groundKinds)))));
    tile.ground->setPosition((cell + Vec2{0.5f, 0.5f}) * tileSize);
    for (Sprite* thing : tile.things) {
        thing->setPicture(
            Assets::get<Picture>(picture(things[static_cast<std::size_t>(luck.below(things.size()))])));
        const float x = luck.share();
        thing->setPosition((cell + Vec2{x, luck.share()}) * tileSize);
        // Set both ways, since a thing hidden here is reused in other cells. At {3, 4} the length
        // is 5 and it is hidden, at {6, 8} it shows.
        thing->object().setActive(thing->position().length() > freeAround);
    }
}

InfiniteMap::Tile InfiniteMap::makeTile() {
    Tile tile{&Object::create("tile", &object()).add<Sprite>(), {}};
    tile.ground->setSorting("ground", tileOrder);
    for (Sprite*& thing : tile.things) {
        thing = &Object::create("thing", &object()).add<Sprite>();
        thing->setSorting("creature", 0);
    }
    return tile;
}
