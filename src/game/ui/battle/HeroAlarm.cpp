/*
 * Turns battle events into the alpha of one edge image and a heartbeat sound. A faint hero starts
 * a repeating beat that flares and fades to a pale rest; recovery or the end of the battle fades
 * it out, and death adds one longer flare.
 */
#include "engine/animation/Tween.h"
#include "engine/ui/Image.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/names/events/battleScreen.h"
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
    void flare(float seconds, float rest);

    Image* edge = nullptr;
    RoutineTicket beating;
};
COMPONENT(HeroAlarm);

namespace {
constexpr float heartSeconds = 1.0f, pale = 0.45f;
constexpr float fallSeconds = 1.4f;
}  // namespace

void HeroAlarm::onCreated() {
    edge->setAlpha(0.0f);
    // Without listeners the edge stays at alpha 0 for the whole debate.
    if (PoolMng::battle.is(Fight::Debate)) return;  // nobody can run away there
    listen(events::heroIsFaint, [this](bool isFaint) { warn(isFaint); });
    listen(events::battleOver, [this](bool) { warn(false); });
    listen(events::roleDied, [this](int) {
        warn(false);
        // Has to follow warn(false): flare replaces its half-second fade with one of 1.4 seconds
        // from full red.
        flare(fallSeconds, 0.0f);
    });
}

void HeroAlarm::warn(bool isFaint) {
    // Ends a running beat first, so that a repeated warning does not leave two going.
    stop(beating);
    if (!isFaint) {
        killTweens(edge->object());
        tween(*edge).fadeTo(0.0f, 0.5f * heartSeconds);
        return;
    }
    beat();
    beating = every(heartSeconds, [this] { beat(); });
}

void HeroAlarm::beat() {
    SoundManager::Instance().PlaySound(sounds::heartbeat);
    flare(heartSeconds, pale);
}

void HeroAlarm::flare(float seconds, float rest) {
    // An older fade would go on pulling at the alpha that is set here.
    killTweens(edge->object());
    edge->setAlpha(1.0f);
    tween(*edge).fadeTo(rest, seconds);
}
