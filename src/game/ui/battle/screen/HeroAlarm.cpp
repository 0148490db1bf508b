/*
 * Drives the transparency of one red image from battle events. While the hero is faint, warn()
 * repeats beat() each second under the ticket in beating, and heavy blows and deaths call flare()
 * directly. Both flare() and the ending in warn() kill the running tween first, so that two fades
 * do not pull at the same image. A debate listens to nothing, so the edge stays clear.
 */
#include "engine/animation/Tween.h"
#include "engine/ui/Image.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/events/fighters.h"
#include "game/core/names/sounds/battle.h"

// Red seeps in from the edges of the screen and beats like a heart while the hero is about to fall.
class HeroAlarm : public Component {
public:
    FIELDS(edge)

private:
    void onCreated() override;
    void warn(bool isFaint);
    void beat();
    void flare(float strength, float seconds, float rest);

    Image* edge = nullptr;
    RoutineTicket beating;
    int beats = 0;
};
COMPONENT(HeroAlarm);

namespace {
constexpr float heartSeconds = 1.0f, pale = 0.25f;
constexpr float fallSeconds = 1.4f, blowSeconds = 0.9f;
constexpr int heardBeats = 6;  // who fights on like that knows it
constexpr float quietBeat = 0.5f;
}  // namespace

void HeroAlarm::onCreated() {
    edge->setAlpha(0.0f);
    if (PoolMng::battle.is(Fight::Debate)) return;  // nobody can run away there
    listen(events::heroIsFaint, [this](bool isFaint) { warn(isFaint); });
    listen(events::heroIsBadlyHurt, [this] { flare(1.0f, blowSeconds, 0.0f); });
    listen(events::battleOver, [this](bool) { warn(false); });
    listen(events::roleDied, [this](int) {
        // This order matters: warn(false) begins a fade-out, which flare() then replaces with the
        // long flash. Turned round, the flash would be cut off.
        warn(false);
        flare(1.0f, fallSeconds, 0.0f);
    });
}

void HeroAlarm::warn(bool isFaint) {
    // Without this a second faint message would leave two heartbeats running.
    stop(beating);
    if (!isFaint) {
        killTweens(edge->object());
        tween(*edge).fadeTo(0.0f, 0.5f * heartSeconds);
        return;
    }
    beats = 0;
    beat();
    beating = every(heartSeconds, [this] { beat(); });
}

void HeroAlarm::beat() {
    if (beats < heardBeats) SoundManager::Instance().PlaySound(sounds::heartbeat);
    // The first beat starts at 1, later ones at 0.5, and each sinks to 0.25.
    flare(beats == 0 ? 1.0f : quietBeat, heartSeconds, pale);
    ++beats;
}

void HeroAlarm::flare(float strength, float seconds, float rest) {
    killTweens(edge->object());
    edge->setAlpha(strength);
    tween(*edge).fadeTo(rest, seconds);
}
