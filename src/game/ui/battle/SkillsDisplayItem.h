#pragma once
#include "game/ui/battle/SkillDisplayItemBase.h"

struct PassiveSkillTable;
struct SkillTable;

// Offers a skill of the hero.
class SkillsDisplayItem : public SkillDisplayItemBase {
public:
    void init(int skillId, bool isScroll, bool isChallenge) override;
    // What an active skill becomes after its last star; 0 for nothing.
    static int getRefSkills(int skillId);

private:
    void tellChosen() override;
    static void addUse(const SkillTable& skill, Face& face);
    static CardRecipe::Recipe recipeOf(const SkillTable& offered);
    static CardRecipe::Recipe recipesWith(const PassiveSkillTable& habit);
};
