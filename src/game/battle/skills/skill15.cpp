#include "engine/base/numbers.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/shots/bulletCtrl.h"
#include "game/battle/skills/SkillBase.h"
#include "game/configdb/skillTables.h"

namespace {
constexpr int pushingLetters = 32;  // attributes: units,
constexpr int toTheSides = 48;      // and so many more
constexpr float letterInterval = 0.2f;
}  // namespace

// One shot ahead, one behind, and so on. What he learns sends some to the sides as well.
class skill15 final : public SkillBase {
public:
    void act() override;

private:
    Routine shoot(int idx, bool isToTheSide);
};
COMPONENT(skill15);

void skill15::act() {
    for (int idx = 0; idx < table->BulletCount; ++idx) start(shoot(idx, false));
    const int further = roundDown(hero->InitAttr[toTheSides]);
    for (int idx = 0; idx < further; ++idx) start(shoot(idx, true));
}

Routine skill15::shoot(int idx, bool isToTheSide) {
    if (idx > 0) co_await waitSeconds(letterInterval * static_cast<float>(idx));
    const Vec2 ahead = facing();
    const Vec2 way = isToTheSide ? Vec2{-ahead.y, ahead.x} : ahead;
    Strike does = hit();
    does.knockBack = hero->InitAttr[pushingLetters];
    if (bulletCtrl* const letter = send(idx % 2 ? -way : way, does)) letter->SetRange(table->Range);
}
