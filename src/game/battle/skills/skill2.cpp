#include "game/battle/BaseGameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/shots/StoneCtrl.h"
#include "game/battle/skills/SkillBase.h"
#include "game/core/PoolMng.h"
#include "game/core/names/attributes.h"

namespace {
constexpr float latestStone = 0.2f;  // seconds after the cast
}

// Something heavy on several heads: one for each of them.
class skill2 final : public SkillBase {
public:
    void act() override;

private:
    Routine shootStone(Vec2 place);

    std::vector<Vec2> heads;  // that nothing falls on yet
};
COMPONENT(skill2);

void skill2::act() {
    heads.clear();
    for (const enemyCtrl* enemy : enemyList()) heads.push_back(enemy->position());
    for (int stones = table->BulletCount; stones > 0 && !heads.empty(); --stones) {
        const int chosen = BaseGameCtrl::chance.below(static_cast<int>(heads.size()));
        std::swap(heads[chosen], heads.back());
        start(shootStone(heads.back()));
        heads.pop_back();
    }
}

Routine skill2::shootStone(Vec2 place) {
    co_await waitSeconds(BaseGameCtrl::chance.between(0.0f, latestStone));
    Object* const made = PoolMng::Instance().SpawnSkill(table->MainPrefab, place);
    StoneCtrl* const stone = made ? made->find<StoneCtrl>() : nullptr;
    if (!stone) co_return;
    const float damage = table->Damage * Attr(attributes::attack) * (1.0f + Attr(attributes::attackForNow));
    stone->init(hero->InTeam1(), table->Id, table->Scale, damage);
}
