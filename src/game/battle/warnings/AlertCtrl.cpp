/*
 * Runs the time of a mark on the ground: it fills up, calls its landing with the end point and
 * goes back to the pool. A mark that is held is full from the start and calls nobody.
 */
#include "game/battle/warnings/AlertCtrl.h"

#include <algorithm>

#include "engine/animation/Tween.h"
#include "engine/object/World.h"
#include "engine/render/Marker.h"
#include "game/battle/warnings/warnings.h"
#include "game/core/PoolMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/battle.h"
#include "game/core/panels/PanelMng.h"

void AlertCtrl::hold(float seconds) {
    if (Marker* const marker = object().findInChildren<Marker>()) marker->setFill(1.0f);
    after(seconds, [this] { PoolMng::Instance().Despawn(object()); });
}

void AlertCtrl::warn(float seconds, Landing told) {
    landing = std::move(told);
    if (landing && PoolMng::battle.is(Fight::Road) && PoolMng::battle.isForNewcomers())
        PanelMng::ShowHintOnce("leavesRedGround", LocalLanguage::GetTips(tips::redGround));
    const float shown = landing ? warnings::secondsToLeave() : 0.0f;  // or its blow keeps its own time
    // Newcomers get 0.8 seconds in which the mark no longer moves. A warning of 2 seconds follows
    // for 1.2 and then stays; one of 0.5 is stretched to 0.8 and stays from the beginning.
    seconds = std::max(seconds, shown);
    staysFrom = World::current().seconds() + seconds - shown;
    if (Marker* const marker = object().findInChildren<Marker>()) {
        tween(*marker).count(0.0f, 1.0f, seconds, [marker](float share) { marker->setFill(share); });
    }
    after(seconds, [this] { land(); });
}

bool AlertCtrl::stays() const { return World::current().seconds() > staysFrom; }

void AlertCtrl::land() {
    // Taken out of the field before the call, so the pooled mark keeps no old landing.
    if (const Landing now = std::move(landing)) now(endPoint());
    PoolMng::Instance().Despawn(object());
}
