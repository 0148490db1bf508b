/*
 * Drops up to 48 things on the battlefield, one every 0.3 seconds, once a given second of the
 * battle has come. init reads that second and the thing and listens for the time; pour then
 * announces the rain and calls letFall for each turn. A thing flies to a place chosen by nextHead,
 * and land turns it into a brief zone of damage and sometimes leaves ink.
 */
#include "game/battle/stage/OddRain.h"

#include "engine/animation/Tween.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "engine/render/Camera.h"
#include "engine/render/Sprite.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/land/Weather.h"
#include "game/battle/layers.h"
#include "game/battle/stage/Enemies.h"
#include "game/battle/zones/damageZoneCtrl.h"
#include "game/configdb/stageTables.h"
#include "game/core/AssetMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/icons.h"
#include "game/core/names/orbs.h"
#include "game/core/names/tips/battle.h"

COMPONENT(OddRain);

namespace {
constexpr int things = 48;
constexpr float betweenThings = 0.3f;
constexpr Vec2 fromTheSky{1.5f, 15.0f};
constexpr float dropSeconds = 0.8f;
constexpr float remarkSeconds = 3.0f;

constexpr int landingEffect = 252;
constexpr float bump = 1.5f;  // of a common monster's health
constexpr float dizzySeconds = 1.0f;
constexpr float splashesUntil = 0.1f;
constexpr float surprise = 0.3f;  // so often something is inside

Vec2 nextHead() {
    const Rect& view = BaseGameCtrl::viewRect();
    // Aims at a monster in view, if there is one, else at a random point of the view.
    if (const enemyCtrl* const below = Enemies::inBox(view.centre(), view.size(), layers::enemys).any())
        return below->position();
    return view.at({BaseGameCtrl::chance().share(), BaseGameCtrl::chance().share()});
}
}  // namespace

void OddRain::init(std::string_view rain) {
    const std::vector<std::string_view> parts = split(rain, '|');
    // A text without both parts leaves the component without a listener, so it never rains.
    if (parts.size() < 2) return;
    begins = parseInt(parts[0]).value_or(0);
    thing = parts[1];
    looks = AssetMng::LoadIcon(thing, icons::challengeEffect);
    listen(events::battleSecond, [this](int second) {
        // The second must match exactly; a later one does not start the rain.
        if (second == begins) start(pour());
    });
}

Routine OddRain::pour() {
    // The weather is asked for as long as the things fall: 48 * 0.3 = 14.4 seconds.
    if (Camera* const camera = Camera::main())
        if (Weather* const weather = camera->find<Weather>())
            weather->addFor(things * betweenThings, "rains-" + thing);
    find<GameCtrl>()->PlayerSpeak(LocalLanguage::GetTips(tips::oddRain), remarkSeconds);
    for (int fallen = 0; fallen < things; ++fallen) {
        co_await waitSeconds(betweenThings);
        // A turn that comes while the battle is not playing still counts, so it is not made up for
        // later.
        if (BaseGameCtrl::isPlaying()) letFall();
    }
}

void OddRain::letFall() {
    // The place is fixed before the fall, so a monster that walks on can get out from under it.
    const Vec2 place = nextHead();
    Object* const flying =
        PoolMng::Instance().Spawn(AssetMng::LoadUIAsset("oddThing"), place + fromTheSky,
                                  BaseGameCtrl::chance().between(-30.0f, 30.0f), PoolMng::battle.bullets);
    if (!flying) return;
    flying->find<Sprite>()->setPicture(looks);
    tween(*flying).moveTo(place, dropSeconds).ease(Ease::In).then({this, [this, place, flying] {
                                                                       PoolMng::Instance().Despawn(*flying);
                                                                       land(place);
                                                                   }});
}

void OddRain::land(Vec2 place) const {
    BaseGameCtrl& battle = *PoolMng::GetGameCtrl();
    if (damageZoneCtrl* const zone = SpawnSkill<damageZoneCtrl>(landingEffect, place)) {
        // With 200 health in the stage's row the zone gets 1.5 * 200 = 300 damage.
        const float health =
            static_cast<float>(ExcelDB::Instance().StageTable(BaseGameCtrl::stage())->LevelEnemyHp);
        zone->init(true, {.damage = bump * health, .paralysis = dizzySeconds}, dropSeconds);
        zone->SetColliderTime(0.0f, splashesUntil);
    }
    if (BaseGameCtrl::chance().unit() < surprise) battle.DropItem(items::ink, place);
}
