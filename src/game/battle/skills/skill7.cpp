/*
 * Cuts the height of the view into as many equal bands as there are rocks and starts a coroutine
 * for each, which waits a moment and then sends its rock in from a random side.
 */
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/shots/RockCtrl.h"
#include "game/battle/skills/SkillBase.h"
#include "game/configdb/skillTables.h"
#include "game/core/PoolMng.h"

namespace {
constexpr float latestRock = 0.1f;  // seconds after the cast
constexpr int staresFromLevel = 6;
constexpr float stareSeconds = 2.0f, weakness = 0.3f;
}  // namespace

// Things out of the kitchen that roll from one side of the view to the other, each on its own height.
class skill7 final : public SkillBase {
public:
    void act() override;

private:
    Routine shootStone(bool toRight, float posY);
};
COMPONENT(skill7);

void skill7::act() {
    const Rect view = PoolMng::GetGameCtrl()->fieldOf(hero->InTeam1());
    const float lowest = view.min.y + RockCtrl::margin, highest = view.max.y - RockCtrl::margin;
    // With 4 rocks between -8 and 8 each band is 4 high: -8 to -4, -4 to 0 and so on. One rock to
    // a band keeps them from crowding at one height.
    const float band = (highest - lowest) / static_cast<float>(table->BulletCount);
    for (int i = 0; i < table->BulletCount; ++i) {
        const bool toRight = BaseGameCtrl::chance().share() <= 0.5f;
        const float from = lowest + band * static_cast<float>(i);
        start(shootStone(toRight, BaseGameCtrl::chance().between(from, from + band)));
    }
}

Routine skill7::shootStone(bool toRight, float posY) {
    co_await waitSeconds(BaseGameCtrl::chance().between(0.0f, latestRock));
    // Asked anew after the wait, as the view may have moved; only the height dates from the cast.
    const Rect view = PoolMng::GetGameCtrl()->fieldOf(hero->InTeam1());
    // The picture for rocks from the right must have the id that follows the main one.
    const int effect = toRight ? table->MainPrefab : table->MainPrefab + 1;
    RockCtrl* const rock =
        SpawnSkill<RockCtrl>(effect, {toRight ? view.min.x : view.max.x, posY}, 0.0f, size());
    if (!rock) co_return;
    Strike does = hit();
    if (table->Level >= staresFromLevel) {
        does.paralysis = stareSeconds;
        does.weakness = weakness;
    }
    rock->init(hero->InTeam1(), does, speed(), toRight);
}
