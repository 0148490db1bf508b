/*
 * Hangs a region's air on its object and keeps it as large as the view. onStarted creates the
 * region's template and puts the skies of the day inside it. onFrame scales that one root, so
 * skies that addFor brings later grow with it. A region without a template leaves air null, and
 * onFrame and addFor then do nothing.
 */
#include "game/battle/land/Weather.h"

#include <algorithm>

#include "engine/render/Particles.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/stage/today.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/names/sounds/battle.h"
#include "game/rules/GameMng.h"

COMPONENT(Weather);

namespace {
constexpr Vec2 drawnFor{9.7f, 17.2f};  // units that were seen

// A bad day has a sky of its own, from which falls what is wrong, and so has each difficulty.
std::vector<std::string> skiesOfToday() {
    // A difficulty of 0 or more shuts out the day's own skies: 2 gives just "worse2". Below 0, two
    // burdens give two rains and a single "bad" after them.
    if (GameCtrl::diff() >= 0) return {"worse" + std::to_string(GameCtrl::diff())};
    std::vector<std::string> skies;
    for (const TodaysChange& change : changesOfToday())
        if (change.isBurden) skies.push_back("rains-" + change.icon);
    if (!skies.empty()) skies.push_back("bad");
    return skies;
}
}  // namespace

void Weather::onStarted() {
    const Template* const asset = Assets::get<Template>("prefabs/lands/map" + BaseGameCtrl::land());
    if (!asset) return;
    air = &asset->create(&object());
    for (const std::string& sky : skiesOfToday())
        if (const Template* const over = Assets::get<Template>("prefabs/lands/" + sky)) over->create(air);
}

void Weather::onFrame(float) {
    if (!air) return;
    const Vec2 seen = Util::ViewRect(0.0f).size();
    // The larger ratio wins, so that both directions are filled: a view of 19.4 by 17.2 wants 2,
    // not 1.
    const float wanted = std::max(seen.x / drawnFor.x, seen.y / drawnFor.y);
    air->setScale(wanted / object().scale().x);  // a camera that looks further has grown itself
}

void Weather::addFor(float seconds, std::string_view sky) {
    const Template* const over = air ? Assets::get<Template>("prefabs/lands/" + std::string(sky)) : nullptr;
    if (over) start(clearUp(&over->create(air), seconds));
}

Routine Weather::clearUp(Ref<Object> sky, float seconds) {
    constexpr float untilAllHasFallen = 4.0f;
    co_await waitSeconds(seconds);
    // The sky may have gone during a wait, so it is tested again after each one.
    if (Particles* const falling = sky ? sky->find<Particles>() : nullptr) falling->stop();
    co_await waitSeconds(untilAllHasFallen);
    if (sky) destroy(sky);
}

void Weather::thunder() { SoundManager::Instance().PlaySound(sounds::thunder); }
