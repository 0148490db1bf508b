/*
 * Covers the ground around the camera with square pieces of one repeating painting. onStarted()
 * chooses the painting and its measures, which must be known before refreshMap() divides by
 * MapSize. onFrame() decides when to lay the ground anew, and refreshMap() then takes up all
 * pieces and lays those that the widened view needs. Pieces taken up wait in m_MapObjects under
 * their number and are used again.
 */
#include "game/battle/land/InfiniteMap.h"

#include <fmt/format.h>

#include "engine/base/numbers.h"
#include "engine/render/Sprite.h"
#include "engine/template/Assets.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/core/LoadScene.h"
#include "game/core/Util.h"
#include "game/rules/GameMng.h"

COMPONENT(InfiniteMap);

namespace {
constexpr float Range = 5.0f;
constexpr float Interval = 1.0f;   // seconds
constexpr float overlap = 0.005f;  // nothing shines through between two pieces

using Pictures = std::vector<std::string>;

std::string picturesOfRegion() { return "map" + std::to_string(BaseGameCtrl::region()); }

// The variable exists so that the table is filled as the program starts. Functions are stored, not
// names, because the region is asked for when they are called.
[[maybe_unused]] const bool isGroundKnown = [] {
    for (const char* const scene : {"AdventureScene", "RingScene", "PvpScene"})
        LoadScene::placeOf[scene] = [] { return Pictures{picturesOfRegion()}; };
    LoadScene::placeOf["GameScene"] = [] {
        const std::string place = BaseGameCtrl::placeOnRoad();
        return place.empty() ? Pictures{picturesOfRegion()} : Pictures{picturesOfRegion(), "map" + place};
    };
    LoadScene::placeOf["TowerModeScene"] = [] { return Pictures{"map10"}; };
    return true;
}();
}  // namespace

void InfiniteMap::onStarted() {
    land = BaseGameCtrl::land();
    const bool isWholeRegion = land == std::to_string(BaseGameCtrl::region());
    side = isWholeRegion ? 4 : 1;
    // A painting of four pieces a side is thus 20.48 units wide, or 40.96 in region 1; the single
    // piece of a place is 10.24.
    MapSize = isWholeRegion && land != "1" ? 5.12f : 10.24f;
    court->setPicture(picture("court"));
    refreshMap();
}

const Picture* InfiniteMap::picture(std::string_view name) const {
    return Assets::get<Picture>(fmt::format("images/map{}/{}", land, name));
}

// Once a second is enough for whoever walks; a view that is dragged or glides away does not wait.
void InfiniteMap::onFrame(float seconds) {
    const Rect seen = Util::ViewRect(0.0f);
    // Compares the bare view with the area laid last time, which reached further by Range.
    const bool isCovered = viewRect.contains(seen.min) && viewRect.contains(seen.max);
    if (BaseGameCtrl::isPlaying()) CD -= seconds;
    if (CD > 0.0f && isCovered) return;
    CD = Interval;
    refreshMap();
}

// The painting's middle lies in the middle of the world, and its rows are counted from above.
int InfiniteMap::subMapAt(int column, int row) const {
    // The remainder of a negative number is negative in C++, so side is added: column -3 gives -1,
    // then 3. With side 4, column 0 and row 0 give 2 + 4 * 1 = 6.
    const auto within = [this](int place) { return (place % side + side) % side; };
    return within(column + side / 2) + side * within(side / 2 - 1 - row);
}

void InfiniteMap::refreshMap() {
    // Taken up first, so that the same pieces can be laid again below.
    for (const auto& [number, piece] : m_Maps) DespawnSubMap(number, *piece);
    m_Maps.clear();
    viewRect = Util::ViewRect(-Range);
    // Rounded down, not towards zero: -0.1 belongs to index -1.
    const auto indexOf = [](float place) { return roundDown(place / MapSize); };
    for (int column = indexOf(viewRect.min.x); column <= indexOf(viewRect.max.x); ++column) {
        for (int row = indexOf(viewRect.min.y); row <= indexOf(viewRect.max.y); ++row) {
            const int number = subMapAt(column, row);
            const Vec2 lowerLeft = Vec2{static_cast<float>(column), static_cast<float>(row)} * MapSize;
            m_Maps.emplace_back(number, &SpwanSubMap(number, lowerLeft));
        }
    }
}

Sprite& InfiniteMap::SpwanSubMap(int number, Vec2 lowerLeft) {
    // A list for each number, since a wide view may show the same piece more than once.
    std::vector<Sprite*>& idle = m_MapObjects[number];
    if (idle.empty()) {
        Sprite& made = Object::create("piece", &object()).add<Sprite>();
        made.setPicture(picture(side == 1 ? "ground" : fmt::format("images/MAP1_{:02}", number + 1)));
        // Each number has its own order, from -100 down to -1600, which settles who lies on top
        // where neighbours overlap.
        made.setSorting("ground", -100 * number - 100);
        made.setSize({MapSize + overlap, MapSize + overlap});
        idle.push_back(&made);
    }
    Sprite& piece = *idle.back();
    idle.pop_back();
    piece.setPosition(lowerLeft);
    piece.object().setActive(true);
    return piece;
}

void InfiniteMap::DespawnSubMap(int number, Sprite& piece) {
    piece.object().setActive(false);
    m_MapObjects[number].push_back(&piece);
}
