#include "game/battle/skills/StormSkill.h"

#include "game/configdb/skillTables.h"

// The cloud to the left of the hero.
class skill6 final : public StormSkill {
    Vec2 placeOfCloud() const override { return {-0.7f, 1.4f}; }
    void shootFlash(float turned) override { strikeAround(-turned, {replyLight, table->HitPrefab}); }
};
COMPONENT(skill6);
