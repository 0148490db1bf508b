#pragma once
#include "game/ui/battle/SkillDisplayItemBase.h"

// Offers a tower, or something that improves one.
class TowerSkillsDisplayItem : public SkillDisplayItemBase {
public:
    void init(int skillId, bool isScroll, bool isChallenge) override;

private:
    void tellChosen() override;
};
