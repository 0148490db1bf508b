/*
 * Starts one coroutine for each stone. Targets are chosen at once in act(), while every
 * shootStone() waits up to 0.2 seconds before its stone appears.
 */
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/shots/StoneCtrl.h"
#include "game/battle/skills/SkillBase.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"

namespace {
constexpr float latestStone = 0.2f;  // seconds after the cast
}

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
    // Ends with whichever runs out first: 5 stones for 3 enemies give 3 casts.
    for (int stones = table->BulletCount; stones > 0 && !all.isEmpty(); --stones)
        start(shootStone(layers::placeOf(all.takeAny()->object())));
}

// The place is a copy, so the stone still comes where its target stood at the cast.
Routine skill2::shootStone(Vec2 place) {
    co_await waitSeconds(BaseGameCtrl::chance().between(0.0f, latestStone));
    StoneCtrl* const stone = SpawnSkill<StoneCtrl>(table->MainPrefab, place);
    if (stone) stone->init(hero->InTeam1(), table->Id, size(), damage());
}
