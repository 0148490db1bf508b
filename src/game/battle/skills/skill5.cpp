#include "game/battle/cards/skillChoices.h"
#include "game/battle/skills/StormSkill.h"
#include "game/configdb/skillTables.h"

// The cloud to the right of the hero. Its last level is an argument with that to the left: lightning of both
// goes around him without end.
class skill5 final : public StormSkill {
    bool isEndless() const override { return table->Id == skillChoices::storm; }
    Vec2 placeOfCloud() const override { return isEndless() ? Vec2{0.0f, 2.0f} : Vec2{0.7f, 1.4f}; }
    void shootFlash(float turned) override {
        strikeAround(-turned, {callLight, table->HitPrefab});
        if (isEndless()) strikeAround(turned, {replyLight, replyStrike});
    }
};
COMPONENT(skill5);
