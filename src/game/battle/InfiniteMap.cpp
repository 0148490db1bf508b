#include "game/battle/InfiniteMap.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/render/Sprite.h"
#include "engine/template/Assets.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/Util.h"

COMPONENT(InfiniteMap);

namespace {
constexpr float margin = 5.0f;
constexpr float tileScale = 1.5f;
constexpr Vec2 tileSize = Vec2{5.0f, 4.48f} * tileScale;
constexpr int tileOrder = -4;

// By StageTable::Map.
constexpr std::array<std::string_view, 15> lands{"grass", "grass", "grass", "sand", "sand", "snow", "sand", "grass",
                                                 "snow",  "ash",   "ash",   "grass", "sand", "sand", "snow"};

std::string landOf(int stage) {
    const StageTable* const row = ExcelDB::Instance().StageTable(stage);
    const int map = std::clamp(row ? row->Map : 1, 1, static_cast<int>(lands.size()));
    return "lands/" + std::string(lands[static_cast<std::size_t>(map - 1)]);
}
}  // namespace

void InfiniteMap::onStarted() {
    land = landOf(BaseGameCtrl::stage);
    if (court) court->setPicture(Assets::get<Picture>(land + "-court"));
    onFrame(0.0f);
}

void InfiniteMap::onFrame(float) {
    viewRect = Util::ViewRect(-margin);
    const Vec2 lowerLeft{std::floor(viewRect.min.x / tileSize.x), std::floor(viewRect.min.y / tileSize.y)};
    if (tiles.empty() || lowerLeft != first) place(lowerLeft);
}

// One column and row more than the view needs, wherever it begins.
void InfiniteMap::place(Vec2 firstTile) {
    first = firstTile;
    const int columns = static_cast<int>(viewRect.width() / tileSize.x) + 2;
    const int rows = static_cast<int>(viewRect.height() / tileSize.y) + 2;
    for (int i = 0; i < columns * rows; ++i) {
        const Vec2 cell = first + Vec2{static_cast<float>(i % columns) + 0.5f, static_cast<float>(i / columns) + 0.5f};
        tile(static_cast<std::size_t>(i)).setPosition(cell * tileSize);
    }
}

Sprite& InfiniteMap::tile(std::size_t number) {
    if (number == tiles.size()) {
        Sprite& made = Object::create("tile", &object()).add<Sprite>();
        made.setPicture(Assets::get<Picture>(land));
        made.setSorting("ground", tileOrder);
        made.object().setScale(tileScale);
        tiles.push_back(&made);
    }
    return *tiles[number];
}
