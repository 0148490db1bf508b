#include "game/battle/stage/Suspense.h"

#include <algorithm>

#include "engine/object/World.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/events/bosses.h"
#include "game/core/names/events/fighters.h"
#include "game/core/names/events/towers.h"

COMPONENT(Suspense);

namespace {
constexpr float untilHeIsThere = 6.0f, entrance = 4.0f;
constexpr float hugeWave = 3.0f;  // while its warning is shown
constexpr float nearlyBeaten = 0.2f, lastBlows = 8.0f;
constexpr float fall = 2.0f;
constexpr float whoWon = 3.5f;    // against Wren, and when she is back
constexpr float choosing = 4.0f;  // which tower she draws
constexpr double betweenChoices = 15.0;
constexpr float nextDrawer = 8.0f;  // so that what lies in both is read together
}  // namespace

void Suspense::onCreated() {
    listen(events::waveAnnounced, [this](bool isBoss) { hold(isBoss ? untilHeIsThere : hugeWave); });
    listen(events::bossAppeared, [this](int, int) { hold(entrance); });
    listen(events::bossHurt, [this](int boss, float health) {
        if (health < nearlyBeaten && isFalling.insert(boss).second) hold(lastBlows);
    });
    listen(events::bossDied, [this](int) { hold(fall); });
    listen(events::roleDied, [this](int) { hold(whoWon); });
    listen(events::towersOffered, [this] {
        const double now = World::current().seconds();
        if (now < nextChoice) return;  // who walks from round to round waits for cards, too
        nextChoice = now + betweenChoices;
        hold(choosing);
    });
    listen(events::drawerBroken, [this] { hold(nextDrawer); });
}

void Suspense::hold(float seconds) { until = std::max(until, World::current().seconds() + seconds); }
bool Suspense::isOn() const { return World::current().seconds() < until; }
