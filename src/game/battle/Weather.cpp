/*
 * Hangs the region's prefab beneath its own object and rescales it on each frame so that it covers
 * the view. Without a prefab for the region nothing is shown.
 */
#include "game/battle/Weather.h"

#include <algorithm>

#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/core/Util.h"
#include "game/rules/GameMng.h"

COMPONENT(Weather);

namespace {
constexpr Vec2 drawnFor{9.7f, 17.2f};  // units that were seen
}

void Weather::onStarted() {
    const Template* const asset =
        Assets::get<Template>("prefabs/lands/map" + std::to_string(BaseGameCtrl::region()));
    if (asset) air = &asset->create(&object());
}

void Weather::onFrame(float) {
    if (!air) return;
    const Vec2 seen = Util::ViewRect(0.0f).size();
    // The larger ratio wins, so that neither side shows a gap: a view of 19.4 by 17.2 needs 2. If
    // the parent has scale 2, the child gets 1.
    const float wanted = std::max(seen.x / drawnFor.x, seen.y / drawnFor.y);
    air->setScale(wanted / object().scale().x);  // a camera that looks further has grown itself
}
