#include "game/battle/hero/playerCtrl.h"
#include "game/battle/skills/skill17.h"
#include "game/battle/skills/withClothes.h"
#include "game/configdb/skillTables.h"

namespace {
constexpr int winterClothes = 4;
}

// Curling stones instead of snowballs: they bounce through the picture until their time is over.
class skill20 final : public skill17 {
    const SkillTable* numbersOf(int skillId) override {
        return &(numbers = withClothes(skillId, winterClothes, hero->uid));
    }
    float firstInterval() const override { return 0.0f; }
    void sendOn(bulletCtrl& shot) const override { shot.SetBounce(table->Duration); }

    SkillTable numbers;
};
COMPONENT(skill20);
