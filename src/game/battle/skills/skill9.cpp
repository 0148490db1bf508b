/*
 * Spawns gems as children of its own object, evenly on a circle, and turns them by writing their
 * local places in each physics step. With a cooldown every cast shows them for a limited time;
 * without one onStarted() and onEnabled() cast, and they stay. Each gem keeps its own angle, but
 * all share one radius.
 */
#include <cmath>
#include <numbers>

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/skills/SkillBase.h"
#include "game/battle/zones/GemCollide.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes/hero.h"

namespace {
constexpr float pi = std::numbers::pi_v<float>;
constexpr int grandCarousel = 63;  // breathes
constexpr float breath = 7.5f, breathStep = 0.1f;
}  // namespace

// Seals that circle the hero, for some time or for good.
class skill9 final : public SkillBase {
public:
    void act() override;

private:
    void onStarted() override;
    void onEnabled() override;
    void onDestroyed() override {
        for (const Gem& gem : gems) destroy(gem.object);
    }
    void onPhysicsStep(float seconds) override;

    void shoot(float radian);
    void ClearGem();
    void breathe();
    float range() const { return table->Range * (1.0f + Attr(attributes::size)); }

    struct Gem {
        LifeRef<Object> object;
        float radian = 0.0f;
    };
    std::vector<Gem> gems;
    // Zero means without end: the countdown runs only while this is above it.
    float m_Interval = 0.0f;  // seconds that they stay
    float m_RadianSpeed = 0.0f;
    float m_LastRange = 0.0f;
    bool reversing = false;  // it gets smaller
    // Keeps the first onEnabled() from casting before onStarted() has set the turning speed.
    bool hasStarted = false;
};
COMPONENT(skill9);

void skill9::onStarted() {
    // In radians a second: a speed of 10 makes half a turn.
    m_RadianSpeed = speed() / 10.0f * pi;
    hasStarted = true;
    if (table->Cd <= 0.0f) act();
}

void skill9::onEnabled() {
    if (hasStarted && table->Cd <= 0.0f) act();
}

void skill9::act() {
    ClearGem();
    m_Interval = table->Cd > 0.0f ? lastingSeconds() : 0.0f;
    m_LastRange = range();
    reversing = false;
    const float step = 2.0f * pi / static_cast<float>(table->BulletCount);
    for (int i = 0; i < table->BulletCount; ++i) shoot(step * static_cast<float>(i));
}

void skill9::shoot(float radian) {
    const Vec2 place = direction(degrees(radian)) * m_LastRange;
    GemCollide* const gem = SpawnSkill<GemCollide>(table->MainPrefab, place, 0.0f, size(), &object());
    if (!gem) return;
    gem->init(table->Id, hero->InTeam1());
    gems.push_back({&gem->object(), radian});
}

void skill9::ClearGem() {
    for (const Gem& gem : gems) {
        // A gem may have gone by itself; its reference is empty then.
        if (gem.object) PoolMng::Instance().Despawn(*gem.object);
    }
    gems.clear();
}

void skill9::onPhysicsStep(float seconds) {
    SkillBase::onPhysicsStep(seconds);
    if (!BaseGameCtrl::isPlaying() || gems.empty()) return;
    if (m_Interval > 0.0f && (m_Interval -= seconds) <= 0.0f) return ClearGem();
    // The range is read again in each step, so a change of the size attribute shows at once.
    table->Id == grandCarousel ? breathe() : void(m_LastRange = range());
    for (Gem& gem : gems) {
        gem.radian = std::fmod(gem.radian + m_RadianSpeed * seconds, 2.0f * pi);
        if (gem.object) gem.object->setLocalPosition(direction(degrees(gem.radian)) * m_LastRange);
    }
}

// Far out, and back again.
void skill9::breathe() {
    // The step is one per physics step, not per second: 7.5 units take about 75 of them each way.
    m_LastRange += reversing ? -breathStep : breathStep;
    if (m_LastRange > range() + breath) reversing = true;
    if (m_LastRange < range()) reversing = false;
}
