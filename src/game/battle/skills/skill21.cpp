/*
 * Runs skill1 on a table row raised by the stars of one set of clothes.
 */
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/skills/skill1.h"
#include "game/battle/skills/withClothes.h"
#include "game/configdb/skillTables.h"

namespace {
constexpr int starryClothes = 1;
}

// Star quills instead of common ones.
class skill21 final : public skill1 {
    const SkillTable* numbersOf(int skillId) override {
        return &(numbers = withClothes(skillId, starryClothes, hero->uid));
    }

    // Kept as a member because numbersOf() hands out its address.
    SkillTable numbers;
};
COMPONENT(skill21);
