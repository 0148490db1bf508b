#include "game/battle/BaseGameCtrl.h"
#include "game/battle/aim.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/shots/MagicBallCtrl.h"
#include "game/battle/skills/SkillBase.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/rates.h"

namespace {
constexpr float latestBall = 0.2f;  // seconds after the cast
constexpr int chainLetter = 28;     // whoever it answers sends more
}  // namespace

// Paper balls that bounce from monster to monster.
class skill4 final : public SkillBase {
public:
    void act() override {
        for (int i = 0; i < table->BulletCount; ++i) start(shootStone());
    }

private:
    Routine shootStone();
};
COMPONENT(skill4);

Routine skill4::shootStone() {
    co_await waitSeconds(BaseGameCtrl::chance().between(0.0f, latestBall));
    const enemyCtrl* const enemy = randomEnemy();
    const Vec2 from = hero->getCenterPos(), to = enemy ? enemy->position() : anywhereAround(from);
    MagicBallCtrl* const ball = SpawnSkill<MagicBallCtrl>(table->MainPrefab, from, 0.0f, size());
    if (!ball) co_return;
    // One more than the attack: even the weakest hero's letters are felt.
    const float strength =
        table->Damage * (1.0f + Attr(attributes::attack)) * (1.0f + Attr(attributes::attackForNow));
    ball->fire(hero->InTeam1(), to - from, strength, lastingSeconds(), speed(), table->HitPrefab);
    ball->SetExplode(table->Id == chainLetter);
}
