#include "game/battle/BaseGameCtrl.h"
#include "game/battle/aim.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/shots/KnifeCtrl.h"
#include "game/battle/skills/SkillBase.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"

namespace {
constexpr float latestKnife = 0.2f;  // seconds after the cast
constexpr int lastThatEnds = 82;     // skill: those after it fly as long as he has them
}  // namespace

// Letter openers that bounce through the view.
class skill12 final : public SkillBase {
public:
    void act() override;

private:
    void onStarted() override;
    void onEnabled() override;
    void onDisabled() override { showLasting(false); }
    void onDestroyed() override;
    Routine shootStone();
    void showLasting(bool show);

    std::vector<LifeRef<Object>> m_Knife;  // the lasting ones
};
COMPONENT(skill12);

void skill12::onStarted() {
    if (table->Cd <= 0.0f) act();
}

void skill12::act() {
    for (int i = 0; i < table->BulletCount; ++i) start(shootStone());
}

Routine skill12::shootStone() {
    // A lasting one leaves at once: should she fall before, it would never come.
    if (table->Cd > 0.0f) co_await waitSeconds(BaseGameCtrl::chance().between(0.0f, latestKnife));
    const enemyCtrl* const enemy = randomEnemy();
    const Vec2 from = hero->getCenterPos(), to = enemy ? enemy->position() : anywhereAround(from);
    KnifeCtrl* const knife = SpawnSkill<KnifeCtrl>(table->MainPrefab, from, 0.0f, size());
    if (!knife) co_return;
    knife->fire(hero->InTeam1(), to - from, table->Id);
    if (table->Id > lastThatEnds) m_Knife.emplace_back(&knife->object());
}

void skill12::onEnabled() {
    for (const LifeRef<Object>& knife : m_Knife) {
        if (knife) knife->setPosition(hero->getCenterPos());
    }
    showLasting(true);
}

void skill12::showLasting(bool show) {
    for (const LifeRef<Object>& knife : m_Knife) {
        if (knife) knife->setActive(show);
    }
}

void skill12::onDestroyed() {
    for (const LifeRef<Object>& knife : m_Knife) destroy(knife);
}
