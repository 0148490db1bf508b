#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/shots/StoneCtrl.h"
#include "game/battle/sides.h"
#include "game/battle/skills/SkillBase.h"
#include "game/core/PoolMng.h"

namespace {
constexpr float latestStone = 0.2f;  // seconds after the cast

// In the arena it falls on bodies, not on feet. Monsters come from above there and from below, and it has to
// reach as far into the crowd behind either of them.
Vec2 placeUnder(const enemyCtrl& enemy) {
    const bool isArena = PoolMng::battle.is(BattleMode::Arena);
    return enemy.position() + Vec2{0.0f, isArena ? layers::arenaMiddle - layers::arenaStart : 0.0f};
}
}  // namespace

// Something heavy on several heads: one for each of them.
class skill2 final : public SkillBase {
public:
    void act() override;

private:
    Routine shootStone(Vec2 place);
};
COMPONENT(skill2);

void skill2::act() {
    Enemies all = enemyList();
    for (int stones = table->BulletCount; stones > 0 && !all.isEmpty(); --stones)
        start(shootStone(placeUnder(*all.takeAny())));
}

Routine skill2::shootStone(Vec2 place) {
    co_await waitSeconds(BaseGameCtrl::chance.between(0.0f, latestStone));
    StoneCtrl* const stone = SpawnSkill<StoneCtrl>(table->MainPrefab, place);
    if (stone) stone->init(hero->InTeam1(), table->Id, table->Scale, damage());
}
